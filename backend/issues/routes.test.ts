/** @services */
import type { TaskRecord } from '../../src/domain/tasks/types';
import { ask, completeTask, signIn } from '../testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const soon = new Date().toISOString();
const link = 'https://files.example/a.jpg';
const point = { link, description: 'Gap', isResolved: false, resolvedLink: '', resolvedDescription: '' };

async function firm() {
  const me = await signIn('arjun@alderfinch.example');
  const kabir = await signIn('kabir@alderfinch.example');
  const { body: projects } = await ask(`/api/projects/get-active-projects?userId=${me._id}`, { token: me.token });
  return { me, kabir, projectId: projects[0]._id as string };
}

const list = (projectId: string, { _id }: Person, assignedTo: string) => ({
  projectId,
  userId: _id,
  assignedBy: _id,
  assignedTo,
  taskName: 'Flat 7',
  endDate: soon,
  priority: 0,
  images: [point],
});

const question = (projectId: string, { _id: userId }: Person, assignee: string) => ({
  projectId,
  userId,
  subject: 'Lintel',
  details: 'Boxed in?',
  assignee,
  dueDate: soon,
  natureOfInfo: 1,
  isCostImpact: false,
  isTimeImpact: false,
  notifyTo: [],
  rfiAttachments: [],
});

test('whoever is of another firm reaches none of it, and nobody writes in another name', async () => {
  const { me, kabir, projectId } = await firm();
  const issue = list(projectId, me, kabir._id);
  const { body: stored } = await ask('/api/timelines2/create-issues?type=2', { token: me.token, body: issue });
  const rfi = question(projectId, me, kabir._id);
  const observation = { ...issue, priority: 1, images: [{ link, description: '' }] };
  const resolved = { images: [], progress: '0.00', status: 0 };
  const tries: [string, (who: Person) => object | undefined][] = [
    ['/api/timelines2/create-issues?type=2', ({ _id }) => ({ ...issue, userId: _id, assignedBy: _id })],
    [`/api/timelines2/edit-snag-items?snagId=${stored._id}&userId=x`, () => resolved],
    ['/api/rfi/create-rfi', ({ _id }) => [{ ...rfi, userId: _id }]],
    [`/api/rfi/edit-rfi?rfiId=${stored._id}`, () => ({ status: 2 })],
    ['/api/timelines2/save-observation', ({ _id }) => ({ ...observation, userId: _id, assignedBy: _id })],
    [`/api/timelines2/get-observations?projectId=${projectId}&type=1`, () => undefined],
  ];
  const tara = await signIn('tara@boseinteriors.example');
  for (const [path, body] of tries) {
    expect([path, (await ask(path, { token: tara.token, body: body(tara) })).status]).toEqual([path, 404]);
  }
  for (const [path, body] of [
    ['/api/timelines2/create-issues?type=2', issue],
    ['/api/rfi/create-rfi', [rfi]],
    ['/api/timelines2/save-observation', observation],
  ] as const) {
    expect([path, (await ask(path, { token: kabir.token, body })).status]).toEqual([path, 403]);
  }
});

test('a list that is corrected after a lost answer takes the place of the first', async () => {
  const { me, kabir, projectId } = await firm();
  const body = { ...list(projectId, me, kabir._id), taskName: 'Flat 8' };
  for (const type of [2, 3, 3]) {
    await ask(`/api/timelines2/create-issues?type=${type}`, { token: me.token, body, saveId: 'form' });
  }
  const { body: tasks } = await ask(`/api/timelines2/get-tasks-by-projectId?projectId=${projectId}&flag=1`, { token: me.token });
  const raised = (tasks as TaskRecord[]).filter(({ taskName }) => taskName === body.taskName);
  expect(raised.map(({ taskType }) => taskType)).toEqual(['QA/QC']);
});

