import type { Row } from '@/components/reports/PickStep';
import { getMembersOfProjects } from '@/domain/reports/requests';
import { useLoaded } from '@/services/loading';
import { useAppSelector } from '@/store';

type People = { data?: { _id: string; fullName?: string }[] };

/** Nobody can tell whom a row without a name would pick. */
const read = (body: People | null): Row[] =>
  (body?.data ?? []).flatMap(({ _id, fullName }) => (fullName ? [{ _id, name: fullName }] : []));

/** The signed-in user, and who else works on these projects. */
export function useReportMembers(projectIds: string[]) {
  const { _id = '', fullName = '' } = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data) ?? {};
  const members = useLoaded(projectIds.join(), () => getMembersOfProjects(projectIds, _id), read);
  return { user: { _id, name: fullName }, members };
}
