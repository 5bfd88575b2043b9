import { useState } from 'react';
import { PickStep, type Row } from '@/components/reports/PickStep';
import { getActiveProjects } from '@/domain/projects/requests';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { containsText } from '@/services/textFilter';
import { useReportNavigation } from './useReportNavigation';

/** The first step of a custom progress report: the user selects projects. */
export function SelectProjectsCPR() {
  const navigation = useReportNavigation();
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getActiveProjects(userId), listOf<Row>);
  const [picked, setPicked] = useState<Row[]>([]);
  return (
    <PickStep
      title="Select Projects"
      list={projects}
      picked={picked}
      setPicked={setPicked}
      finds={containsText}
      emptyText="No Projects to Show"
      onNext={() => navigation.navigate('SelectUsersCPR', { selectedProjects: picked.map(({ _id }) => _id) })}
    />
  );
}
