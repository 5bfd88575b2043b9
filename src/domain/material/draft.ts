import { formatDate } from '@/services/dates';
import { isAboveZero, typedNumber } from './quantities.ts';
import type {
  MaterialPart,
  MaterialRequestDraft,
  MaterialRequestHistoryEntry,
  MaterialRequestItem,
  MaterialRequestQuotationItem,
} from './types.ts';

// Functions that edit the items of a material request, for all forms that contain one.

type WithParts = { part: MaterialPart[] };

const changeAt = <One>(list: readonly One[], index: number, change: (one: One) => One): One[] =>
  list.map((one, at) => (at === index ? change(one) : one));

export const blankLine = (): MaterialPart => ({ partName: '', quantity: '', unit: '', costPrice: 0 });

export const blankItem = (): MaterialRequestItem => ({ itemId: '', itemName: '', part: [], itemdesc: '', costPrice: 0 });

export const changeItem = <Item>(items: readonly Item[], index: number, changes: Partial<Item>): Item[] =>
  changeAt(items, index, (item) => ({ ...item, ...changes }));

const changeLines = <Item extends WithParts>(
  items: readonly Item[],
  index: number,
  change: (part: MaterialPart[]) => MaterialPart[],
): Item[] => changeAt(items, index, (item) => ({ ...item, part: change(item.part) }));

export const changeLine = <Item extends WithParts>(
  items: readonly Item[],
  index: number,
  lineIndex: number,
  changes: Partial<MaterialPart>,
): Item[] => changeLines(items, index, (part) => changeAt(part, lineIndex, (line) => ({ ...line, ...changes })));

export const addLine = <Item extends WithParts>(items: readonly Item[], index: number, line = blankLine()): Item[] =>
  changeLines(items, index, (part) => [...part, line]);

export const removeLine = <Item extends WithParts>(items: readonly Item[], index: number, lineIndex: number): Item[] =>
  changeLines(items, index, (part) => part.toSpliced(lineIndex, 1));

/** Called when the user edits a row. Changes a field of an item or, with the key "part", of one of its materials. */
export type UpdateItem = (
  itemIndex: number,
  key: 'itemName' | 'itemdesc' | 'unit' | 'quantity' | 'requestedQuantity' | 'part',
  value: string,
  lineIndex?: number,
  lineKey?: 'partName' | 'unit' | 'quantity',
) => void;

export const withValue = <Item extends WithParts>(
  items: readonly Item[],
  ...[itemIndex, key, value, lineIndex, lineKey]: Parameters<UpdateItem>
): Item[] => {
  if (key !== 'part') return changeAt(items, itemIndex, (item) => ({ ...item, [key]: value }));
  return lineIndex === undefined || lineKey === undefined
    ? [...items]
    : changeLine(items, itemIndex, lineIndex, { [lineKey]: value });
};

/** Splits the items that the user has typed: `complete` ones can be added, `begun` ones still lack a name or a description. */
export function splitByCompleteness(typed: readonly MaterialRequestItem[]) {
  const isComplete = ({ itemName, itemdesc }: MaterialRequestItem) => itemName !== '' && itemdesc !== '';
  const isBegun = ({ itemName, itemdesc, unit, quantity, part }: MaterialRequestItem) =>
    Boolean(itemName || itemdesc || unit || quantity || part.length > 0);
  return {
    complete: typed
      .filter(isComplete)
      .map((item) => ({ ...item, part: item.part.filter(({ partName }) => partName !== '') })),
    begun: typed.filter((item) => !isComplete(item) && isBegun(item)),
  };
}

const missing = {
  name: 'Material Name Required!',
  unit: 'Unit Required!',
  quantity: 'Quantity Required!',
} as const;
type Fault = keyof typeof missing;

const faultInLine = ({ partName, unit, quantity }: MaterialPart): Fault | undefined => {
  if (!partName) return 'name';
  if (!unit) return 'unit';
  return isAboveZero(quantity) ? undefined : 'quantity';
};

const faultsInItem = ({ part, unit, quantity }: MaterialRequestItem): (Fault | undefined)[] => {
  if (part.length > 0) return part.map(faultInLine);
  if (!unit) return ['unit'];
  return [isAboveZero(quantity) ? undefined : 'quantity'];
};

