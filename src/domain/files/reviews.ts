import type { FileReview } from './types.ts';

export const approverTypes = ['Hierarchy Approval', 'Group Approval'] as const;
export type ApproverType = (typeof approverTypes)[number];

/** How many approvers a review can have. Those of a hierarchy are asked one after another, those of a group all at once. */
export const mostApprovers: Record<ApproverType, number> = { 'Hierarchy Approval': 2, 'Group Approval': 3 };

type WithApprovers = Pick<FileReview, 'approvers'>;

/** Returns the ids of the users whose approval a review waits for now: none once all have approved. */
export function awaitedApprovers({ approvers }: WithApprovers): string[] {
  const left = approvers.filter(({ isApproved }) => !isApproved);
  const isInTurn = left[0]?.approverType === 'Hierarchy Approval';
  return (isInTurn ? left.slice(0, 1) : left).map(({ userId }) => userId);
}

export const isApproved = ({ approvers }: WithApprovers) => approvers.every((one) => one.isApproved);
