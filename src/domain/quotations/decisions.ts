import { findIndexWithFalse } from '../approvals.ts';
import type { QuoData } from './types.ts';

/** As `isApprovedByTM` stores them. */
export const verdicts = { approve: 1, decline: 2, execute: 3 } as const;
export type Verdict = (typeof verdicts)[keyof typeof verdicts];

/** Whoever it is assigned to decides, and who began it. */
export const mayDecide = ({ assignToId, initiatorId }: Pick<QuoData, 'assignToId' | 'initiatorId'>, userId: string | undefined) =>
  Boolean(userId) && [assignToId, initiatorId].includes(userId);

type Decided = Partial<Pick<QuoData, 'approvers' | 'approverId' | 'assignToId' | 'isApprovedByTM' | 'clientId'>>;

/** What a decision makes of a quotation: the first of two approvers hands it on to the second. */
export function decided({ approvers = [] }: Pick<QuoData, 'approvers'>, verdict: Verdict, userId: string): Decided {
  const turn = findIndexWithFalse(approvers);
  const isInTurn = approvers[turn]?.userId === userId;
  const next = approvers[turn + 1];
  if (verdict === verdicts.approve && isInTurn && next) {
    const marked = approvers.map((one, at) => (at === turn ? { ...one, isApproved: true } : one));
    return { approvers: marked, assignToId: next.userId, isApprovedByTM: 0 };
  }
  // The status names who is in turn before who decided, and while there is a client it tells only of them.
  const isTurnedDown = verdict === verdicts.decline && isInTurn;
  return { approvers: isTurnedDown ? approvers : [], approverId: userId, isApprovedByTM: verdict, clientId: '' };
}
