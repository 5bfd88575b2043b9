type Approver = { userId: string; isApproved?: boolean };

/**
 * Returns the index of the approver whose turn it is, or -1 if nobody is left. The first approver decides first; after that
 * it is always the last one who has not approved yet.
 */
export function findIndexWithFalse(approvers: Approver[] | null | undefined): number {
  const open = (approvers ?? []).flatMap(({ isApproved }, at) => (isApproved === false ? [at] : []));
  return open[0] === 0 ? 0 : (open.at(-1) ?? -1);
}

/** Returns who has to act on a record: the approver whose turn it is, or without approvers the first known id of `others`. */
export const responsibleUserOf = (approvers: Approver[] | null | undefined, others: (string | undefined)[]): string | undefined =>
  approvers?.length ? approvers[findIndexWithFalse(approvers)]?.userId : others.find(Boolean);
