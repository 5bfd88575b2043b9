import type { Channel, ChatProject } from '@/domain/chat/types';
import { getProjectMembers } from '@/domain/tasks/requests';
import { listInData, useLoaded } from '@/services/loading';

/** Somebody who can join a channel. */
export type ChannelCandidate = { memberId: string; memberName: string; email: string };

/** The client first, then the project's team; without an answer the client alone. */
export function useCandidates(project: ChatProject) {
  const team = useLoaded(project._id, () => getProjectMembers(project._id), listInData);
  const { clientId, clientName, clientEmail = '' } = project;
  const client = clientId ? [{ memberId: clientId, memberName: `${clientName} (client)`, email: clientEmail }] : [];
  const candidates: ChannelCandidate[] = [...client, ...(team.data ?? []).toReversed()];
  return { team, candidates };
}

/** Those who could be added to a channel. */
export const outsideOf = (candidates: ChannelCandidate[], { members }: Pick<Channel, 'members'>) =>
  candidates.filter(({ memberId }) => !members.some(({ _id }) => _id === memberId));
