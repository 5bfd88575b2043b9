import { useState } from 'react';
import { PickStep } from '@/components/reports/PickStep';
import { getOwnProjects } from '@/domain/reports/requests';
import type { ReportProject } from '@/domain/reports/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { getState } from '@/store';
import { colors } from '@/theme';

/** The step of a daily report in which the user selects the projects that need material. */
export function SelectProjectsForMaterialReqScreen() {
  const navigation = useStaffNavigation();
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getOwnProjects(userId), listOf<ReportProject>);
  const [chosen, setChosen] = useState<ReportProject[]>();
  // Begin with the projects for which the user has written a request already: without a tick, it would not be sent.
  const [written] = useState(() => getState().dprReducer.allProjectsForMaterialRequestArr.filter(({ items }) => items.length > 0));
  const isWritten = ({ _id }: ReportProject) => written.some(({ projectId }) => projectId === _id);
  const picked = chosen ?? projects.data?.filter(isWritten) ?? [];
  return (
    <PickStep
      title="Update Task"
      answer="No I haven’t, Update Tasks"
      question="Which Projects Did You Work on Today?"
      list={projects}
      picked={picked}
      setPicked={setChosen}
      pickedColor={colors.white}
      onNext={() => navigation.navigate('materialReqSelectedProjectsScreen', { selectedProjects: picked })}
    />
  );
}
