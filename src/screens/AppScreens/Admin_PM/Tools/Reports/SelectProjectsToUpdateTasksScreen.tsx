import { useState } from 'react';
import { PickStep } from '@/components/reports/PickStep';
import { getRunningProjects } from '@/domain/reports/requests';
import type { ReportProject } from '@/domain/reports/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppDispatch } from '@/store';
import { setAllProjectsToUpdateTaskInDprArr } from '@/store/dpr/actions';
import { leavingReport, useIsReportBegun } from './leavingReport';
import { useKeptReport } from './useKeptReport';

/** The first step of a daily report: the user selects the projects on which they worked. */
export function SelectProjectsToUpdateTasksScreen() {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getRunningProjects(userId), listOf<ReportProject>);
  const [picked, setPicked] = useState<ReportProject[]>([]);
  useKeptReport();
  const leave = useLeaving(useIsReportBegun(), leavingReport);
  return (
    <PickStep
      title="Update Task"
      answer="No I haven’t, Update Tasks"
      question="Which Projects Did You Work on Today?"
      list={projects}
      picked={picked}
      setPicked={setPicked}
      emptyText="No Projects to Show"
      onBack={leave}
      onNext={() => {
        dispatch(setAllProjectsToUpdateTaskInDprArr(picked));
        navigation.navigate('SelectedProjectsToUpdateTask');
      }}
    />
  );
}
