import { changeLatest } from '@/services/changeLatest';
import { mergeFields } from '@/services/mergeEdits';
import { readAnswer, type RequestResult } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import { versionOf } from '@/services/versions';
import { fieldsOf, findNamed, type MemberDraft } from './member';
import { readUser } from './ownProfile';
import { getUserById } from './requests';
import { addMember, editUserAccess, getRoles } from './team';
import type { DesignationRecord, TeamMemberRecord } from './types';

type Edits = {
  /** The member as the form was opened with. A new one has no id. */
  opened: Partial<TeamMemberRecord>;
  draft: MemberDraft;
  /** The designation and the manager that the user has newly chosen. */
  picked: Pick<MemberDraft, 'designation' | 'manager'>;
  designations?: DesignationRecord[];
};

/** Merges the user's edits into the latest member and role: colleagues may have changed either since the form was opened. */
async function latestDraft({ opened, draft, picked, designations }: Edits): Promise<RequestResult<MemberDraft & { updatedAt?: string }>> {
  const { _id } = opened;
  const [roles, member] = await Promise.all([
    getRoles(),
    _id ? getUserById(_id).then((answer) => readAnswer(answer, readUser)) : undefined,
  ]);
  if (roles.error) return roles;
  if (member?.error) return member;
  const stored = member?.data;
  // A firm's own services may return little more than the full name of a member. The form then has the latest known fields.
  const user = stored?.firstName === undefined ? draft.user : mergeFields<MemberDraft['user']>(stored, opened, draft.user);
  const { standard = [], own } = roles.data;
  const role = findNamed([...standard, ...own], (one) => one.roleName, user.roleName);
  const latest = {
    user,
    designation: picked.designation ?? findNamed(designations, (one) => one.designationName, stored?.designation) ?? draft.designation,
    // The manager is stored by id, because two colleagues can have the same name.
    manager: picked.manager ?? (stored?.reportTo ? { _id: stored.reportTo } : draft.manager),
    // If the role has been deleted, send it anyway: the services then refuse the save.
    role: role ?? draft.role,
    updatedAt: versionOf(...[stored, role].filter((one) => one !== undefined)),
  };
  return { ...roles, data: latest };
}

/** Adds a member, or saves what the user has edited in one. Returns the fields as they were sent. */
export const saveMember = (edits: Edits, saveId: string) =>
  changeLatest(
    () => latestDraft(edits),
    async (latest, seen) => {
      const { opened, draft } = edits;
      const { email } = draft.user;
      const fields = fieldsOf(latest);
      const answer = await (opened._id
        ? editUserAccess(
            {
              ...fields,
              ...(email && email !== opened.email && { email }),
              countryCode: opened.countryCode ?? '',
              teamMemberId: opened._id,
            },
            userIdParam(),
            seen,
          )
        : addMember({ ...fields, canExecute: false, countryCode: '', email: email ?? '' }, saveId, seen));
      return answer.error ? answer : { ...answer, data: fields };
    },
  );
