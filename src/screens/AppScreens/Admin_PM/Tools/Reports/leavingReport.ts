import { useAppSelector } from '@/store';

/** The question to a user who leaves an unsent report. */
export const leavingReport = {
  title: 'Leave this report?',
  text: 'The tasks you updated keep their progress, but they won’t be in a report.',
};

export const useIsReportBegun = () => useAppSelector(({ dprReducer }) => Object.keys(dprReducer.allUpdatedTasksArr).length > 0);
