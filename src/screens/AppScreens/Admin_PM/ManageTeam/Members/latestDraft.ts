import { getUserById } from '@/domain/people/requests';
import { getRoles } from '@/domain/people/team';
import type { DesignationRecord, TeamMemberRecord } from '@/domain/people/types';
import { mergeFields } from '@/services/mergeEdits';
import { readAnswer, type RequestResult } from '@/services/requests';
import { findNamed, type MemberDraft } from './member';

type Picked = Pick<MemberDraft, 'designation' | 'manager'>;

/**
 * What to save of a form: others may have changed the member since it was opened, or what the role allows.
 * `picked` has what was chosen anew.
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
    // Two colleagues can share a name, but no id.
    manager: picked.manager ?? (stored?.reportTo ? { _id: stored.reportTo } : draft.manager),
    // One that is gone is refused.
    role: findNamed([...standard, ...own], (one) => one.roleName, user.roleName) ?? draft.role,
  };
  return { ...roles, data: latest };
}