test('two people resolve one list, and lose nothing of each other', async () => {
  const { me, kabir, projectId } = await firm();
  const points = Array.from({ length: 300 }, (_, at) => ({ ...point, description: `Gap ${at}` }));
  const body = { ...list(projectId, me, kabir._id), images: points };
  const { body: raised } = await ask('/api/timelines2/create-issues?type=2', { token: me.token, body });
  const load = async () =>
    (await ask(`/api/timelines2/get-all-type-tasks-by-id?id=${raised._id}`, { token: me.token })).body as TaskRecord;
  const { images: opened = [] } = await load();
  const resolve = (which: (at: number) => boolean, { token }: Person, resolvedDescription: string) =>
    ask(`/api/timelines2/edit-snag-items?snagId=${raised._id}&userId=x`, {
      token,
      body: { images: opened.map((one, at) => (which(at) ? { ...one, isResolved: true, resolvedDescription } : one)) },
    });
  const results = async () => (await load()).images?.slice(0, 3).map(({ resolvedDescription }) => resolvedDescription);

  await resolve((at) => at === 0, kabir, 'Filled');
  await resolve((at) => at > 1, me, 'Closed');
  expect(await results()).toEqual(['Filled', '', 'Closed']);
  expect(await load()).toMatchObject({ status: 1, progress: '99%' });
  await resolve((at) => at < 2, me, 'Done');
  expect(await results()).toEqual(['Filled\nDone', 'Done', 'Closed']);
  expect(await load()).toMatchObject({ status: 2, progress: '100%' });

  // After a lost answer the user adds a word and a photo to a point that is already stored as resolved.
  const { images: stored = [] } = await load();
  const photo = 'https://files.example/after.jpg';
  const answer = await ask(`/api/timelines2/edit-snag-items?snagId=${raised._id}&userId=x`, {
    token: me.token,
    body: { images: [{ ...stored[1], resolvedLink: photo, resolvedDescription: 'Done twice' }] },
  });
  expect(answer.body).toMatchObject({ status: 2, images: stored.map((one, at) => (at === 1 ? { resolvedLink: photo } : { _id: one._id })) });
  expect(await results()).toEqual(['Filled\nDone', 'Done twice', 'Closed']);
});

test('a question is answered, and an observation dealt with, by whom it was given to', async () => {
  const { me, kabir, projectId } = await firm();
  const meera = await signIn('meera@alderfinch.example');
  await ask('/api/rfi/create-rfi', { token: me.token, body: [question(projectId, me, kabir._id)] });
  const { body: tasks } = await ask(`/api/timelines2/get-tasks-by-projectId?projectId=${projectId}&flag=1`, { token: me.token });
  const rfiId = (tasks as TaskRecord[]).find(({ taskName }) => taskName === 'Lintel')!._id;
  const reply = ({ _id, token }: Person, text: string) =>
    ask('/api/rfi/edit-rfi?flag=1', { token, body: [{ text, userId: _id, replyDate: '', attachedFiles: [], rfiId }] });
  const mark = ({ token }: Person) => ask(`/api/rfi/edit-rfi?rfiId=${rfiId}`, { token, body: { status: 2 } });
  expect((await mark(kabir)).status).toBe(409);
  completeTask(rfiId);
  expect((await reply(meera, 'Wood')).status).toBe(403);
  expect((await reply(kabir, 'Stone')).status).toBe(200);
  expect((await mark(meera)).status).toBe(403);
  expect((await mark(kabir)).status).toBe(200);
  expect((await reply(kabir, 'Wood')).status).toBe(409);

  const observation = { projectId, userId: me._id, assignedBy: me._id, assignedTo: kabir._id, priority: 1, endDate: soon };
  await ask('/api/timelines2/save-observation', { token: me.token, body: { ...observation, images: [{ link, description: 'Sill' }] } });
  const { body: listed } = await ask(`/api/timelines2/get-observations?projectId=${projectId}&type=3`, { token: me.token });
  const edit = ({ token }: Person, body: object) => ask(`/api/timelines2/edit-observation?id=${listed.at(-1)._id}`, { token, body });
  const steps: [Person, object, number][] = [
    [me, { action: 1 }, 409],
    [kabir, { assignedTo: meera._id }, 200],
    // Send the same change again, as after a lost answer.
    [kabir, { assignedTo: meera._id }, 200],
    [kabir, { action: 1 }, 409],
    [meera, { action: 1 }, 200],
    [meera, { assignedTo: me._id }, 409],
  ];
  for (const [who, body, status] of steps) expect([body, (await edit(who, body)).status]).toEqual([body, status]);
});