/**
 * Returns the materials to request. Those of a bill of materials are left out if their quantity is 0. If all are 0 it
 * returns all, so that `faultsIn` reports them.
 */
function partsToRequest({ isBOM, part }: MaterialRequestQuotationItem): MaterialPart[] {
  const asked = isBOM ? part.filter(({ quantity }) => !typedNumber(quantity)?.eq(0)) : part;
  return asked.length > 0 ? asked : part;
}

/** Returns the items to send: first those of work orders, then the others. */
export const itemsToSend = (
  fromQuotation: readonly MaterialRequestQuotationItem[],
  outside: readonly MaterialRequestItem[],
): MaterialRequestItem[] => [
  ...fromQuotation.map((item) => ({
    ...item,
    itemName: item.itemName ?? '',
    part: partsToRequest(item),
    quantity: item.part.length > 0 ? item.quantity : item.requestedQuantity,
    isFromBOQ: true,
  })),
  ...outside.map((item) => ({ ...item, isFromBOQ: false })),
];

// An item of a work order that has no materials of its own counts only once it is complete.
const isCountedItem = (item: MaterialRequestItem) =>
  !item.isFromBOQ || item.part.length > 0 || faultsInItem(item).every((fault) => fault === undefined);

type Head = { taskName: string; assigneeId: string; dueDate: Date | undefined };

/** Returns the messages that say why a request can't be sent yet, or none if it is complete. */
export function faultsIn({ taskName, assigneeId, dueDate }: Head, items: readonly MaterialRequestItem[]): string[] {
  const faults = new Set(items.flatMap(faultsInItem));
  const checks: [failed: boolean, text: string][] = [
    [taskName === '', 'Task Name Required!'],
    [assigneeId === '', 'Assigned To Required!'],
    [dueDate === undefined, 'Due Date Required!'],
    [!items.some(isCountedItem), 'Atleast One Item From Quotation / Outside Quotation Required!'],
    [faults.has('name'), missing.name],
    [faults.has('unit'), missing.unit],
    [faults.has('quantity'), missing.quantity],
  ];
  const first = checks.find(([failed]) => failed)?.[1];
  // A missing material name is always reported, and before anything else.
  return [...(faults.has('name') ? [missing.name] : []), ...(first ? [first] : [])];
}

/** Returns what the material request in a daily report lacks. Its form requires less than `faultsIn`. */
export function faultInReportItems(items: readonly MaterialRequestItem[]): string | undefined {
  const lines = items.flatMap(({ part }) => part);
  if (items.some(({ itemName }) => !itemName?.trim())) return 'Item Name Required!';
  if (lines.some(({ partName }) => !partName?.trim())) return missing.name;
  return lines.every(({ quantity }) => isAboveZero(quantity)) ? undefined : missing.quantity;
}

/** Returns a history entry for each requested material. */
export const historyOf = (items: readonly MaterialRequestItem[], orderedBy: string): MaterialRequestHistoryEntry[] =>
  items.flatMap(({ part, itemUid, itemName, itemdesc = '', unit = '', quantity }) => {
    const lines = part.length > 0 ? part : [{ itemUid, partName: itemName || itemdesc, unit, quantity }];
    return lines.map((line) => ({
      itemUid: line.itemUid,
      orderedBy,
      materialName: line.partName,
      unit: line.unit,
      total: line.quantity,
    }));
  });

/** Returns the default name of a request. `before` is the number of earlier requests. */
export const draftName = (day: Date, before: number) => `Material Request_${formatDate(day, 'D-M-YYYY')}/${before + 1}`;

const hasEmptyLine = ({ part }: WithParts) => part.some(({ partName, unit, quantity }) => !partName || !unit || !quantity);

/** Returns whether a draft has empty fields. A draft without any items is allowed. */
export const checkEmptyFielsForMR = (
  { projectId, taskName, userId, assignee, dueDate }: MaterialRequestDraft,
  fromQuotation: readonly MaterialRequestItem[],
  outside: readonly MaterialRequestItem[],
): boolean =>
  [projectId, taskName, userId, assignee.name, assignee.userId, dueDate].includes('') ||
  fromQuotation.some(hasEmptyLine) ||
  outside.some((item) => item.itemName === '' || hasEmptyLine(item));
