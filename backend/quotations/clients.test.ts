/** @services */
import type { ClientUpdate } from '@/domain/portal/types';
import { getQuotationStatus, getQuotationStatusMessage } from '@/domain/quotations/status';
import { amountsOf, itemsOf, mapItems } from '@/domain/quotations/totals';
import type { ListedComment, QuoData, QuotationLog, WorkOrderRecord } from '@/domain/quotations/types';
import { ask, projectsOfClient, signIn } from '../testing';
import { dateOf } from './pdf';
import type { StoredQuotation } from './quotations';

type Person = Awaited<ReturnType<typeof signIn>>;

const as = async <Body>({ token }: Person, name: string, body?: unknown, seen?: string): Promise<Body> => {
  const answer = await ask(`/api/main-quotation/${name}`, { token, body, seen });
  return (answer.status === 200 ? answer.body : answer.status) as Body;
};

/** Returns the texts of somebody's notifications, the latest first. */
const bells = async ({ _id, token }: Person): Promise<string[]> =>
  (await ask(`/api/notifications/get-notifications?userId=${_id}&limit=200&skip=1`, { token })).body.map(
    (one: { notification: string }) => one.notification,
  );

const feed = async ({ _id, token }: Person): Promise<ClientUpdate[]> =>
  (await ask(`/api/notifications/client-side-notifications?clientId=${_id}`, { token })).body;

/** Finds the partly approved quotation of the sample firm's client, and its author. */
async function setting() {
  const [rohan, meera, joseph] = await Promise.all(
    ['rohan@clients', 'meera@alderfinch', 'joseph@alderfinch'].map((name) => signIn(`${name}.example`)),
  );
  const [project] = await projectsOfClient(rohan);
  const list = () => as<QuoData[]>(rohan, `get-all-boq-projectId?projectId=${project._id}`);
  const { boqUid } = (await list()).find(({ isApproved }) => isApproved !== 2)!;
  const load = async (person: Person) => (await as<QuoData[]>(person, `get-boq-by-boqUid?boqUid=${boqUid}`))[0];
  const maker = (await load(meera)).initiatorId === meera._id ? meera : joseph;
  const edit = async (type: number, changes: object) => {
    const record = await load(maker);
    return as<QuoData>(maker, `edit-boq-items?boqId=${record._id}&type=${type}`, { ...record, ...changes });
  };
  const comments = async () => (await as<ListedComment[]>(rohan, `get-boq-comments?boqUid=${boqUid}`)).map(({ comment }) => comment);
  const comment = (person: Person, text: string) => as(person, 'add-boq-comment', { boqUid, comment: text, userId: person._id });
  return { rohan, maker, boqUid, list, load, edit, comments, comment };
}

test('a client approves the prices that they saw, and no others; the firm hears of it once', async () => {
  const { rohan, maker, load, edit, comment } = await setting();
  const read = async () => itemsOf((await load(rohan)).categories);
  const items = await read();
  const [approved, open] = [items.find((one) => one.isApproved)!, items.find((one) => !one.isApproved)!];
  const { _id: quotationId } = await load(rohan);
  const approve = (itemUid: string, seen?: string) => as(rohan, 'set-approve-status', [{ quotationId, itemUid }], seen);
  const check = async (itemUid: string) =>
    (await as<{ isApproved: boolean }>(rohan, `check-approval?_id=${quotationId}&itemId=${itemUid}`)).isApproved;

  const dateOnPdf = async () => dateOf((await load(maker)) as StoredQuotation);

  // The sample firm's quotations don't say when they were shared, as those from older services.
  const firstOffer = await dateOnPdf();
  await approve(open._uid, amountsOf(open));
  expect(await dateOnPdf()).toBe(firstOffer);

  const dearer = (await load(rohan)).categories;
  const changed = [approved._uid, open._uid];
  const categories = mapItems(dearer, (one) => (changed.includes(one._uid) ? { ...one, price: Number(one.price) + 1 } : one));
  await edit(1, { categories });
  expect((await feed(rohan))[0].notification).toMatch(/ sent you new prices for “/);
  expect([await check(approved._uid), await approve(open._uid, amountsOf(open)), await check(open._uid)]).toEqual([false, 409, false]);
  // Items whose amounts stayed the same are still approved.
  const others = (list: typeof items) => list.filter(({ _uid }) => !changed.includes(_uid)).map((one) => Boolean(one.isApproved));
  expect(others(await read())).toEqual(others(items));

  const [opened, offered] = [await load(maker), await dateOnPdf()];
  for (const one of await read()) await approve(one._uid, amountsOf(one));
  expect(await dateOnPdf()).toBe(offered);
  expect((await read()).every((one) => one.isApproved)).toBe(true);
  expect(await load(rohan)).toMatchObject({ isApproved: 1 });
  const isTold = (bell: string) => bell.startsWith('Rohan Iyer approved items of “');
  expect((await bells(maker)).filter(isTold)).toHaveLength(1);

  // The author has edited the prices meanwhile. The client approves the item again, and the author then still has only one notice
  // of this, at the top of the list.
  const { updatedTime } = opened;
  await edit(1, { updatedTime, categories: mapItems(opened.categories, (one) => ({ ...one, price: Number(one.price) + 1 })) });
  expect((await dateOnPdf()) > offered).toBe(true);
  await comment(rohan, 'Why?');
  await approve(open._uid, amountsOf((await read()).find(({ _uid }) => _uid === open._uid)!));
  const told = await bells(maker);
  expect([isTold(told[0]), told.filter(isTold)]).toEqual([true, [told[0]]]);
});

