/** @services */
import type { TaskRecord } from '../../src/domain/tasks/types';
import { ask, signIn } from '../testing';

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

test('whoever is of another firm reaches none of it, and nobody writes in another name', async () => {
  const { me, kabir, projectId } = await firm();
  const issue = list(projectId, me, kabir._id);
  const { body: stored } = await ask('/api/timelines2/create-issues?type=2', { token: me.token, body: issue });
  const rfi = {
    projectId,
    userId: me._id,
    subject: 'Beam',
    details: 'Boxed in?',
    assignee: kabir._id,
    dueDate: soon,
    natureOfInfo: 1,
    isCostImpact: false,
    isTimeImpact: false,
    notifyTo: [],
    rfiAttachments: [],
  };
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
  expect(await results()).toEqual(['Filled', 'Done', 'Closed']);
  expect(await load()).toMatchObject({ status: 2, progress: '100%' });
});
