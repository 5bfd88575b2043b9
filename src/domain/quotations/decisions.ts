import { findIndexWithFalse } from '../approvals.ts';
import { isPublished } from './status.ts';
import type { QuoData } from './types.ts';

/** The decisions on a quotation, with the numbers that `isApprovedByTM` stores for them. */
export const verdicts = { approve: 1, decline: 2, execute: 3 } as const;
export type Verdict = (typeof verdicts)[keyof typeof verdicts];

/** Whether the user may decide on a quotation: its assignee and its initiator may. */
export const mayDecide = ({ assignToId, initiatorId }: Pick<QuoData, 'assignToId' | 'initiatorId'>, userId: string | undefined) =>
  Boolean(userId) && [assignToId, initiatorId].includes(userId);

type DecisionFields = Partial<Pick<QuoData, 'approvers' | 'approverId' | 'assignToId' | 'isApprovedByTM' | 'isApproved' | 'clientId'>>;

/** Returns the next approver after this one who hasn't approved yet; undefined if the user is no approver. */
function nextApproverAfter(approvers: QuoData['approvers'] = [], userId: string) {
  const at = approvers.findIndex((one) => one.userId === userId);
  return at < 0 ? undefined : approvers.slice(at + 1).find(({ isApproved }) => !isApproved);
}

/**
 * Returns the decision that counts. Sending a quotation for execution only approves it while a second approver is still to
 * decide.
 */
export const effectiveVerdict = ({ approvers }: Pick<QuoData, 'approvers'>, verdict: Verdict, userId: string): Verdict =>
  verdict === verdicts.execute && nextApproverAfter(approvers, userId) ? verdicts.approve : verdict;

/**
 * Returns the fields that a decision changes in a quotation. When the first of two approvers approves, the quotation goes
 * to the second.
 */
export function changesOfDecision(quotation: Pick<QuoData, 'approvers' | 'clientId' | 'isDraft'>, verdict: Verdict, userId: string): DecisionFields {
  const { approvers = [], clientId } = quotation;
  const next = nextApproverAfter(approvers, userId);
  if (verdict !== verdicts.decline && next) {
    const marked = approvers.map((one) => (one.userId === userId ? { ...one, isApproved: true } : one));
    return { approvers: marked, assignToId: next.userId, isApprovedByTM: 0 };
  }
  // Keep the client: having approved the quotation, they can go on reading it.
  if (verdict === verdicts.execute && clientId) return { approvers: [], approverId: userId, isApprovedByTM: verdict, isApproved: 2 };
  // Keep the client here, too: they may still have items to approve. A draft can name a client who hasn't received it.
  if (verdict === verdicts.approve && clientId && isPublished(quotation)) return { approvers: [], approverId: userId, isApprovedByTM: verdict };
  // Clear the approvers, or the status line would name the next approver instead of this user. Clear the client, or the
  // status would tell only what the client did.
  const isTurnedDown = verdict === verdicts.decline && approvers[findIndexWithFalse(approvers)]?.userId === userId;
  // If its author takes a quotation back, the first of two approvers must not decide any more: nobody would ask the second.
  const isTakenBack = verdict === verdicts.decline && !isTurnedDown && approvers.length > 1;
  return {
    approvers: isTurnedDown ? approvers : [],
    approverId: userId,
    isApprovedByTM: verdict,
    clientId: '',
    ...(isTakenBack && { assignToId: '' }),
  };
}
