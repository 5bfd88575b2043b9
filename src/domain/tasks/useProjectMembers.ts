import { useEffect } from 'react';
import { listOf, useLoaded } from '@/services/loading';
import { useAppDispatch, useAppSelector } from '@/store';
import { initializeTeamMembersArr } from '@/store/pmApp/actions';
import { getProjectMembers } from './requests';
import type { TeamMemberOption } from './types';

/** Who can be given a task of this project; nobody is asked for without one. */
export const useProjectMembers = (projectId: string) =>
  useLoaded(
    projectId,
    () => getProjectMembers(projectId),
    (body: { data?: TeamMemberOption[] } | null) => listOf(body?.data),
    { atOnce: projectId !== '' },
  );

/** The same people, for all who read them from the store. */
export function useTeamMembers(projectId: string) {
  const members = useProjectMembers(projectId);
  const { data } = members;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (data) dispatch(initializeTeamMembersArr(data));
  }, [data]);
  return members;
}

/** The name of one of them; empty for anybody else. */
export const useMemberName = (userId: unknown) =>
  useAppSelector(({ PMAppReducer }) => PMAppReducer.teamMembersArr.find(({ memberId }) => memberId === userId)?.memberName ?? '');
