import type { Row } from '@/components/reports/PickStep';
import { getMembersOfProjects } from '@/domain/reports/requests';
import { useLoaded } from '@/services/loading';
import { useAppSelector } from '@/store';

type People = { data?: { _id: string; fullName?: string }[] };

/** Reads the list of members without those who have no name: the user couldn't tell whom their row stands for. */
const read = (body: People | null): Row[] =>
  (body?.data ?? []).flatMap(({ _id, fullName }) => (fullName ? [{ _id, name: fullName }] : []));

/** Returns the signed-in user and the other members of these projects. */
export function useReportMembers(projectIds: string[]) {
  const { _id = '', fullName = '' } = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data) ?? {};
  const members = useLoaded(projectIds.join(), () => getMembersOfProjects(projectIds, _id), read);
  return { user: { _id, name: fullName }, members };
}
