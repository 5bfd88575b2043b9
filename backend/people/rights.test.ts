/** @services */
import type { QuoData } from '@/domain/quotations/types';
import { itemsOf } from '@/domain/quotations/totals';
import { ask, giveRights, projectsOfClient, signIn } from '../testing';

type Person = { _id: string; token: string };
type Answer = { status: number; body: unknown };

const enter = (name: string): Promise<Person> => signIn(`${name}@${name === 'rohan' ? 'clients' : 'alderfinch'}.example`);
const quotations = (name: string, query = '') => `/api/main-quotation/${name}?${query}`;
const as = ({ token }: Person, path: string, body?: unknown): Promise<Answer> => ask(path, { token, body });

async function projectsOf(person: Person) {
  const { body } = await as(person, `/api/projects/get-active-projects?userId=${person._id}`);
  return (body as { _id: string }[]).map(({ _id }) => _id);
}

/** Signs Meera in and returns the quotations that she has created. */
async function madeByMeera() {
  const meera = await enter('meera');
  const lists = await Promise.all(
    (await projectsOf(meera)).map(async (projectId) => (await as(meera, quotations('get-all-boq-projectId', `projectId=${projectId}`))).body),
  );
  return { meera, made: (lists as QuoData[][]).flat().filter(({ initiatorId }) => initiatorId === meera._id) };
}

test('amounts of quotations and work orders go to whom the role allows it, and to who decides', async () => {
  const { meera, made } = await madeByMeera();
  const kabir = await enter('kabir');
  const ordered = made.find(({ isApprovedByTM, versionName }) => isApprovedByTM === 3 && versionName === 'V2')!;
  const { boqUid, projectId, _id } = ordered;
  const item = itemsOf(((await as(meera, quotations('get-boq-by-boqUid', `boqUid=${boqUid}`))).body as QuoData[])[0].categories)[0];
  const AMOUNT = /"(price|rate|netTotal|total|gstAmount|costPrice|workOrderValue|amount|lumpsum|designFeeRoom)":/;
  const requests: [path: string, body?: unknown][] = [
    [quotations('get-all-boq-projectId', `projectId=${projectId}`)],
    [quotations('get-boq-by-boqUid', `boqUid=${boqUid}`)],
    [quotations('get-boq-versions', `boqUid=${boqUid}`)],
    [quotations('get-wo-by-projectId', `projectId=${projectId}`)],
    [quotations('get-item-by-ids'), { itemIds: [item._id] }],
    [quotations('get-item-by-itemUid', `itemUid=${item.itemUid}`)],
  ];
  const seen = async (person: Person) => {
    const answers = await Promise.all(requests.map(([path, body]) => as(person, path, body)));
    return answers.map(({ status, body }) => (status === 200 ? AMOUNT.test(JSON.stringify(body)) : status));
  };
  const all = requests.map(() => true);
  const none = requests.map(() => false);
  for (const [person, flags, expected] of [
    [kabir, [], [403, 403, 403, false, false, false]],
    [kabir, ['view'], none],
    [kabir, ['view', 'price'], all],
    [kabir, ['edit'], all],
    [meera, ['view'], all],
  ] as const) {
    giveRights(person._id, 'quotation', ...flags);
    expect([flags, await seen(person)]).toEqual([flags, expected]);
  }
  giveRights(kabir._id, 'quotation', 'view');
  expect((await as(kabir, quotations('convert-boq-pdf', `id=${_id}`))).status).toBe(200);
});

test('the dashboard tells what was said on quotations and files to who may see them', async () => {
  const kabir = await enter('kabir');
  const { meera, made } = await madeByMeera();
  const mine = await projectsOf(kabir);
  const { boqUid } = made.find(({ projectId }) => mine.includes(projectId))!;
  await as(meera, quotations('add-boq-comment'), { boqUid, comment: 'Too dear', userId: meera._id });
  const features = async () => {
    const { body } = await as(kabir, '/api/newdashboard/get-admin-comments-app');
    return new Set((body as { featureName: string }[]).map(({ featureName }) => featureName));
  };
  for (const [feature, name] of [['quotation', 'Quotation'], ['fileManager', 'File Manager']] as const) {
    giveRights(kabir._id, feature, 'view');
    expect(await features()).toContain(name);
    giveRights(kabir._id, feature);
    expect(await features()).not.toContain(name);
  }
});

