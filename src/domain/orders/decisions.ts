import type { PurchaseOrderRecord } from './types.ts';

type DecisionFields = Pick<PurchaseOrderRecord, 'approvers' | 'assignedTo' | 'approvedBy' | 'poStatus' | 'isApproved' | 'isSendForApproval'>;

/**
 * Returns the fields that a decision changes in an order. When the first of two approvers approves, the order goes to the
 * second.
 */
export function changesOfDecision(order: PurchaseOrderRecord, isApproved: boolean, userId: string): Partial<DecisionFields> {
  const { approvers = [], assignedTo } = order;
  const at = approvers.findIndex((one) => one.userId === userId);
  const marked = approvers.map((one, index) => (index === at ? { ...one, isApproved } : one));
  const next = marked[at + 1];
  if (isApproved && approvers[at]?.sequence === 1 && next && !next.isApproved) {
    return { approvers: marked, assignedTo: next.userId, poStatus: 0 };
  }
  // Keep the approvers only if the first one had approved: otherwise the status line would name the next approver instead of
  // the user who decided.
  const isSecond = at === 1 && approvers[0].isApproved === true;
  return {
    approvers: isSecond ? marked : [],
    assignedTo: assignedTo || userId,
    approvedBy: userId,
    poStatus: isApproved ? 1 : 2,
    isApproved,
    isSendForApproval: false,
  };
}
