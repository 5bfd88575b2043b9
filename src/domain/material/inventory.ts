import { isSameText } from '../../services/textFilter.ts';
import { decimal, exactText, sum } from '../money/decimal.ts';
import { isAboveZero, isWithinLimit, limitOfReceipt, stockOf, typedNumber } from './quantities.ts';
import type { InventoryEntry, InventoryItem, IssuedItemEntry, PoReceiptItem, ReceivedItemEntry } from './types.ts';

/** Splits an item's text at the ":" into its name and description. If the name is empty, `instead` replaces it. */
export function nameParts(itemsName: string | undefined, instead = itemsName): { name: string; description: string } {
  const [name = '', description = ''] = (itemsName ?? '').split(':');
  return { name: name || (instead ?? ''), description };
}

/** Returns whether goods came in. Only these entries have a challan number and file; in all others goods went out. */
export const isReceipt = ({ challanFile, challanNumber, assignedTo }: InventoryEntry) =>
  Boolean(challanFile) && Boolean(challanNumber) && !assignedTo;

export const getItemsStatus = (entries: readonly InventoryEntry[]) => ({
  netReceived: exactText(sum(entries.filter(isReceipt).map(({ receivedQuantity }) => receivedQuantity))),
  totalUsed: exactText(sum(entries.filter((entry) => !isReceipt(entry)).map(({ issuedQuantity }) => issuedQuantity))),
});

/** Returns the file name for a downloaded challan. */
export const challanName = (link: string, challanNumber: string) => `${challanNumber}${link.includes('pdf') ? '.pdf' : '.png'}`;

/** `sent` is the quantity that the app has sent last, and its save id. */
export type ItemToIssue = InventoryItem & { QuantityToIssue: string; sent?: { quantity: string; saveId: string } };

type Issue = { memberId: string; items: readonly ItemToIssue[] };

const EXCEEDED = 'Quantity Exceeded!';

/** If only the answer to the last request was lost, the stock lacks its quantity already. The user may send that again. */
export function isMoreThanStock({ sent, ...item }: ItemToIssue, saveId: string) {
  // After a restart, the services only recognise the same quantity.
  const isAgain = sent?.saveId === saveId || sent?.quantity === item.QuantityToIssue;
  const most = stockOf(item).plus(decimal(isAgain ? sent?.quantity : 0));
  return item.QuantityToIssue !== '' && !isWithinLimit(item.QuantityToIssue, { most });
}

export function faultInIssue({ memberId, items }: Issue, saveId: string): string | undefined {
  if (memberId === '') return 'Please select member';
  if (items.length === 0) return 'Please Select Items';
  const wrong = items.find(({ QuantityToIssue }) => !isAboveZero(QuantityToIssue));
  if (!wrong) return items.some((item) => isMoreThanStock(item, saveId)) ? EXCEEDED : undefined;
  return wrong.QuantityToIssue === '' ? 'Please enter issued qty' : "Issued Qty can't be 0";
}

export const issuedEntries = ({ memberId, items }: Issue, projectId: string): IssuedItemEntry[] =>
  items.map((item) => ({
    assignedTo: memberId,
    projectId,
    itemUid: item.itemUid,
    quantity: stockOf(item).toNumber(),
    issuedQuantity: Number(item.QuantityToIssue),
  }));

/** `customRecevedQuantity`, which is misspelled on purpose, is the quantity that the user has typed. */
type ItemToReceive = PoReceiptItem & { customRecevedQuantity: string };

export const isMoreThanOrdered = (item: ItemToReceive) => !isWithinLimit(item.customRecevedQuantity, limitOfReceipt(item));

export type Receipt = {
  vendorId: string;
  poIds: string[];
  location: string;
  challanNumber: string;
  challanFile: string;
  items: readonly ItemToReceive[];
};

export const receivedEntries = ({ items, ...receipt }: Receipt, projectId: string): ReceivedItemEntry[] =>
  items
    .filter(({ customRecevedQuantity }) => isAboveZero(customRecevedQuantity))
    .map(({ itemUid, itemName = '', quantity, issuedQuantity, customRecevedQuantity }) => ({
      ...receipt,
      itemUid,
      projectId,
      itemsName: itemName,
      receivedQuantity: Number(customRecevedQuantity),
      quantity: typedNumber(quantity)?.toNumber() ?? 0,
      ActualQuantity: issuedQuantity,
    }));

type Delivery = { vendorId?: string; challanNumber: string };

/** Returns whether goods came with the same challan. */
export const isSameDelivery = (one: Delivery, other: Delivery) =>
  one.vendorId === other.vendorId && isSameText(one.challanNumber, other.challanNumber);

export function faultInReceipt({ vendorId, items, location, challanNumber, challanFile }: Receipt): string | undefined {
  const checks: [failed: boolean, text: string][] = [
    [vendorId === '', 'Please select vendor'],
    [items.length === 0, 'please select po'],
    [location === '', 'Please select location'],
    [challanNumber === '', 'Please add challan no.'],
    [challanFile === '', 'Please upload challan'],
    [!items.some(({ customRecevedQuantity }) => isAboveZero(customRecevedQuantity)), 'Please enter received qty'],
    [items.some(isMoreThanOrdered), EXCEEDED],
  ];
  return checks.find(([failed]) => failed)?.[1];
}
