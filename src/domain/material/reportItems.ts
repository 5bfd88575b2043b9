import { listOf } from '@/services/loading';
import { plainText } from '@/services/htmlBlocks';
import { logFailure } from '@/services/requests';
import { itemsOf } from '../quotations/totals';
import type { WorkOrderRecord } from '../quotations/types';
import { getBillOfItem } from './requests';
import type { MaterialPart, MaterialRequestItem, WorkOrderItem } from './types';

// The items of the material request in a daily report. Their costs are strings.

export const blankReportLine = (): MaterialPart => ({ partName: '', quantity: '', unit: '', costPrice: '0' });

export const blankReportItem = (): MaterialRequestItem => ({
  itemName: '',
  isFromBOQ: false,
  part: [blankReportLine()],
  costPrice: '0',
  quantity: '',
  itemUid: '',
  itemId: '',
});

export type Category = { categoryName: string; items: WorkOrderItem[] };

/** Groups the items of all work orders by the name of their category. Upper and lower case count as the same. */
export function itemsByCategory(workOrders: readonly WorkOrderRecord[]): Category[] {
  const categories = workOrders.flatMap(({ categories: own }) => own ?? []);
  const groups = Map.groupBy(categories, ({ categoryName }) => (categoryName ?? '').toLowerCase());
  return [...groups].map(([categoryName, alike]) => ({ categoryName, items: itemsOf(alike) }));
}

export const nameOfItem = ({ itemdesc, itemName = '' }: Pick<WorkOrderItem, 'itemdesc' | 'itemName'>) =>
  plainText(itemdesc ?? '') || itemName;

/** Returns a work order's item with the materials from its bill of materials, or with a blank one if it has no bill. */
export async function reportItemOf(item: WorkOrderItem): Promise<MaterialRequestItem> {
  const { data, error } = await getBillOfItem(item.itemUid ?? '');
  if (error) logFailure('Error while loading a bill of materials : ', error);
  const bill = listOf(data)?.[0];
  const common = { itemName: nameOfItem(item), isFromBOQ: true };
  if (!bill?.part) {
    return { ...blankReportItem(), ...common, itemId: item._id, itemUid: item.itemUid ?? '' };
  }
  const { itemId = item._id, itemUid, costPrice, quantity } = bill;
  const part = bill.part.map((line) => ({
    partName: line.partName,
    quantity: line.quantity,
    unit: line.unit,
    costPrice: line.costPrice,
  }));
  return { ...common, itemId, itemUid, costPrice, quantity, part };
}
