/** @services */
import type { MomComment, MomRecord } from '@/domain/minutes/types';
import { ask, projectsOfClient, signIn } from '../testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const at = (name: string, query: Record<string, string> = {}) => `/api/mom2/${name}?${new URLSearchParams(query)}`;
const enter = (name: string) => signIn(`${name}.example`);

async function setting() {
  const [meera, kabir, rohan, priya] = await Promise.all(
    ['meera@alderfinch', 'kabir@alderfinch', 'rohan@clients', 'priya@clients'].map(enter),
  );
  const [{ _id: projectId }] = await projectsOfClient(rohan);
  const list = async ({ token }: Person, isDraft = '0'): Promise<MomRecord[]> =>
    (await ask(at('get-mom', { projectId, isDraft }), { token })).body;
  const write = (by: Person, more: object = {}, saveId?: string) =>
    ask(at('create-mom'), {
      token: by.token,
      saveId,
      body: {
        userId: by._id, projectId, date: String(new Date()), template: 'Minutes', title: 'New one', location: 'Site', points: '<p>Hi</p>',
        shareWith: [], attachments: [], agenda: {}, isDraft: false, ...more,
      },
    });
  const own = async (by: Person, isDraft?: string) => (await list(by, isDraft)).filter(({ title }) => title === 'New one');
  return { meera, kabir, rohan, priya, projectId, list, write, own };
}

test('drafts are their author’s, published minutes the team’s, and a client’s once they are shared', async () => {
  const { meera, kabir, rohan, priya, projectId, write, own } = await setting();
  await write(meera, { isDraft: true, shareWith: [rohan.email] });
  const [draft] = await own(meera, '1');
  expect([await own(kabir, '1'), await own(kabir), await own(rohan, '1'), await own(rohan)]).toEqual([[], [], [], []]);
  const edit = (by: Person, more: object) =>
    ask(at('edit-mom', { id: draft._id }), { token: by.token, body: { ...draft, userId: by._id, ...more } });
  expect((await edit(kabir, { isDraft: false })).status).toBe(404);

  expect((await edit(meera, { isDraft: false, shareWith: [] })).status).toBe(200);
  expect((await edit(kabir, {})).status).toBe(403);
  expect([await own(meera, '1'), await own(rohan)]).toEqual([[], []]);
  expect(await own(kabir)).toMatchObject([{ _id: draft._id, new: true }]);
  expect((await ask(at('get-specific-mom', { id: draft._id }), { token: rohan.token })).status).toBe(404);

  // Meera's other phone still has the draft open, and saves it.
  expect((await edit(meera, { isDraft: true })).status).toBe(409);
  await edit(meera, { isDraft: false, updatedAt: undefined, shareWith: [rohan.email.toUpperCase()] });
  expect(await own(rohan)).toHaveLength(1);
  expect((await ask(at('get-mom', { projectId, isDraft: '0' }), { token: priya.token })).status).toBe(404);
});

test('minutes are new until they are opened, and what is said later is unread', async () => {
  const { meera, kabir, list, write, own } = await setting();
  const { body: { _id: id } } = await write(meera);
  const open = ({ token }: Person) => ask(at('read-mom-comments', { momId: id }), { token, method: 'POST' });
  const say = (by: Person, text: string) =>
    ask(at('send-comment', { id }), { token: by.token, body: { userId: by._id, text, projectId: 'x', dateTime: new Date() } });
  const unread = async ({ token }: Person) =>
    (await ask(at('get-unread-mom-comments', { momId: id }), { token })).body.unreadMomCommentsCount;
  const isNew = async (by: Person) => (await list(by)).find(({ _id }) => _id === id)?.new;

  expect([await isNew(kabir), await isNew(meera)]).toEqual([true, false]);
  await say(meera, 'First');
  expect(await unread(kabir)).toBe(1);
  await open(kabir);
  expect([await isNew(kabir), await unread(kabir)]).toEqual([false, 0]);
  await new Promise((resolve) => setTimeout(resolve, 5));
  await say(kabir, 'Second');
  await say(meera, 'Third');
  expect(await unread(kabir)).toBe(1);

  const { comments } = (await ask(at('get-specific-mom', { id }), { token: meera.token })).body as { comments: MomComment[] };
  expect(comments.map(({ text, name }) => [text, name])).toEqual([['First', 'Meera Nair'], ['Second', 'Kabir Sethi'], ['Third', 'Meera Nair']]);
  expect((await own(meera)).find(({ _id }) => _id === id)?.commentsCount).toBe(3);
  expect((await say({ ...kabir, _id: meera._id }, 'In her name')).status).toBe(403);
});

test('what the client says to minutes is told to their author and to whom else of the staff they went', async () => {
  const { meera, kabir, rohan, write } = await setting();
  const { body: { _id: id } } = await write(meera, { shareWith: [rohan.email, kabir.email] });
  const body = { userId: rohan._id, text: 'An hour later?', projectId: 'x', dateTime: new Date() };
  expect((await ask(at('send-comment', { id }), { token: rohan.token, body })).status).toBe(200);
  const latest = async ({ _id, token }: Person) =>
    (await ask(`/api/notifications/get-notifications?userId=${_id}&limit=1&skip=1`, { token })).body[0].notification;
  const told = 'Rohan Iyer on “New one”: An hour later?';
  expect([await latest(meera), await latest(kabir)]).toEqual([told, told]);
});

test('a save whose answer was lost counts once', async () => {
  const { meera, write, own } = await setting();
  const before = (await own(meera)).length;
  await write(meera, {}, 'one form');
  await write(meera, {}, 'one form');
  expect(await own(meera)).toHaveLength(before + 1);
});

test('chosen materials keep what was said on them, and fill the library once each', async () => {
  const { meera, kabir, list, write } = await setting();
  const item = { boqItem: 'Sink', materialType: 'Granite', materialCode: 'G1', company: 'Stonefield', sectionName: 'Kitchen' };
  const { body: { _id: id } } = await write(meera, { template: 'Material', title: 'Sinks', items: [item, { ...item, boqItem: 'Top' }] });
  const find = async () => (await list(meera)).find(({ _id }) => _id === id)!;
  const mom = await find();
  const [first, second] = mom.items;
  const say = (itemsId: string) => ask(at('send-items-comments'), { token: kabir.token, body: { userId: kabir._id, text: 'Ok', itemsId, momId: id } });
  expect([(await say(first._id)).status, (await say('another')).status]).toEqual([200, 404]);

  // Save the items in reverse order, with a new one whose id the services don't know.
  await ask(at('edit-mom', { id }), { token: meera.token, body: { ...mom, items: [second, first, { ...item, _id: 'elsewhere' }] } });
  const { items } = await find();
  expect(items.map(({ _id }) => _id)).toEqual([second._id, first._id, expect.not.stringMatching('elsewhere')]);
  const comments = async (itemId: string) => (await ask(at('get-items-comments', { itemId }), { token: meera.token })).body.length;
  expect([await comments(first._id), await comments(second._id)]).toEqual([1, 0]);

  const library = (await ask(at('get-mom-dashboard', { type: '1' }), { token: kabir.token })).body;
  expect(library[0].items).toEqual([{ materialType: 'Granite', materialCode: 'G1', company: 'Stonefield', companyBrand: 'Stonefield', image: '' }]);
  expect(JSON.stringify(library).split('"G1"')).toHaveLength(2);
});
