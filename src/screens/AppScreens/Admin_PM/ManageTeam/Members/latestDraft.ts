import { getUserById } from '@/domain/people/requests';
import { getRoles } from '@/domain/people/team';
import type { DesignationRecord, TeamMemberRecord } from '@/domain/people/types';
import { mergeFields } from '@/services/mergeEdits';
import { readAnswer, type RequestResult } from '@/services/requests';
import { findNamed, type MemberDraft } from './member';

type Picked = Pick<MemberDraft, 'designation' | 'manager'>;

/**
 * Merges the user's edits into the latest member and roles: colleagues may have changed either since the form was opened.
 * `picked` holds the designation and manager that the user has newly chosen.
 */
export async function latestDraft(
  opened: Partial<TeamMemberRecord>,
  draft: MemberDraft,
  picked: Picked,
  designations: DesignationRecord[] = [],
): Promise<RequestResult<MemberDraft>> {
  const { _id } = opened;
  const [roles, member] = await Promise.all([
    getRoles(),
    _id ? getUserById(_id).then((answer) => readAnswer(answer, ({ data }) => data ?? undefined)) : undefined,
  ]);
  if (roles.error) return roles;
  if (member?.error) return member;
  const stored = member?.data;
  const user = stored ? mergeFields<MemberDraft['user']>(stored, opened, draft.user) : draft.user;
  const { standard = [], own } = roles.data;
  const latest: MemberDraft = {
    user,
    designation: picked.designation ?? findNamed(designations, (one) => one.designationName, stored?.designation) ?? draft.designation,
    // The manager is stored by id, because two colleagues can have the same name.
    manager: picked.manager ?? (stored?.reportTo ? { _id: stored.reportTo } : draft.manager),
    // If the role has been deleted, send it anyway: the services then refuse the save.
    role: findNamed([...standard, ...own], (one) => one.roleName, user.roleName) ?? draft.role,
  };
  return { ...roles, data: latest };
}
