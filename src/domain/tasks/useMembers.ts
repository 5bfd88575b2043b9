import { useEffect } from 'react';
import { listInData, useLoaded } from '@/services/loading';
import { useUserName } from '@/domain/people/useUser';
import { useAppDispatch, useAppSelector } from '@/store';
import { initializeTeamMembersArr } from '@/store/pmApp/actions';
import { getFirmMembers, getProjectMembers } from './requests';
import type { TeamMemberOption } from './types';

type Options = { atOnce?: boolean };

/** Everybody of the firm. */
export const useFirmMembers = (options?: Options) => useLoaded('members', getFirmMembers, listInData<TeamMemberOption>, options);

/** Who can be given a task of this project; nobody is asked for without one. */
export const useProjectMembers = (projectId: string, options?: Options) =>
  useLoaded(projectId, () => getProjectMembers(projectId), listInData<TeamMemberOption>, { atOnce: projectId !== '', ...options });

/** The same people, for all who read them from the store. */
export function useTeamMembers(projectId: string) {
  const members = useProjectMembers(projectId);
  const { data } = members;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (data) dispatch(initializeTeamMembersArr(data));
  }, [data, dispatch]);
  return members;
}

/** Also of somebody who has left the team since. */
export function useMemberName(userId: unknown) {
  const members = useAppSelector(({ PMAppReducer }) => PMAppReducer.teamMembersArr);
  const name = members.find(({ memberId }) => memberId === userId)?.memberName;
  const isFormer = members.length > 0 && name === undefined && typeof userId === 'string';
  const former = useUserName(isFormer ? userId : undefined);
  return name ?? former;
}
