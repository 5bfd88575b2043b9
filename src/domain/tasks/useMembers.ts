import { useEffect } from 'react';
import { listInData, useLoaded } from '@/services/loading';
import { useUserName } from '@/domain/people/useUser';
import { useAppDispatch, useAppSelector } from '@/store';
import { initializeTeamMembersArr } from '@/store/pmApp/actions';
import { getFirmMembers, getProjectMembers } from './requests';
import type { TeamMemberOption } from './types';

type Options = { atOnce?: boolean };

export const useFirmMembers = (options?: Options) => useLoaded('members', getFirmMembers, listInData<TeamMemberOption>, options);

/** Loads the colleagues to whom a task of this project can be assigned. Waits while `projectId` is empty. */
export const useProjectMembers = (projectId: string, options?: Options) =>
  useLoaded(projectId, () => getProjectMembers(projectId), listInData<TeamMemberOption>, { atOnce: projectId !== '', ...options });

/** Like `useProjectMembers`, and also puts the members into the store, where other components read them. */
export function useTeamMembers(projectId: string) {
  const members = useProjectMembers(projectId);
  const { data } = members;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (data) dispatch(initializeTeamMembersArr(data));
  }, [data, dispatch]);
  return members;
}

/** Returns the name of a member, also of one who has left the team. */
export function useMemberName(userId: unknown) {
  const members = useAppSelector(({ PMAppReducer }) => PMAppReducer.teamMembersArr);
  const name = members.find(({ memberId }) => memberId === userId)?.memberName;
  const isFormer = members.length > 0 && name === undefined && typeof userId === 'string';
  const former = useUserName(isFormer ? userId : undefined);
  return name ?? former;
}
