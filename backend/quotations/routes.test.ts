/** @services */
import { getNotifications } from '@/domain/notifications/requests';
import { editUserDetails } from '@/domain/people/requests';
import { getActiveProjects, getProjectClient } from '@/domain/projects/requests';
import {
  addBoqComment,
  addItemComment,
  editQuotation,
  getBoqComments,
  getCardComments,
  getItemComments,
  getQuotation,
  getQuotationLogs,
  getQuotations,
  getVersions,
  saveWorkOrder,
} from '@/domain/quotations/requests';
import { getQuotationStatus, getQuotationStatusMessage } from '@/domain/quotations/status';
import { calculateTotal2, itemsOf, withItemValue } from '@/domain/quotations/totals';
import type { QuoData, WorkOrderRecord } from '@/domain/quotations/types';
import { getTasksOfProjects } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { url } from '@/services/url';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import { ask, giveRights } from '../testing';

const [ASHA, VIKRAM, MEERA, KABIR] = ['asha', 'vikram', 'meera', 'kabir'].map((name) => `${name}@alderfinch.example`);

const load = async ({ boqUid }: QuoData) => (await answer(getQuotation(boqUid)))[0];
const workOrdersOf = ({ projectId }: QuoData) =>
  answer(getReq<WorkOrderRecord[]>(url(constants.QUOTATION_BASE, '/api/main-quotation/get-wo-by-projectId', { projectId })));
const idOf = async (email: string) => (await signInAs(email))._id;

/** Signs in as Meera, and returns the quotations with this status that she has made. */
async function myQuotations(status: string): Promise<QuoData[]> {
  const { _id } = await signInAs(MEERA);
  const projects = await answer(getActiveProjects(_id));
  const lists = await Promise.all(projects.map((project) => answer(getQuotations(project._id))));
  const mine = lists.flat().filter((one) => one.initiatorId === _id && getQuotationStatus(one) === status);
  return Promise.all(mine.map(load));
}

/** Returns the status of the signed-in user's tasks to decide on this quotation. */
async function asked({ _id }: QuoData) {
  const tasks: (TaskRecord & { quotationId?: string })[] = (await answer(getTasksOfProjects(0))).flatMap(({ tasksArray }) => tasksArray);
  return tasks.filter(({ quotationId }) => quotationId === _id).map(({ status }) => status);
}

test('a corrected quotation is approved by two colleagues in turn, and becomes one work order', async () => {
  const [ashaId, vikramId] = [await idOf(ASHA), await idOf(VIKRAM)];
  const [before] = await myQuotations('Draft');
  const [first] = itemsOf(before.categories);
  const { _id: _own, ...corrected } = withItemValue(before, first._uid, 'price', '123.45');
  const request = {
    ...corrected,
    approverId: '',
    assignToId: ashaId,
    approvers: [ashaId, vikramId].map((userId) => ({ userId, isApproved: false })),
    approverType: 1,
    watchers: [],
    isLocked: true,
  };
  const share = (changes = {}) => answer(editQuotation(before._id, 'share', { ...request, ...changes }, 'form'));
  // The answer to the first one got lost, and Meera corrects it.
  await share({ isLocked: false });
  await share();
  const shared = await load(before);
  expect(shared).toMatchObject({ _id: before._id, netTotal: corrected.netTotal, total: corrected.total, isDraft: false });
  expect(getQuotationStatus(shared)).toBe('Approval pending');

  await signInAs(VIKRAM);
  expect(await statusOf(editQuotation(before._id, 'decision', { isApprovedByTM: 1 }))).toBe(409);
  expect(await asked(before)).toEqual([]);

  await signInAs(ASHA);
  expect(await asked(before)).toEqual([0]);
  const approve = (seen: QuoData, isApprovedByTM = 1) =>
    editQuotation(before._id, 'decision', { ...seen, isApprovedByTM, approverId: ashaId });
  // Asha hasn't seen the corrected price.
  expect(await statusOf(approve(before))).toBe(409);
  // Asha can't skip the second approver. She repeats her request after a lost answer.
  for (const verdict of [3, 3, 1]) expect(await answer(approve(shared, verdict))).toMatchObject({ isApprovedByTM: 0 });
  expect(await asked(before)).toEqual([2]);
  // Meera shares again after a lost answer: this must not withdraw Asha's approval.
  await signInAs(MEERA);
  await share();
  expect(await load(before)).toMatchObject({ netTotal: corrected.netTotal, isApprovedByTM: 0, assignToId: vikramId });

  await signInAs(VIKRAM);
  expect(await asked(before)).toEqual([0]);
  expect((await answer(getNotifications(1)))[0]).toMatchObject({ featureName: 'Quotation', projectId: before.projectId, receiverId: vikramId });
  const order = {
    projectId: before.projectId,
    quotationId: before._id,
    boqUid: before.boqUid,
    categories: before.categories ?? [],
    isDraft: false,
    workOrderValue: '1.00',
  };
  expect(await statusOf(saveWorkOrder(order, 'too early'))).toBe(409);
  const earlier = await workOrdersOf(before);
  await answer(editQuotation(before._id, 'decision', { isApprovedByTM: 3, approverId: vikramId }));
  expect(await workOrdersOf(before)).toHaveLength(earlier.length + 1);
  for (const saveId of ['form', 'form', 'another form']) await answer(saveWorkOrder(order, saveId));
  await answer(editQuotation(before._id, 'execution', { isApprovedByTM: 3, approverId: vikramId }));

  await signInAs(MEERA);
  expect((await answer(getNotifications(1)))[0].notification).toMatch(/^Vikram Rao approved for execution “/);
  const made = (await workOrdersOf(before)).slice(earlier.length);
  expect(made).toMatchObject([{ quotationId: before._id, workOrderValue: calculateTotal2(corrected.categories) }]);
  const done = await load(before);
  expect(getQuotationStatus(done)).toBe('Approved for Execution');
  expect(done).toMatchObject({ approvers: [], approverId: vikramId });
  expect(itemsOf(done.categories).every(({ isAddedForWO }) => isAddedForWO)).toBe(true);
  expect((await answer(getQuotationLogs(before.boqUid))).map(getQuotationStatus)).toEqual([
    'Draft',
    'Approval pending',
    'Approval pending',
    'Approved for Execution',
  ]);
});

