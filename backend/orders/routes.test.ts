/** @services */
import type { PendingApprovals } from '@/domain/dashboard/types';
import { enableTakeAction, poStatusLine } from '@/domain/orders/rules';
import type { PoLogEntry, PurchaseOrderRecord } from '@/domain/orders/types';
import { sampleFile } from '@/platform/documentPicker.fake';
import { s3Upload, uploadedLink } from '@/services/upload';
import { ask, outbox, signIn } from '../testing';

type Person = { _id: string; token: string };
const enter = async (name: string): Promise<Person> => signIn(`${name}@alderfinch.example`);

const load = async ({ token }: Person, id: string): Promise<PurchaseOrderRecord> =>
  (await ask(`/api/vendorAssign/get-specific-po?id=${id}`, { token })).body;
const waiting = async ({ token }: Person) => {
  const { pendingApprovals }: PendingApprovals = (await ask('/api/newdashboard/get-admin-pending-approvals', { token })).body;
  return pendingApprovals.filter(({ featureName }) => featureName === 'Vendor & PO').map(({ _id }) => _id);
};
const latestBell = async ({ token, _id }: Person) =>
  (await ask(`/api/notifications/get-notifications?userId=${_id}&limit=1&skip=1`, { token })).body[0];
const approve = async ({ token }: Person, id: string, poStatus: number) =>
  (await ask(`/api/vendorAssign/approve-PO?id=${id}&type=1`, { token, body: { poStatus } })).status;
const edit = async ({ token }: Person, id: string, body: object) =>
  (await ask(`/api/vendorAssign/edit-po?id=${id}`, { token, body })).status;

test('two approvers decide in turn; out of turn nobody does', async () => {
  const [meera, joseph, asha, vikram] = await Promise.all(['meera', 'joseph', 'asha', 'vikram'].map(enter));
  const people = [meera, joseph, asha, vikram];
  const orders = await Promise.all((await Promise.all([meera, joseph].map(waiting))).flat().map((id) => load(asha, id)));
  const order = orders.find(({ approvers }) => approvers?.length === 2 && !approvers[0].isApproved);
  const [first, second] = (order?.approvers ?? []).map(({ userId }) => people.find(({ _id }) => _id === userId) as Person);
  const id = order?._id ?? '';

  expect(await approve(second, id, 1)).toBe(409);
  // The first approver repeats the request after a lost answer.
  expect([await approve(first, id, 0), await approve(first, id, 0)]).toEqual([200, 200]);
  expect(await load(first, id)).toMatchObject({ poStatus: 0, approvers: [{ isApproved: true }, { isApproved: false }] });
  expect(await edit(first, id, { poStatus: 2 })).toBe(409);
  expect(await waiting(first)).not.toContain(id);
  expect(await waiting(second)).toContain(id);
  expect(await latestBell(second)).toMatchObject({ featureName: 'PO', notification: expect.stringMatching(/asks you to approve/) });

  const log = async (logText: string) =>
    (await ask('/api/vendorAssign/save-po-logs', { token: second.token, body: { poId: id, logText } })).status;
  expect(await log('was Approved')).toBe(409);
  expect(await approve(second, id, 1)).toBe(200);
  expect([await log('was not Approved'), await log('was Approved')]).toEqual([409, 200]);
  const logs: PoLogEntry[] = (await ask(`/api/vendorAssign/get-po-logs?poId=${id}`, { token: second.token })).body;
  expect(logs.filter(({ logText }) => logText === 'was Approved')).toMatchObject([{ assignedTo: second._id }]);
  const approved = await load(second, id);
  expect((await latestBell(await enter('harpreet'))).notification).toMatch(/ approved “PR /);
  expect(approved).toMatchObject({ poStatus: 1, isApproved: true, approvedBy: second._id });
  expect(poStatusLine(approved, second._id, {})).toBe('Approved Internally by You');
  expect(people.some(({ _id }) => enableTakeAction(approved, _id))).toBe(false);
  expect(await edit(second, id, { isDeleted: true })).toBe(409);
});

test('feedback also stands in the log', async () => {
  const asha = await enter('asha');
  const [poId] = await waiting(await enter('meera'));
  const { token, _id: userId } = asha;
  await ask('/api/feedback/save-feedback', { token, body: { poId, text: 'Two boxes are short', userId, vendorId: '' } });
  const feedback = (await ask(`/api/feedback/get-feedbacks?poId=${poId}`, { token })).body;
  expect(feedback).toMatchObject([{ text: 'Two boxes are short', userId }]);
  const logs: object[] = (await ask(`/api/vendorAssign/get-po-logs?poId=${poId}`, { token })).body;
  expect(logs.at(-1)).toMatchObject({ logText: 'Feedback was added by~Two boxes are short', assignedTo: userId });
});

test('the mail to a vendor leads to a stored document, and nowhere else', async () => {
  const { token } = await enter('asha');
  const send = async (html = '') =>
    (await ask('/api/e-service/send-email', { token, body: { subject: '', email: 'tiles@vendors.example', html } })).status;
  const store = async (type: string) => uploadedLink(await s3Upload.put(sampleFile('1-File.pdf', type))) ?? '';
  const link = await store('application/pdf');
  expect(await send('https://elsewhere.example/a.pdf')).toBe(400);
  expect(await send(link.replace('1-File', '2-File'))).toBe(400);
  expect(await send(await store('text/html'))).toBe(400);
  expect(await send(link)).toBe(200);
  expect(outbox().at(-1)).toMatchObject({ to: ['tiles@vendors.example'], html: expect.stringContaining(`href="${link.replace('127.0.0.1', 'localhost')}"`) });
});

test('who may not see prices gets none from the services', async () => {
  const [arjun, latha] = await Promise.all(['arjun', 'latha'].map(enter));
  const [poId] = await waiting(await enter('harpreet'));
  const amounts = /"(boqRate|vendor_rate|grandTotal|po_amount|subTotal|amount|labour|additionalCost)":/;
  expect(JSON.stringify(await load(latha, poId))).toMatch(amounts);
  const seen = await load(arjun, poId);
  expect(seen.item?.length).toBeGreaterThan(0);
  expect(JSON.stringify(seen)).not.toMatch(amounts);
});
