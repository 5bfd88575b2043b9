import { useAppSelector } from '@/store';

/** What stands updated drops out of a report that is left. */
export const leavingReport = {
  title: 'Leave this report?',
  text: 'The tasks you updated keep their progress, but they won’t be in a report.',
};

/** Whether any task was updated for the report that is being made. */
export const useIsReportBegun = () => useAppSelector(({ dprReducer }) => Object.keys(dprReducer.allUpdatedTasksArr).length > 0);
