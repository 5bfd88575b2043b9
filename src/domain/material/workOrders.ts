import { listOf } from '@/services/loading';
import { plainText } from '@/services/htmlBlocks';
import { readAnswer, type RequestResult } from '@/services/requests';
import { getWorkOrders } from '../quotations/requests';
import { groupsOf, itemsOf } from '../quotations/totals';
import type { WorkOrderRecord } from '../quotations/types';
import { bomPartsOf, type Offer, requestedQuantityOf } from './picking';
import { getItemsByIds, getOrderCounts, getPartsOfItems } from './requests';
import type { MaterialPart, WorkOrderItem } from './types';

/** A work order with the items that the user can pick for a material request. */
export type OfferedWorkOrder = Pick<WorkOrderRecord, '_id' | 'workOrderNo'> & { groups: { name: string; offers: Offer[] }[] };

/** Returns the list in an answer, or an empty one if the request failed. */
const listIn = async <Row>(answer: Promise<RequestResult<Row[]>>): Promise<Row[]> => listOf((await answer).data) ?? [];

/** Loads the bills of materials of these items. Returns them by the ids of the items. */
async function loadBills(itemIds: string[]): Promise<Map<string, MaterialPart[]>> {
  const { data, error } = await getItemsByIds(itemIds);
  const bills = new Map(listOf(data)?.map(({ _id, part = [] }) => [_id, part]));
  if (error || itemIds.every((id) => bills.has(id))) return bills;
  // A firm's own services may return only the bill of the first item, and not name the item. So ask for one item at a time.
  const first = async (id: string) => (await listIn(getItemsByIds([id])))[0]?.part ?? [];
  return new Map(await Promise.all(itemIds.map(async (id) => [id, await first(id)] as const)));
}

const uidsOf = (rows: readonly { itemUid?: string }[]) => rows.flatMap(({ itemUid }) => itemUid ?? []);

/** Loads a project's work orders, latest first, with what is left to request of each item. */
export async function loadWorkOrders(projectId: string): Promise<RequestResult<OfferedWorkOrder[]>> {
  const answer = readAnswer(await getWorkOrders(projectId), listOf<WorkOrderRecord>);
  if (answer.error) return answer;
  const workOrders = answer.data.toReversed();
  const items = workOrders.flatMap(({ categories }) => itemsOf(categories));
  if (items.length === 0) return { ...answer, data: workOrders.map((order) => ({ ...order, groups: [] })) };

  const ids = items.map(({ _id }) => _id);
  const [boms, earlier] = await Promise.all([loadBills(ids), listIn(getPartsOfItems(ids))]);
  const counts = await listIn(getOrderCounts(uidsOf([...items, ...[...boms.values()].flat()])));

  const offerOf = (item: WorkOrderItem): Offer => ({
    // Quotations describe their items in HTML.
    item: { ...item, itemdesc: plainText(item.itemdesc ?? '') },
    bomItems: bomPartsOf(boms.get(item._id) ?? [], counts),
    myParts: earlier.find(({ itemId }) => itemId === item._id)?.parts ?? [],
    ordered: requestedQuantityOf(item.itemUid, counts),
  });
  const offersOf = ({ categories }: WorkOrderRecord) =>
    groupsOf(categories).map(({ name, item }) => ({ name, offers: (item ?? []).map(offerOf) }));
  return {
    ...answer,
    data: workOrders.map((order) => ({ _id: order._id, workOrderNo: order.workOrderNo, groups: offersOf(order) })),
  };
}
