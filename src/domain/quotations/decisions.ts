import { findIndexWithFalse } from '../approvals.ts';
import type { QuoData } from './types.ts';

/** As `isApprovedByTM` stores them. */
export const verdicts = { approve: 1, decline: 2, execute: 3 } as const;
export type Verdict = (typeof verdicts)[keyof typeof verdicts];

/** Whoever it is assigned to decides, and who began it. */
export const mayDecide = ({ assignToId, initiatorId }: Pick<QuoData, 'assignToId' | 'initiatorId'>, userId: string | undefined) =>
  Boolean(userId) && [assignToId, initiatorId].includes(userId);

type Decided = Partial<Pick<QuoData, 'approvers' | 'approverId' | 'assignToId' | 'isApprovedByTM' | 'isApproved' | 'clientId'>>;

/** Of somebody among the approvers: who after them has yet to approve. */
function nextAfter(approvers: QuoData['approvers'] = [], userId: string) {
  const at = approvers.findIndex((one) => one.userId === userId);
  return at < 0 ? undefined : approvers.slice(at + 1).find(({ isApproved }) => !isApproved);
}

/** As long as a second approver is to be asked, sending it for execution only approves it. */
export const countsAs = ({ approvers }: Pick<QuoData, 'approvers'>, verdict: Verdict, userId: string): Verdict =>
  verdict === verdicts.execute && nextAfter(approvers, userId) ? verdicts.approve : verdict;

/** What a decision makes of a quotation: the first of two approvers hands it on to the second. */
export function decided({ approvers = [], clientId }: Pick<QuoData, 'approvers' | 'clientId'>, verdict: Verdict, userId: string): Decided {
  const next = nextAfter(approvers, userId);
  if (verdict !== verdicts.decline && next) {
    const marked = approvers.map((one) => (one.userId === userId ? { ...one, isApproved: true } : one));
    return { approvers: marked, assignToId: next.userId, isApprovedByTM: 0 };
  }
  // Who approved it goes on reading it.
  if (verdict === verdicts.execute && clientId) return { approvers: [], approverId: userId, isApprovedByTM: verdict, isApproved: 2 };
  // The status names who is in turn before who decided, and while there is a client it tells only of them.
  const isTurnedDown = verdict === verdicts.decline && approvers[findIndexWithFalse(approvers)]?.userId === userId;
  return { approvers: isTurnedDown ? approvers : [], approverId: userId, isApprovedByTM: verdict, clientId: '' };
}
