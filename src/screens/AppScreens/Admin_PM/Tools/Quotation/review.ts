import { getQuotationStatus, isPublished } from '@/domain/quotations/status';
import { allAmountsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationItem } from '@/domain/quotations/types';

export const ALL = 'all';

/** Returns the items whose specifications the user can read in one list: those in the first group of each category. */
export const specifiedItems = ({ categories }: QuoData): QuotationItem[] =>
  (categories ?? []).flatMap(({ catergoryData }) => catergoryData?.[0]?.item ?? []);

/** Returns the parts of a quotation that the user can open one by one. */
export const sectionsOf = (record: QuoData) => [
  { key: ALL, name: 'All Items' },
  ...(record.categories ?? []).map(({ _id, categoryName }) => ({ key: _id, name: categoryName })),
  ...(specifiedItems(record).some(({ itemSpec }) => itemSpec) ? [{ key: 'addSpec', name: 'Specification' }] : []),
  ...(record.designFee ? [{ key: 'design', name: 'Design Fees' }] : []),
];

/** Returns whether nobody can edit the quotation any more. */
export const isEditLocked = (record: QuoData): boolean =>
  isPublished(record) && Boolean(record.initiatorId) && (record.isApprovedByTM === 3 || record.isApproved === 2);

/**
 * Returns whether the user can press "Submit" on the summary. Approvers can do so before their turn, but only see the
 * options.
 */
export function maySubmit(record: QuoData, me: string): boolean {
  const status = getQuotationStatus(record);
  if (status === 'Approved for Execution' || status === 'Approved internally') return false;
  return [record.assignToId, record.initiatorId, ...(record.approvers ?? []).map(({ userId }) => userId)].includes(me);
}

/** Returns the record without approvers and client: nobody is asked to approve a quotation while its creator edits it. */
export const withoutReceivers = (record: QuoData): QuoData => ({
  ...record,
  approverId: '',
  assignToId: '',
  clientId: '',
  approvers: [],
  isNewApprover: true,
});

/** Returns whether the user has changed a quantity or price. Typing 5.0 instead of 5 is no change. */
export const isEdited = (shown: QuoData, loaded: QuoData): boolean =>
  shown.categories !== loaded.categories && allAmountsOf(shown.categories) !== allAmountsOf(loaded.categories);
