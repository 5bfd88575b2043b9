/** @services */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { TaskCounts } from '@/domain/dashboard/types';
import type { FolderEntry } from '@/domain/files/types';
import { getProjectClient } from '@/domain/projects/requests';
import type { ActiveProject, ProjectCounts, ProjectRecord } from '@/domain/projects/types';
import { projectOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { constants } from '@/services/constants';
import { DAY } from '@/services/days';
import { getReq, postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { url } from '@/services/url';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';
import { ask, codeIn, outbox, projectsOfClient, signIn } from '../testing';

const ASHA = 'asha@alderfinch.example';
const ROHAN = 'rohan@clients.example';

type Query = Record<string, string | number>;
const path = (name: string, query?: Query) => url(constants.PMT_BASE, `/api/${name}`, query);
const read = <T>(name: string, query?: Query) => answer(getReq<T>(path(name, query)));
const send = <T = ProjectRecord>(name: string, query: Query, body?: unknown) =>
  answer(postReq<T>(path(name, query), body));

const page = (status: number, skip: number) =>
  read<ProjectRecord[]>('projects/get-all-projects-app', { status, state: 0, filter: 2, skip, limit: 20 });

async function everyPage(status: number) {
  const projects: ProjectRecord[] = [];
  for (let skip = 1; ; skip++) {
    const next = await page(status, skip);
    projects.push(...next);
    if (next.length < 20) return projects;
  }
}

const newProject = async (more: object = {}, saveId: string = randomUUID()) => {
  const { _id: clientId } = await send(
    'projects/addClient',
    { flag: 0 },
    { email: 'new@clients.example', name: 'Ila Roy', projectName: 'Roy Villa' },
  );
  const [{ projectAdmin, teamMembers }] = await page(1, 1);
  const body = {
    clientId,
    name: 'Roy Villa',
    projectAdmin,
    teamMembers,
    location: '1 Lake Road',
    city: 'Kolkata',
    kycType: 0,
    links: [{ link: 'https://x.example/a.png' }],
  };
  return answer(postReq<ProjectRecord>(path('projects/save-all-data'), { ...body, ...more }, undefined, saveHeader(saveId)));
};

test('the pages of a status hold each of its projects once, as many as the counts say', async () => {
  await signInAs(ASHA);
  const { active, inActive, completed } = await read<ProjectCounts>('projects/get-project-count');
  const lists = [await everyPage(1), await everyPage(2), await everyPage(3), await everyPage(0)];
  expect(lists.map((projects) => new Set(projects.map(({ _id }) => _id)).size)).toEqual([
    active,
    inActive,
    completed,
    active + inActive + completed,
  ]);
  expect(active).toBeGreaterThan(20);
  expect(lists[0].every(({ status }) => status === 1)).toBe(true);
  // The list for picking a project shows the same date as the project list.
  const offered = await read<ActiveProject[]>('projects/get-active-projects');
  expect(offered.map(({ updatedAt }) => updatedAt)).toEqual(lists[0].map(({ latestUpdatedAt }) => latestUpdatedAt));
  expect(await statusOf(getReq(path('projects/get-all-projects-app', { status: 1, skip: 0 })))).toBe(400);
});

test('staff see the projects that they work on, and their own tasks', async () => {
  const all = await signInAs(ASHA).then(() => everyPage(0));
  const allTasks = await read<TaskCounts>('newdashboard/admin-all-task');
  const { _id } = await signInAs('arjun@alderfinch.example');
  const own = await everyPage(0);
  const works = ({ teamMembers, projectAdmin, userId }: ProjectRecord) =>
    [...teamMembers, projectAdmin, userId].includes(_id);
  expect(own).toEqual(all.filter(works));
  const mine = await read<unknown[]>('timelines2/get-my-tasks');
  const { allTasksCount } = await read<TaskCounts>('newdashboard/admin-all-task');
  expect(allTasksCount).toBe(mine.length);
  expect(allTasksCount).toBeLessThan(allTasks.allTasksCount);
});

test('the open tasks of a project aren’t overdue while it is on hold, but still open', async () => {
  await signInAs(ASHA);
  const count = () => read<TaskCounts>('newdashboard/admin-all-task');
  const tasks = await read<TaskRecord[]>('timelines2/get-all-tasks');
  const isLate = ({ status, endDate = '' }: TaskRecord) => status !== 2 && Date.parse(endDate) < Date.now() - 2 * DAY;
  const { _id } = projectOf(tasks.find(isLate)!);
  const before = await count();
  await send('projects/edit-status', { _id }, { status: 2 });
  const { delayedTaskCount, delayedTaskPercentChange: _change, ...others } = await count();
  expect(delayedTaskCount).toBeLessThan(before.delayedTaskCount);
  expect(before).toMatchObject(others);
  // After the end of a project, its defects are still mended.
  for (const status of [3, 1]) {
    await send('projects/edit-status', { _id }, { status });
    expect(await count()).toEqual(before);
  }
});

test('a project is created, changed step by step and deleted', async () => {
  const { _id: me } = await signInAs(ASHA);
  const taken = (projectName: string) => send<{ status: number }>('projects/check-project-name', {}, { projectName });
  expect(await taken('roy villa ')).toEqual({ status: 0 });
  const before = await read<ProjectCounts>('projects/get-project-count');
  const { _id: id, clientId, teamMembers, projectAdmin } = await newProject({ latitude: 22.6, longitude: 88.4 });
  expect(await taken('roy villa ')).toEqual({ status: 1 });
  expect((await page(1, 1))[0]).toMatchObject({
    _id: id,
    userId: me,
    clientName: 'Ila Roy',
    clientEmail: 'new@clients.example',
    attachments: [{ links: 'https://x.example/a.png' }],
    projectMembers: expect.arrayContaining([{ _id: clientId, isClient: true }]),
  });
  // RFIs go to these people.
  const { teamMembersData } = await read<{ teamMembersData: object[] }>('projects/get-project-byId', { projectId: id });
  expect(teamMembersData).toContainEqual(expect.objectContaining({ _id: me }));

  const edited = { name: 'Roy House', city: 'Kolkata', userId: 'x' };
  const place = { latitude: 22.6, longitude: 88.4 };
  expect(await send('projects/edit-location', { projectId: id }, { ...edited, location: '1 Lake Road' })).toMatchObject(place);
  // An address without coordinates leaves the stored ones as they are.
  expect(await send('projects/edit-location', { projectId: id }, { ...edited, location: '2 Lake Road' })).toMatchObject(place);
  await send('projects/edit-location', { projectId: id }, { latitude: 22.5, longitude: 88.3, location: '2 Lake Road' });
  await send('projects/edit-team-members/', { _id: id }, { teamMembers: [teamMembers[0]], newMembers: [] });
  await send('projects/edit-project', { id }, { projectAdmin: teamMembers[1] });
  await send('projects/edit-status', { _id: id }, { status: 2 });
  expect(await read('projects/get-specific-project', { id })).toMatchObject({
    name: 'Roy House',
    location: '2 Lake Road',
    city: 'Kolkata',
    latitude: 22.5,
    longitude: 88.3,
    userId: me,
    teamMembers: [teamMembers[0]],
    projectAdmin: teamMembers[1],
    status: 2,
  });
  expect(projectAdmin).not.toBe(teamMembers[1]);

  const refused = postReq(path('projects/edit-team-members/', { _id: id }), { teamMembers: [clientId] });
  expect(await statusOf(refused)).toBe(400);

  await answer(
    fetch(path('projects/delete-project', { projectId: id }), {
      method: 'DELETE',
      headers: { Authorization: `Bearer ${(await signInAs(ASHA)).accessToken}` },
    }).then(async (response) => ({ data: await response.json(), status: response.status, headers: {} })),
  );
  expect(await statusOf(getReq(path('projects/get-specific-project', { id })))).toBe(404);
  expect(await read('projects/get-project-count')).toEqual(before);
});

test('a new admin joins the former one in the client’s channels; with a project go these and its notices, only that it was deleted stays', async () => {
  const [asha, meera, arjun] = [await signIn(ASHA), await signIn('meera@alderfinch.example'), await signIn('arjun@alderfinch.example')];
  const ofMeera = async (path: string) => (await ask(path, { token: meera.token })).body;
  const told = async () => {
    const rooms: { projectName?: string }[] = await ofMeera(`/rooms/unread-message-count-by-userId-app?userId=${meera._id}`);
    const { unreadNotification } = await ofMeera(`/api/notifications/get-unread-notification-count?userId=${meera._id}`);
    return { unreadNotification, rooms: rooms.filter(({ projectName }) => projectName === 'Roy Villa').length };
  };
  await signInAs(ASHA);
  const { _id: projectId, clientId } = await newProject({ projectAdmin: meera._id, teamMembers: [meera._id] });
  for (const [roomName, ...others] of [['Site', clientId], ['Costs']]) {
    const channel = { roomName, description: '', members: [asha._id, meera._id, ...others], projectId };
    expect((await ask('/rooms/createRoom', { token: asha.token, method: 'POST', body: channel })).status).toBe(200);
  }
  await send('projects/edit-project', { id: projectId }, { projectAdmin: arjun._id });
  const { body: joined } = await ask(`/rooms/get-room-by-projectId?projectId=${projectId}`, { token: arjun.token });
  expect(joined.map(({ roomName }: { roomName: string }) => roomName)).toEqual(['Site']);
  const ring = (notification: string) => {
    const body = { notification, featureName: 'Project Management', extraUserIds: [asha._id], receiverId: meera._id, projectId };
    return ask('/api/notifications/send-service?type=2', { token: asha.token, method: 'POST', body });
  };
  const before = await told();
  await ring('Roy Villa has begun');
  expect(await told()).toEqual({ unreadNotification: before.unreadNotification + 1, rooms: 2 });

  await send('projects/addEditProject', {}, { id: projectId, isDeleted: true });
  await ring('Roy Villa was deleted');
  expect(await told()).toEqual({ unreadNotification: before.unreadNotification + 1, rooms: 0 });
  const [newest] = await ofMeera(`/api/notifications/get-notifications?userId=${meera._id}&limit=1&skip=1`);
  expect(newest).toMatchObject({ notification: 'Roy Villa was deleted', projectId: '', projectName: 'Roy Villa' });
});

test('only the owner and a channel’s members let a new admin into it, so that nobody lets themselves in', async () => {
  const [asha, vikram, meera, arjun, joseph] = await Promise.all(
    ['asha', 'vikram', 'meera', 'arjun', 'joseph'].map((name) => signIn(`${name}@alderfinch.example`)),
  );
  await signInAs(ASHA);
  const { _id: projectId, clientId } = await newProject({ projectAdmin: meera._id });
  const channel = { roomName: 'Payments', description: '', members: [meera._id, clientId], projectId };
  expect((await ask('/rooms/createRoom', { token: meera.token, body: channel })).status).toBe(200);
  const steps = [
    { by: vikram, admin: vikram, reads: false },
    { by: vikram, admin: meera, reads: true },
    { by: meera, admin: arjun, reads: true },
    { by: asha, admin: joseph, reads: true },
  ];
  for (const { by, admin, reads } of steps) {
    const edited = await ask(`/api/projects/edit-project?id=${projectId}`, { token: by.token, body: { projectAdmin: admin._id } });
    expect(edited).toMatchObject({ status: 200, body: { projectAdmin: admin._id } });
    const { body: rooms } = await ask(`/rooms/get-room-by-projectId?projectId=${projectId}`, { token: admin.token });
    expect(rooms).toHaveLength(reads ? 1 : 0);
  }
  await send('projects/addEditProject', {}, { id: projectId, isDeleted: true });
});

test('an invited client signs in with the mailed password; a second project finds the same client', async () => {
  await signInAs(ASHA);
  const client = {
    email: 'Dev@clients.example',
    name: 'Dev Anand Rao',
    firstName: 'Dev',
    lastName: 'Rao',
    projectName: '<b>Rao</b>',
  };
  const { _id } = await send('projects/addClient', { flag: 1 }, client);
  const corrected = { ...client, email: 'dev@clients.example', phoneNumber: '9812345678', lastName: '' };
  expect(await send('projects/addClient', { flag: 0 }, corrected)).toEqual({ _id });
  expect(await statusOf(postReq(path('projects/addClient'), { ...client, email: ASHA }))).toBe(409);

  const outbox = readFileSync(`${process.env.TEST_FOLDER}/outbox.jsonl`, 'utf8');
  const { to, html } = JSON.parse(outbox.trim().split('\n').at(-1) ?? '');
  expect(to).toEqual(['Dev@clients.example']);
  expect(html).not.toContain('<b>Rao');
  const password = html.match(/password <b>(.+?)</)[1];
  const signedIn = await answer(
    postReq<{ data: object }>(`${constants.B2B_BASE}/user/login`, { email: client.email, password }),
  );
  expect(signedIn.data).toMatchObject({ _id, isClient: true, joinStatus: 1, phoneNumber: '9812345678', lastName: 'Rao' });
});

test('another firm reaches nothing', async () => {
  await signInAs(ASHA);
  const [{ _id: id, clientId }] = await page(1, 1);
  const [folder] = await read<FolderEntry[]>('file/get-default-folders', { projectId: id });
  const [task] = await read<{ _id: string }[]>('timelines2/get-all-tasks');
  await signInAs('tara@boseinteriors.example');
  expect(await page(0, 1)).toEqual([]);
  expect(await read<TaskCounts>('newdashboard/admin-all-task')).toMatchObject({ allTasksCount: 0, openTask: 0 });
  const tries = [
    getReq(path('projects/get-specific-project', { id })),
    getReq(path('projects/getProjects', { projectId: id })),
    getReq(path('file/get-folder-files', { projectId: id, folderId: folder._id })),
    getReq(path('timelines2/get-specific-task', { id: task._id })),
    postReq(path('timelines2/get-project-timeline-tasks', { projectId: id })),
    postReq(path('projects/edit-status', { _id: id }), { status: 3 }),
    postReq(path('projects/edit-location', { projectId: id }), { name: 'Mine' }),
    postReq(path('projects/invite-client', { projectId: id })),
    postReq(path('projects/save-all-data'), {
      clientId,
      name: 'x',
      projectAdmin: clientId,
      teamMembers: [],
      location: '',
      city: '',
      kycType: 0,
    }),
  ];
  expect(await Promise.all(tries.map(statusOf))).toEqual(tries.map(() => 404));
});

test('a client gets the names of the own projects, running ones first, the oldest at their head', async () => {
  await signInAs(ASHA);
  const all = await everyPage(0);
  const user = await signInAs(ROHAN);
  const own = all.filter(({ clientId }) => clientId === user._id).toSorted((a, b) => a.createdAt.localeCompare(b.createdAt));
  const expected = [1, 2, 3].flatMap((status) => own.filter((project) => project.status === status));
  expect(expected[0].name).toBe('Iyer Weekend House');
  expect(await projectsOfClient({ ...user, token: user.accessToken })).toEqual(expected.map(({ _id, name }) => ({ _id, name })));
});

test('a folder lists the folders in it, then its files', async () => {
  await signInAs(ASHA);
  const [{ _id: projectId }] = await page(1, 1);
  const names: string[] = [];
  const open = async (entries: FolderEntry[]) => {
    for (const entry of entries) {
      names.push(entry.folderName ?? entry.fileName);
      if (entry.folderName) await open(await read('file/get-folder-files', { projectId, folderId: entry._id }));
    }
  };
  await open(await read('file/get-default-folders', { projectId }));
  expect(names.slice(0, 7)).toEqual([
    'Drawings',
    'Layouts',
    'Superseded',
    'Lighting layout.pdf',
    'Floor plan.svg',
    'Furniture layout.pdf',
    'Floor plan.pdf',
  ]);
});

// These tests add projects, so they come last: the others expect the first project to be one of the sample firm's.
test('a project that is sent again after a lost answer stands there once, as sent last', async () => {
  await signInAs(ASHA);
  const { _id } = await newProject({ name: 'Sent Twice' }, 'twice');
  expect(await newProject({ name: 'Sent Again', city: 'Howrah' }, 'twice')).toMatchObject({ _id, name: 'Sent Again' });
  expect((await everyPage(0)).filter(({ city }) => city === 'Howrah')).toHaveLength(1);
});

test('a new project changes nothing of a client who has one, but fills gaps', async () => {
  await signInAs(ASHA);
  const typed = { email: 'lata@clients.example', projectName: 'Lata One', name: 'Lata Sen', firstName: 'Lata', lastName: 'Sen', city: 'Pune' };
  const add = (more: object) => send<{ _id: string }>('projects/addClient', { flag: 0 }, { ...typed, ...more });
  const { _id: clientId } = await add({ name: 'Lata Sein', lastName: 'Sein' });
  await add({});
  await newProject({ clientId, name: 'Lata One' });
  const other = { projectName: 'Another', name: 'Rita Roy', firstName: 'Rita', lastName: 'Roy', city: 'Delhi', phoneNumber: '9812345678' };
  expect(await add(other)).toMatchObject({ _id: clientId });
  const { data } = await answer(getReq<{ data: object }>(`${constants.B2B_BASE}/user/getUserById?userId=${clientId}`));
  expect(data).toMatchObject({ fullName: 'Lata Sen', firstName: 'Lata', lastName: 'Sen', city: 'Pune', phoneNumber: '9812345678' });
});

test('a corrected address wins its lead and opens what was shared before; it stays once the client has signed in', async () => {
  const { token, _id: userId } = await signIn(ASHA);
  const post = async (address: string, body: object) => (await ask(address, { token, body })).status;
  const [wrong, right] = ['rani@clients.exmaple', 'rani@clients.example'];
  await signInAs(ASHA);
  for (const email of [wrong, right]) await post('/user/addEditLead', { firstName: 'Rani', lastName: 'Das', email });
  const { _id: clientId } = await send('projects/addClient', {}, { email: wrong, name: 'Rani Das', projectName: 'Das House' });
  const { _id: projectId } = await newProject({ clientId, name: 'Das House' });
  const mom = { userId, projectId, date: '', template: 'Notes', title: 'First visit', location: '', shareWith: [wrong], isDraft: false };
  expect(await post('/api/mom2/create-mom', mom)).toBe(200);

  const correct = (email: string) => post(`/user/edit-client-data?userId=${clientId}`, { email });
  expect(await correct(right)).toBe(200);
  const leads = (await ask('/user/newleads?pageNo=0', { token })).body.data.data;
  expect(leads).toContainEqual(expect.objectContaining({ email: right, projectId }));
  expect(leads).toContainEqual(expect.objectContaining({ email: wrong, projectId: '' }));

  await ask('/api/send', { body: { email: right } });
  const { proof } = (await ask('/api/verify', { body: { email: right, otp: codeIn(outbox().at(-1)) } })).body;
  await ask('/api/updatePassword', { body: { email: right, password: 'own' }, proof });
  expect(await correct('staff@elsewhere.example')).toBe(409);
  expect(await getProjectClient(projectId)).toMatchObject({ data: { isInvited: true } });
  const rani = await signIn(right, 'own');
  const shared = await ask(`/api/mom2/get-mom?projectId=${projectId}&isDraft=0`, { token: rani.token });
  expect(shared.body).toMatchObject([{ title: 'First visit' }]);
});
