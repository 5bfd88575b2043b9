import { getQuotationStatus, isPublished } from '@/domain/quotations/status';
import { amountsOf, itemsOf } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';

/** Whether the record can't be changed any more, by anybody. */
export const isEditLocked = (record: QuoData): boolean =>
  isPublished(record) && Boolean(record.initiatorId) && (record.isApprovedByTM === 3 || record.isApproved === 2);

/** Whether somebody may go on from the summary: also approvers who can only look at the choices. */
export function maySubmit(record: QuoData, me: string): boolean {
  const status = getQuotationStatus(record);
  if (status === 'Approved for Execution' || status === 'Approved internally') return false;
  return [record.assignToId, record.initiatorId, ...(record.approvers ?? []).map(({ userId }) => userId)].includes(me);
}

/** As it is while its initiator edits: nobody is asked to approve it. */
export const withdrawn = (record: QuoData): QuoData => ({
  ...record,
  approverId: '',
  assignToId: '',
  clientId: '',
  approvers: [],
  isNewApprover: true,
});

/** Whether other values were typed; 5.0 in place of 5 isn't another one. */
export const isEdited = (shown: QuoData, loaded: QuoData): boolean =>
  shown.categories !== loaded.categories &&
  String(itemsOf(shown.categories).map(amountsOf)) !== String(itemsOf(loaded.categories).map(amountsOf));
