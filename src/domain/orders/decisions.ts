import type { PurchaseOrderRecord } from './types.ts';

type Decided = Pick<PurchaseOrderRecord, 'approvers' | 'assignedTo' | 'approvedBy' | 'poStatus' | 'isApproved' | 'isSendForApproval'>;

/** What a decision makes of an order: the first of two approvers hands it on to the second. */
export function decided(order: PurchaseOrderRecord, isApproved: boolean, userId: string): Partial<Decided> {
  const { approvers = [], assignedTo } = order;
  const at = approvers.findIndex((one) => one.userId === userId);
  const marked = approvers.map((one, index) => (index === at ? { ...one, isApproved } : one));
  const next = marked[at + 1];
  if (isApproved && approvers[at]?.sequence === 1 && next && !next.isApproved) {
    return { approvers: marked, assignedTo: next.userId, poStatus: 0 };
  }
  // Where nobody approved before, the status would name the approver in turn instead of who decided.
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