test('only who made a quotation shares it, with the project’s client or with colleagues', async () => {
  const [quotation] = await myQuotations('Approved internally');
  const toClient = (clientId: string) => editQuotation(quotation._id, 'share', { ...quotation, assignToId: '', clientId });
  expect(await statusOf(toClient(quotation.initiatorId))).toBe(400);
  const { clientId } = await answer(getProjectClient(quotation.projectId));
  await answer(toClient(clientId));
  expect(getQuotationStatus(await load(quotation))).toBe('Sent to client');
  // A copy from before that may have old prices.
  expect(await statusOf(toClient(clientId))).toBe(409);
  await signInAs(KABIR);
  expect(await statusOf(editQuotation(quotation._id, 'share', quotation))).toBe(403);
});

test('a colleague discusses a quotation with its author, and turns it down: it says so, and nobody is asked any more', async () => {
  const vikramId = await idOf(VIKRAM);
  const [quotation] = await myQuotations('Approved internally');
  const { boqUid, initiatorId } = quotation;
  const latestNotice = async () => (await answer(getNotifications(1)))[0].notification;
  await answer(editQuotation(quotation._id, 'share', { ...quotation, approverId: '', assignToId: vikramId, approverType: 2, approvers: [] }));
  await signInAs(VIKRAM);
  expect(await asked(quotation)).toEqual([0]);
  await answer(addBoqComment({ boqUid, comment: 'The wardrobe is too cheap', userId: vikramId }));
  await signInAs(MEERA);
  expect(await latestNotice()).toMatch(/^Vikram Rao on “.*”: The wardrobe is too cheap$/);
  await answer(addBoqComment({ boqUid, comment: 'By how much?', userId: initiatorId }));
  await signInAs(VIKRAM);
  expect(await latestNotice()).toMatch(/^Meera Nair on “.*”: By how much\?$/);
  await answer(editQuotation(quotation._id, 'decision', { isApprovedByTM: 2, approverId: vikramId }));
  expect(await asked(quotation)).toEqual([]);
  expect(await getQuotationStatusMessage(await load(quotation), vikramId, async () => '-')).toBe('Not Approved by You');
  await signInAs(MEERA);
  await answer(addBoqComment({ boqUid, comment: 'By 20,000?', userId: initiatorId }));
  await signInAs(VIKRAM);
  expect(await latestNotice()).toMatch(/By 20,000\?$/);
  // Vikram may not read quotations any more.
  giveRights(vikramId, 'quotation');
  await signInAs(MEERA);
  await answer(addBoqComment({ boqUid, comment: 'Or by 10,000?', userId: initiatorId }));
  await signInAs(VIKRAM);
  expect(await latestNotice()).toMatch(/By 20,000\?$/);
  giveRights(vikramId, 'quotation', 'view', 'approval');
});

