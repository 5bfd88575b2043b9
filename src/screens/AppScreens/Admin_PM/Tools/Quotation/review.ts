import { decimal } from '@/domain/money/decimal';
import { getQuotationStatus } from '@/domain/quotations/status';
import { itemsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationItem } from '@/domain/quotations/types';

export const isPublished = ({ isDraft }: Pick<QuoData, 'isDraft'>) => isDraft === false || isDraft === 'false';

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

const valuesOf = ({ quantity, price, relatedTo }: QuotationItem) =>
  [quantity, price, ...(relatedTo ?? []).flatMap(({ relatedToQuantity, rate }) => [relatedToQuantity, rate])].map((value) =>
    decimal(value).toFixed(),
  );

/** Whether other values were typed; 5.0 in place of 5 isn't another one. */
export const isEdited = (shown: QuoData, loaded: QuoData): boolean =>
  shown.categories !== loaded.categories &&
  String(itemsOf(shown.categories).map(valuesOf)) !== String(itemsOf(loaded.categories).map(valuesOf));
