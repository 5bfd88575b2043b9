import { useState } from 'react';
import { PickStep, type Row } from '@/components/reports/PickStep';
import { getActiveProjects } from '@/domain/projects/requests';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useReportNavigation } from './useReportNavigation';

/** The first step of a team's daily report: the user selects projects. */
export function SelectProjectsForTDPR() {
  const navigation = useReportNavigation();
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getActiveProjects(userId), listOf<Row>);
  const [picked, setPicked] = useState<Row[]>([]);
  const selectedProjectsIds = picked.map(({ _id }) => _id);
  return (
    <PickStep
      title="Select Projects"
      list={projects}
      picked={picked}
      setPicked={setPicked}
      pickedColor="#F0FAF3"
      emptyText="No Projects to Show"
      optional
      onNext={() => navigation.navigate('SelectUsersForTDPR', { selectedProjectsIds })}
    />
  );
}
