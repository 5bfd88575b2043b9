import { getTeamMembers } from '@/domain/projects/requests';
import { listInData, useLoaded } from '@/services/loading';
import { me } from '@/services/signedInUser';

export type LeadMember = { memberId: string; memberName: string; email: string };

/** Who can follow a lead. */
export const useLeadMembers = (options?: { atOnce?: boolean }) =>
  useLoaded('members', () => getTeamMembers(me().userId), listInData<LeadMember>, options);
