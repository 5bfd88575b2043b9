import type { RightsMap } from '@/domain/people/rights';
import type { TeamMemberRecord } from '@/domain/people/types';

/** State of the form for a member. `designation` and `reportTo` are names, with their ids beside them. */
export type OlderDraft = Pick<
  TeamMemberRecord,
  'fullName' | 'phoneNumber' | 'email' | 'roleName' | 'designation' | 'reportTo' | 'dateOfBirth'
> & { designationId: string; reportToId: string; rolesAssigned: RightsMap };

const filled = ['fullName', 'phoneNumber', 'email', 'designation', 'dateOfBirth', 'reportTo', 'roleName'] as const;

export const isComplete = (draft: OlderDraft) => filled.every((field) => draft[field] !== '');

/** Returns what to send: the rights, and the other fields that the user has changed. */
export function changesOf(user: TeamMemberRecord, { designationId, reportToId, rolesAssigned, ...draft }: OlderDraft) {
  const sent = { ...draft, designation: designationId, reportTo: reportToId };
  const fields = ['roleName', 'fullName', 'phoneNumber', 'email', 'designation', 'dateOfBirth', 'reportTo'] as const;
  const changed = fields.filter((field) => draft[field] !== user[field]).map((field) => [field, sent[field]]);
  return { rolesAssigned, teamMemberId: user._id, ...(Object.fromEntries(changed) as Partial<typeof sent>) };
}
