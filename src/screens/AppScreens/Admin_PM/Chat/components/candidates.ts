import type { Channel, ChatProject } from '@/domain/chat/types';
import { getProjectMembers } from '@/domain/tasks/requests';
import { listInData, useLoaded } from '@/services/loading';

/** Somebody who can be added to a channel. `memberName` also marks the client; `fullName` is the name itself. */
export type ChannelCandidate = { memberId: string; memberName: string; fullName?: string; email: string };

/** Loads who can join the project's channels: the client first, then the team. Until the team is loaded, only the client. */
export function useCandidates(project: ChatProject) {
  const team = useLoaded(project._id, () => getProjectMembers(project._id), listInData);
  const { clientId, clientName, clientEmail = '' } = project;
  const client = clientId ? [{ memberId: clientId, memberName: `${clientName} (client)`, fullName: clientName, email: clientEmail }] : [];
  const candidates: ChannelCandidate[] = [...client, ...(team.data ?? []).toReversed()];
  return { team, candidates };
}

/** Returns the candidates who are not in the channel yet. */
export const outsideOf = (candidates: ChannelCandidate[], { members }: Pick<Channel, 'members'>) =>
  candidates.filter(({ memberId }) => !members.some(({ _id }) => _id === memberId));
