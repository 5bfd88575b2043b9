/** @services */
import {
  getInventoryItems,
  getItemsByIds,
  getItemsOfOrders,
  getLedger,
  getMaterialRequests,
  getOrderCounts,
  getOrderHistory,
  getOrdersOfVendor,
  getPartsOfItems,
  saveIssuedItems,
  saveMaterialRequest,
  saveOrderHistory,
  saveReceivedItems,
} from '@/domain/material/requests';
import type { InventoryItem, MaterialRequestDraft, WorkOrderItem } from '@/domain/material/types';
import { getOrder, getOrders } from '@/domain/orders/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { getWorkOrders } from '@/domain/quotations/requests';
import { itemsOf } from '@/domain/quotations/totals';
import { getTask } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { signedInUserId } from '@/services/signedInUser';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';

/** Returns a project with goods in stock, and the item with the largest quantity. */
async function findStock(): Promise<{ projectId: string; item: InventoryItem }> {
  for (const { _id: projectId } of await answer(getActiveProjects(signedInUserId() ?? ''))) {
    const items = await answer(getInventoryItems(projectId));
    const item = items.toSorted((a, b) => Number(b.quantity) - Number(a.quantity))[0];
    if (Number(item?.quantity) > 1) return { projectId, item };
  }
  throw new Error('No project has anything in stock');
}

const LONG = 'Aluminium, with rungs on both sides. '.repeat(50);

beforeEach(() => signInAs('arjun@alderfinch.example'));

test('a request is a task of its assignee, also with the long day and the missing name of a daily report', async () => {
  const { projectId } = await findStock();
  const userId = signedInUserId() ?? '';
  const draft: MaterialRequestDraft = {
    projectId,
    taskName: '',
    dueDate: 'Fri Jan 08 2027 18:30:00 GMT+0530',
    userId,
    assignee: { userId, name: 'Arjun Das' },
    items: [{ itemId: '', itemName: 'Ladder', itemdesc: LONG, part: [{ partName: 'Rungs', unit: 'nos', quantity: '7' }], isFromBOQ: false }],
  };
  const saved = await answer(saveMaterialRequest(draft, 'one'));
  expect(saved.projectId).toEqual([projectId]);
  const again = await answer(saveMaterialRequest({ ...draft, taskName: 'Ladders' }, 'one'));
  const listed = (await answer(getMaterialRequests())) as TaskRecord[];
  expect(listed.filter(({ _id }) => [saved._id, again._id].includes(_id))).toMatchObject([
    { taskName: 'Ladders', projectId, dueDate: '2027-01-08T13:00:00.000Z', MaterialRequestId: expect.stringMatching(/^MR-/) },
  ]);
  expect(await answer(getTask(again._id))).toMatchObject({ items: [{ itemName: 'Ladder', itemDes: LONG, part: [{ quantity: '7' }] }] });
});

test('what was asked for counts as ordered', async () => {
  const { item } = await findStock();
  const { itemUid } = item;
  const ordered = async () => Number((await answer(getOrderCounts([itemUid])))[0].totalQuantity);
  const before = await ordered();
  await answer(saveOrderHistory([{ itemUid, orderedBy: '', materialName: 'Tiles', unit: 'nos', total: '2.5' }]));
  expect(await ordered()).toBe(before + 2.5);
  expect(await statusOf(saveOrderHistory([{ itemUid, orderedBy: '', materialName: 'Tiles', unit: 'nos', total: '-2.5' }]))).toBe(400);
});

test('the history of an item tells of the materials that it is made of', async () => {
  const { projectId } = await findStock();
  const items = (await answer(getWorkOrders(projectId))).flatMap(({ categories }) => itemsOf(categories)) as WorkOrderItem[];
  const bills = await answer(getItemsByIds(items.map(({ _id }) => _id)));
  const at = bills.findIndex(({ part = [] }) => part.length > 0);
  const { itemUid } = bills[at].part![0];
  await answer(saveOrderHistory([{ itemUid, orderedBy: '', materialName: 'Thick ones', unit: 'nos', total: '2' }]));
  const [{ data }] = await answer(getOrderHistory(items[at].itemUid ?? ''));
  expect(data.at(-1)).toMatchObject({ materialName: 'Thick ones', total: '2', orderedByName: 'Arjun Das' });
});

test('no more of a bill of materials can be asked for than is left, and it counts at once; daily reports have no such limit', async () => {
  const { projectId } = await findStock();
  const items = (await answer(getWorkOrders(projectId))).flatMap(({ categories }) => itemsOf(categories)) as WorkOrderItem[];
  const parts = (await answer(getItemsByIds(items.map(({ _id }) => _id)))).flatMap(({ part = [] }) => part);
  const counts = await answer(getOrderCounts(parts.map(({ itemUid }) => itemUid!)));
  const leftOf = (at: number) => Number(parts[at].quantity) - Number(counts[at].totalQuantity);
  const at = parts.findIndex((_, index) => leftOf(index) > 0);
  const { itemUid, partName, unit, quantity } = parts[at];
  const left = leftOf(at);
  const userId = signedInUserId() ?? '';
  const ask = (asked: number, isBOM: boolean) => {
    const part = [{ itemUid, partName, unit, quantity: String(asked), isBOM }];
    const item = { itemId: '', itemName: 'Kitchen', part, isFromBOQ: true };
    const request = { projectId, taskName: 'Boards', dueDate: new Date(), userId, assignee: { userId, name: '' }, items: [item] };
    return statusOf(saveMaterialRequest(request, `${asked} ${isBOM}`));
  };
  expect([await ask(left + 1, true), await ask(left + 1, false), await ask(left, true)]).toEqual([409, 200, 200]);
  // The request counts once, whether the app's history entry arrives or gets lost.
  expect(await ask(1, true)).toBe(409);
  await answer(saveOrderHistory([{ itemUid, orderedBy: userId, materialName: partName, unit, total: String(left) }]));
  expect(await answer(getOrderCounts([itemUid!]))).toMatchObject([{ totalQuantity: Number(quantity) }]);
});

