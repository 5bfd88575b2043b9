/** @services */
import { getInventoryItems, getItemsOfOrders, saveIssuedItems, saveMaterialRequest, saveReceivedItems } from '@/domain/material/requests';
import { getOrders } from '@/domain/orders/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { editQuotation, getQuotation, getQuotations, getVersions } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { addTaskComment, editTask, getTask } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';

const [ASHA, MEERA, ARJUN, VIKRAM] = ['asha', 'meera', 'arjun', 'vikram'].map((name) => `${name}@alderfinch.example`);

test('a corrected material request keeps its number, until a colleague has worked on it', async () => {
  const { _id: userId } = await signInAs(MEERA);
  const [{ _id: projectId }] = await answer(getActiveProjects(userId));
  const request = async (taskName: string, saveId: string) => {
    const item = { itemId: '', itemName: 'Ladder', part: [{ partName: 'Rungs', unit: 'nos', quantity: '7' }], isFromBOQ: false };
    const draft = { projectId, taskName, dueDate: '2027-01-08', userId, assignee: { userId, name: '' }, items: [item] };
    const { _id, MaterialRequestId } = (await answer(saveMaterialRequest(draft, saveId))) as unknown as TaskRecord;
    return { _id, MaterialRequestId };
  };
  const first = await request('Ladder', 'one');
  const other = await request('Lamp', 'two');
  expect(other.MaterialRequestId).not.toBe(first.MaterialRequestId);
  expect(await request('Ladders', 'one')).toEqual(first);

  await signInAs(ARJUN);
  await answer(editTask({ taskId: first._id }, { progress: '60%' }));
  await answer(addTaskComment(first._id, { sendedBy: '', text: 'Steel ones?' }, 'said'));
  await signInAs(MEERA);
  await expect(request('Long ladders', 'one')).rejects.toMatchObject({ response: { status: 412 } });
  expect(await answer(getTask(first._id))).toMatchObject({ taskName: 'Ladders', progress: '60%' });
});

test('a receipt can be corrected until its goods have gone out', async () => {
  const { _id: userId } = await signInAs(MEERA);
  const projects = await answer(getActiveProjects(userId));
  const orders = (await Promise.all(projects.map(({ _id }) => answer(getOrders(_id, 'approved'))))).flat();
  const { _id: poId = '', projectId = '', vendorId } = orders.find(({ status, item }) => status === 0 && item?.length) ?? {};
  const [{ itemUid, itemName = '', quantity }] = await answer(getItemsOfOrders([poId]));
  const receive = (receivedQuantity: number) => {
    const paper = { location: 'Studio', challanNumber: 'DC 9', challanFile: 'https://files.example/challan.pdf' };
    const goods = { itemUid, projectId, itemsName: itemName, receivedQuantity, quantity: Number(quantity) };
    return statusOf(saveReceivedItems([{ ...goods, ...paper, poIds: [poId], vendorId: vendorId?._id ?? '' }], 'came'));
  };
  const stock = async () => Number((await answer(getInventoryItems(projectId))).find((one) => one.itemUid === itemUid)?.quantity ?? 0);
  const before = await stock();
  expect([await receive(1), await receive(Number(quantity))]).toEqual([200, 200]);
  const all = await stock();
  expect(all).toBe(before + Number(quantity));
  await answer(saveIssuedItems([{ assignedTo: userId, projectId, itemUid, quantity: all, issuedQuantity: all }], 'went'));
  expect(await receive(1)).toBe(412);
  expect(await stock()).toBe(0);
});

test('who shares an earlier version can correct the approver, until that one has decided', async () => {
  const [ashaId, vikramId] = [(await signInAs(ASHA))._id, (await signInAs(VIKRAM))._id];
  const { _id: me } = await signInAs(MEERA);
  const lists = await Promise.all((await answer(getActiveProjects(me))).map(({ _id }) => answer(getQuotations(_id))));
  const mine = lists.flat().filter((one) => one.initiatorId === me && one.versionName === 'V2' && getQuotationStatus(one) !== 'Approved for Execution');
  const { boqUid } = mine[0];
  const [earlier] = await answer(getVersions(boqUid));
  const share = (userId: string) =>
    statusOf(editQuotation(earlier._id, 'share', { ...earlier, clientId: '', assignToId: userId, approverType: 2, approvers: [] }, 'share'));
  expect([await share(vikramId), await share(ashaId)]).toEqual([200, 200]);
  expect(await answer(getQuotation(boqUid))).toMatchObject([{ _id: earlier._id, assignToId: ashaId }]);

  await signInAs(ASHA);
  await answer(editQuotation(earlier._id, 'decision', { isApprovedByTM: 1 }));
  await signInAs(MEERA);
  expect(await share(vikramId)).toBe(412);
});