test('who made a quotation decides in place of the colleagues: the first can’t skip the second then, and no task says that they approved', async () => {
  const [vikramId, ashaId] = [await idOf(VIKRAM), await idOf(ASHA)];
  const [quotation] = await myQuotations('Approved internally');
  const approvers = [vikramId, ashaId].map((userId) => ({ userId, isApproved: false }));
  const decideOn = (isApprovedByTM: number) => editQuotation(quotation._id, 'decision', { isApprovedByTM });
  const share = async () =>
    answer(editQuotation(quotation._id, 'share', { ...(await load(quotation)), assignToId: vikramId, approverType: 1, approvers }));
  await share();
  await answer(decideOn(2));
  await signInAs(VIKRAM);
  expect(await statusOf(decideOn(3))).toBe(409);

  await signInAs(MEERA);
  await share();
  await answer(decideOn(1));
  await signInAs(VIKRAM);
  expect(await asked(quotation)).toEqual([]);
});

test('who made a draft decides on it without asking anybody', async () => {
  const [draft] = await myQuotations('Draft');
  await answer(editQuotation(draft._id, 'decision', { ...draft, isApprovedByTM: 1 }));
  expect(getQuotationStatus(await load(draft))).toBe('Approved internally');
});

test('an earlier version that is approved after all becomes the current one, until one is carried out', async () => {
  const versions = async ({ boqUid }: QuoData) => (await answer(getVersions(boqUid))).map(({ versionName }) => versionName);
  const decideOn = ({ _id }: QuoData, isApprovedByTM: number) => editQuotation(_id, 'decision', { isApprovedByTM });
  const [quotation] = (await myQuotations('Approval pending')).filter(({ versionName }) => versionName === 'V2');
  const [earlier] = await answer(getVersions(quotation.boqUid));
  await answer(decideOn(earlier, 2));
  expect(await versions(quotation)).toEqual(['V1']);
  await answer(decideOn(earlier, 1));
  expect(await load(quotation)).toMatchObject({ _id: earlier._id, isApprovedByTM: 1 });
  expect(await versions(quotation)).toEqual(['V2']);

  // The client had the earlier version until the later one replaced it. Approved again, it comes back, but not to the client.
  const { clientId } = await answer(getProjectClient(quotation.projectId));
  await answer(editQuotation(earlier._id, 'share', { ...earlier, assignToId: '', clientId }));
  await answer(decideOn(earlier, 1));
  await answer(editQuotation(quotation._id, 'share', { ...quotation, assignToId: '' }));
  await answer(decideOn(earlier, 1));
  expect(await load(quotation)).toMatchObject({ _id: earlier._id, isApprovedByTM: 1, clientId: '' });

  await answer(decideOn(quotation, 3));
  expect(await statusOf(decideOn(earlier, 3))).toBe(409);
  expect(await load(quotation)).toMatchObject({ _id: quotation._id });
});

test('a comment is read by both screens', async () => {
  const { _id: userId } = await signInAs(MEERA);
  const [{ boqUid }] = await myQuotations('Approved internally');
  await answer(addBoqComment({ boqUid, comment: 'Without the island?', userId }));
  expect((await answer(getBoqComments(boqUid))).at(-1)).toMatchObject({ userId, comment: 'Without the island?' });
  expect(await answer(getCardComments(boqUid))).toEqual(await answer(getBoqComments(boqUid)));
});

test('a comment on an item belongs to one of the project, and to its author, whatever name they had then', async () => {
  const { _id: user_id, fullName: name = '' } = await signInAs(MEERA);
  const [{ categories, projectId }] = await myQuotations('Approved internally');
  const [{ _uid }] = itemsOf(categories);
  const comment = { name, projectId, text: 'In oak?', type: 1, user_id, _uid } as const;
  await answer(editUserDetails(user_id, { fullName: 'Kabir Sethi' }));
  await answer(addItemComment(comment));
  await answer(editUserDetails(user_id, { fullName: name }));
  expect(await answer(getItemComments(_uid))).toMatchObject([{ name, text: 'In oak?' }]);
  expect(await statusOf(addItemComment({ ...comment, _uid: 'another' }))).toBe(404);
});

test('a quotation comes as a PDF, for staff who sign in', async () => {
  const { accessToken: token } = await signInAs(MEERA);
  const [{ _id, projectId }] = await myQuotations('Approved internally');
  const path = `/api/main-quotation/convert-boq-pdf?id=${_id}`;
  const { status, body } = await ask(path, { token });
  expect([status, body.slice(0, 5)]).toEqual([200, '%PDF-']);
  expect((await ask(path)).status).toBe(401);
  expect((await ask(path.replace(_id, projectId), { token })).status).toBe(404);
});
