import { listOf, useLoaded } from '@/services/loading';
import { getProjectMembers } from './requests';
import type { TeamMemberOption } from './types';

/** Who can be given a task of this project. */
export const useProjectMembers = (projectId: string) =>
  useLoaded(
    projectId,
    () => getProjectMembers(projectId),
    (body: { data?: TeamMemberOption[] } | null) => listOf(body?.data),
  );