test('materials of earlier requests are offered again, but not the blank rows of daily reports', async () => {
  const { projectId } = await findStock();
  const part = [{ partName: '', unit: '', quantity: '' }, { partName: 'Grout', unit: 'kg', quantity: '2' }];
  const items = [{ itemId: 'floor', itemName: 'Floor', part, isFromBOQ: true }];
  const userId = signedInUserId() ?? '';
  const assignee = { userId, name: '' };
  await answer(saveMaterialRequest({ projectId, taskName: '', dueDate: '2027-01-08', userId, assignee, items }, 'floor'));
  expect(await answer(getPartsOfItems(['floor']))).toMatchObject([{ itemId: 'floor', parts: [{ partName: 'Grout' }] }]);
});

test('goods come in and go out; two people can’t take the last of them', async () => {
  const { projectId, item } = await findStock();
  const { itemUid } = item;
  const userId = signedInUserId() ?? '';
  const stock = async () => Number((await answer(getInventoryItems(projectId))).find((one) => one.itemUid === itemUid)?.quantity);
  const all = Number(item.quantity);
  const issue = { assignedTo: userId, projectId, itemUid, quantity: all, issuedQuantity: all };
  expect(await statusOf(saveIssuedItems([issue], 'meera'))).toBe(200);
  expect(await statusOf(saveIssuedItems([issue], 'meera'))).toBe(200);
  expect(await stock()).toBe(0);
  expect(await statusOf(saveIssuedItems([{ ...issue, issuedQuantity: 1 }], 'arjun'))).toBe(409);
  expect(await answer(getLedger(itemUid, 'used'))).toContainEqual(expect.objectContaining({ issuedQuantity: all, assignedTo: 'Arjun Das' }));

  const [earlier] = (await answer(getLedger(itemUid, 'received'))) as unknown as { poIds: string[]; vendorId: { _id: string } }[];
  const receipt = {
    itemUid,
    projectId,
    itemsName: '',
    receivedQuantity: 3,
    quantity: 10,
    poIds: earlier.poIds,
    location: 'Studio',
    challanNumber: 'DC 7',
    challanFile: 'https://files.example/challan.pdf',
    vendorId: earlier.vendorId._id,
  };
  await answer(saveReceivedItems([receipt], 'came'));
  expect(await stock()).toBe(3);
  expect(await statusOf(saveReceivedItems([{ ...receipt, receivedQuantity: 1e9 }], 'too much'))).toBe(400);
  expect(await statusOf(saveReceivedItems([{ ...receipt, itemUid: 'never ordered' }], 'unknown'))).toBe(400);
  const elsewhere = (await answer(getActiveProjects(userId))).find(({ _id }) => _id !== projectId)?._id ?? '';
  expect(await statusOf(saveReceivedItems([{ ...receipt, projectId: elsewhere }], 'elsewhere'))).toBe(400);
});

test('an order is delivered once all of its goods have come', async () => {
  await signInAs('meera@alderfinch.example');
  const projects = await answer(getActiveProjects(signedInUserId() ?? ''));
  const approved = await Promise.all(projects.map(({ _id }) => answer(getOrders(_id, 'approved'))));
  const order = approved.flat().find(({ status, item }) => status === 0 && item && item.length > 0);
  const { _id = '', projectId = '', vendorId } = order ?? {};
  const vendor = vendorId?._id ?? '';
  expect((await answer(getOrdersOfVendor(vendor, projectId))).map((one) => one._id)).toContain(_id);

  const items = await answer(getItemsOfOrders([_id]));
  const receive = (saveId: string, share: number) =>
    answer(
      saveReceivedItems(
        items.map(({ itemUid, itemName = '', quantity }) => ({
          itemUid,
          projectId,
          itemsName: itemName,
          receivedQuantity: Number(quantity) * share,
          quantity: Number(quantity),
          poIds: [_id],
          location: 'Studio',
          challanNumber: 'DC 8',
          challanFile: 'https://files.example/challan.pdf',
          vendorId: vendor,
        })),
        saveId,
      ),
    );
  await receive('first half', 0.5);
  expect((await answer(getOrder(_id))).status).toBe(1);
  await receive('second half', 0.5);
  expect((await answer(getOrder(_id))).status).toBe(2);
  expect((await answer(getItemsOfOrders([_id]))).map(({ receivedQuantity }) => receivedQuantity)).toEqual(items.map(({ quantity }) => quantity));
});