test('a project’s activity tells of quotations and files only to who may see them', async () => {
  const [kabir, rohan] = await Promise.all(['kabir', 'rohan'].map(enter));
  const [{ _id: projectId }] = await projectsOfClient(rohan);
  const features = async () => {
    const { body } = await as(kabir, `/api/notifications/get-notifications-By-ProjectID?userId=${kabir._id}&projectId=${projectId}`);
    return new Set((body as { featureName: string }[]).map(({ featureName }) => featureName));
  };
  for (const [feature, name] of [['quotation', 'Quotation'], ['fileManager', 'drawings']] as const) {
    giveRights(kabir._id, feature, 'view');
    expect(await features()).toContain(name);
    giveRights(kabir._id, feature);
    expect(await features()).not.toContain(name);
  }
});

test('approving and sending for execution take a right each, turning down none', async () => {
  const { meera, made } = await madeByMeera();
  const open = made.filter(({ isApprovedByTM, clientId }) => isApprovedByTM !== 3 && !clientId);
  const decide = async ({ _id }: QuoData, isApprovedByTM: number) =>
    (await as(meera, quotations('edit-boq-items', `boqId=${_id}&type=2`), { isApprovedByTM })).status;
  for (const [flag, expected] of [
    ['edit', [403, 403, 200]],
    ['approval', [403, 200, 200]],
    ['canSendForExecution', [200, 403, 409]],
  ] as const) {
    giveRights(meera._id, 'quotation', 'view', flag);
    const quotation = open.shift()!;
    const statuses = [await decide(quotation, 3), await decide(quotation, 1), await decide(quotation, 2)];
    expect([flag, statuses]).toEqual([flag, expected]);
  }
});

test('only who may approve quotations is offered as approver, and accepted; sending one to the client takes a right', async () => {
  const { meera, made } = await madeByMeera();
  const vikram = await enter('vikram');
  const { _id, projectId } = made.find(({ isDraft }) => isDraft)!;
  const offered = async () => {
    const path = `/user/get-feature-approved-users?featureName=po&userId=${meera._id}&projectId=${projectId}`;
    return ((await as(meera, path)).body as { data: Person[] }).data.some((one) => one._id === vikram._id);
  };
  const share = async () =>
    (await as(meera, quotations('edit-boq-items', `boqId=${_id}&type=1`), { assignToId: vikram._id, approverType: 2 })).status;
  giveRights(vikram._id, 'quotation', 'view');
  expect([await offered(), await share()]).toEqual([false, 409]);
  giveRights(vikram._id, 'quotation', 'view', 'approval');
  expect([await offered(), await share()]).toEqual([true, 200]);

  const { clientId } = (await as(meera, `/api/projects/get-project-byId?projectId=${projectId}`)).body as { clientId: string };
  const toClient = async () => (await as(meera, quotations('edit-boq-items', `boqId=${_id}&type=1`), { clientId })).status;
  giveRights(meera._id, 'quotation', 'edit');
  expect(await toClient()).toBe(403);
  giveRights(meera._id, 'quotation', 'edit', 'clientShare');
  expect(await toClient()).toBe(200);
});

test('staff see and change timelines by their role, and work on the tasks without it; clients see theirs', async () => {
  const [rohan, kabir] = await Promise.all(['rohan', 'kabir'].map(enter));
  const [{ _id: projectId }] = await projectsOfClient(rohan);
  const timelines = (name: string, query: string) => `/api/timelines2/${name}?${query}`;
  const [{ _id }] = (await as(rohan, timelines('get-timelines', `projectId=${projectId}`))).body as Person[];
  const tree = (await as(rohan, timelines('get-timeline', `id=${_id}`))).body as { timlineTasks: Person[] };
  const [task] = tree.timlineTasks;
  const day = new Date().toISOString();
  const added = { projectId, timelineId: _id, taskName: 'Sand', assignedTo: kabir._id, startDate: day, endDate: day };
  const requests: [path: string, body?: unknown][] = [
    [timelines('get-timelines', `projectId=${projectId}`)],
    [timelines('get-timeline', `id=${_id}`)],
    [timelines('get-project-timeline-tasks', `projectId=${projectId}`), {}],
    [timelines('edit-timeline', `timelineId=${_id}`), { timelineName: 'Site' }],
    [timelines('add-task', ''), added],
    [timelines('edit-task', `taskId=${task._id}`), { priority: 1 }],
  ];
  const statusesOf = async (person: Person) => {
    const answers = [];
    for (const [path, body] of requests) answers.push((await as(person, path, body)).status);
    return answers;
  };
  for (const [flags, expected] of [
    [[], [403, 403, 403, 403, 403, 200]],
    [['view'], [200, 200, 200, 403, 403, 200]],
    [['edit'], [200, 200, 200, 200, 200, 200]],
  ] as const) {
    giveRights(kabir._id, 'timelines', ...flags);
    expect([flags, await statusesOf(kabir)]).toEqual([flags, expected]);
  }
  expect(await statusesOf(rohan)).toEqual([200, 200, 403, 403, 403, 403]);
});
