type Approver = { userId: string; isApproved?: boolean };

/** The position of the approver in turn, or -1: the first until they have approved, then the last who has not. */
export function findIndexWithFalse(approvers: Approver[] | null | undefined): number {
  const open = (approvers ?? []).flatMap(({ isApproved }, at) => (isApproved === false ? [at] : []));
  return open[0] === 0 ? 0 : (open.at(-1) ?? -1);
}

/** Who holds a record: the approver in turn, or without approvers the first of the others who is known. */
export const holderOf = (approvers: Approver[] | null | undefined, others: (string | undefined)[]): string | undefined =>
  approvers?.length ? approvers[findIndexWithFalse(approvers)]?.userId : others.find(Boolean);
