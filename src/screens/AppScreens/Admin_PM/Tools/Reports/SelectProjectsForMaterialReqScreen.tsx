import { useState } from 'react';
import { PickStep } from '@/components/reports/PickStep';
import { getOwnProjects } from '@/domain/reports/requests';
import type { ReportProject } from '@/domain/reports/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors } from '@/theme';

/** The step of a daily report in which the user selects the projects that need material. */
export function SelectProjectsForMaterialReqScreen() {
  const navigation = useStaffNavigation();
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getOwnProjects(userId), listOf<ReportProject>);
  const [picked, setPicked] = useState<ReportProject[]>([]);
  return (
    <PickStep
      title="Update Task"
      answer="No I haven’t, Update Tasks"
      question="Which Projects Did You Work on Today?"
      list={projects}
      picked={picked}
      setPicked={setPicked}
      pickedColor={colors.white}
      onNext={() => navigation.navigate('materialReqSelectedProjectsScreen', { selectedProjects: picked })}
    />
  );
}