test('a client’s comment counts once, and stays when they send another text or comment on another item in its place', async () => {
  const { rohan, maker, boqUid, load, comments } = await setting();
  const send = (name: string, body: object) => ask(`/api/main-quotation/${name}`, { token: rohan.token, saveId: 'said', body });
  for (const comment of ['The dearer stone', 'The dearer stone', 'The cheaper stone']) {
    await send('add-boq-comment', { boqUid, comment, userId: rohan._id });
  }
  expect((await comments()).filter((text) => text?.endsWith('stone'))).toEqual(['The dearer stone', 'The cheaper stone']);

  const { projectId, categories } = await load(rohan);
  const items = itemsOf(categories).slice(0, 2);
  for (const { _uid } of items) await send(`comment-items?itemId=${_uid}`, { projectId, text: 'In oak', user_id: rohan._id });
  const threads = await Promise.all(items.map(({ _uid }) => as<ListedComment[]>(rohan, `get-comments?itemId=${_uid}`)));
  expect(threads.map((said) => said.at(-1)?.text)).toEqual(['In oak', 'In oak']);
  expect((await bells(maker)).slice(0, 2)).toEqual([
    'Rohan Iyer on “Living / Media unit”: In oak',
    'Rohan Iyer on “Living / Sofa, three seats”: In oak',
  ]);
});

test('a client and the firm hear of each other, but the client reads no word that was said while the quotation was elsewhere', async () => {
  const { rohan, maker, boqUid, list, edit, comments, comment } = await setting();
  const updates = async () => (await feed(rohan)).length;
  const [heard, said] = [await updates(), await comments()];
  await comment(maker, 'For both of us');
  expect(await updates()).toBe(heard + 1);
  const { _id } = (await feed(rohan)).find(({ readedBy }) => readedBy?.length === 0)!;
  await ask('/api/notifications/add-readedBy', { token: rohan.token, body: { ids: [_id], userId: rohan._id } });
  expect((await feed(rohan)).find((one) => one._id === _id)?.readedBy).toEqual([rohan._id]);
  await edit(1, { clientId: '' });
  expect((await list()).map((one) => one.boqUid)).not.toContain(boqUid);
  await comment(maker, 'We could go down by 5 %');
  expect(await comment(rohan, 'Where is it?')).toBe(404);
  expect(await updates()).toBe(heard + 1);

  await edit(1, { clientId: rohan._id });
  expect(await updates()).toBe(heard + 2);
  expect((await feed(rohan))[0].notification).toMatch(/ sent you the quotation “.*” again$/);
  await comment(rohan, 'Thank you');
  expect((await bells(maker))[0]).toMatch(/^Rohan Iyer on “.*”: Thank you$/);
  expect(await comments()).toEqual([...said, 'For both of us', 'Thank you']);
});

test('a client keeps a quotation that the firm approves and carries out, with their own approvals only, and finds its work order', async () => {
  const { rohan, maker, boqUid, load, edit } = await setting();
  const approvals = async () => itemsOf((await load(rohan)).categories).map((item) => item.isApproved);
  await edit(2, { isApprovedByTM: 1 });
  const { _id: quotationId, categories } = await load(rohan);
  const open = itemsOf(categories).find((item) => !item.isApproved)!;
  await as(rohan, 'set-approve-status', [{ quotationId, itemUid: open._uid }], amountsOf(open));
  expect(await getQuotationStatusMessage(await load(maker), maker._id, async () => '-')).toBe('Approved Internally by You \n (Sent to Client)');
  const logged = await as<QuotationLog[]>(maker, `get-quotation-logs?boqUid=${boqUid}`);
  expect(logged.slice(-2).map(getQuotationStatus)).toEqual(['Approved internally', 'Part Approved']);
  const own = await approvals();
  expect(own.filter(Boolean)).toHaveLength(itemsOf(categories).filter((item) => item.isApproved).length + 1);
  // The author takes the quotation back before it is carried out.
  await edit(1, { clientId: '' });
  await edit(2, { isApprovedByTM: 3 });
  await edit(0, {});
  expect(await approvals()).toEqual(own);
  const quotation = await load(rohan);
  expect(quotation).toMatchObject({ isApproved: 2, clientId: rohan._id });
  expect(Object.keys(quotation)).not.toEqual(expect.arrayContaining(['watchers']));
  const orders = await as<WorkOrderRecord[]>(rohan, `get-wo-by-projectId?projectId=${quotation.projectId}`);
  expect(orders.map((order) => order.boqUid)).toContain(boqUid);
  const told = (await feed(rohan)).map(({ notification }) => notification);
  expect(told.filter((text) => text.startsWith('Joseph Mathew approved for execution “'))).toHaveLength(1);
});
