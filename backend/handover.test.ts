/** @services */
import type { Channel } from '@/domain/chat/types';
import type { FileContainer } from '@/domain/drawings/types';
import { awaitedApprovers } from '@/domain/files/reviews';
import type { FileReview } from '@/domain/files/types';
import type { Observation } from '@/domain/observations/types';
import { enableTakeAction, poNumber } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import type { ProjectRecord } from '@/domain/projects/types';
import { mayDecide } from '@/domain/quotations/decisions';
import { getQuotationStatus } from '@/domain/quotations/status';
import type { QuoData } from '@/domain/quotations/types';
import type { ProjectTaskGroup, TaskRecord } from '@/domain/tasks/types';
import type { Database } from './database';
import { ableApprovers } from './people/actors';
import { ask, giveRights, signIn } from './testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const enter = (name: string) => signIn(`${name}@${name === 'rohan' ? 'clients' : 'alderfinch'}.example`);
const as = ({ token }: Person, path: string, body?: unknown) => ask(path, { token, body });
const read = async <T>(person: Person, path: string): Promise<T> => (await as(person, path)).body;
const bells = async (person: Person): Promise<string[]> =>
  (await read<{ notification: string }[]>(person, `/api/notifications/get-notifications?userId=${person._id}&limit=200&skip=1`)).map(
    ({ notification }) => notification,
  );

let people: Record<'asha' | 'vikram' | 'joseph' | 'kabir' | 'rohan', Person>;
/** Joseph leads these projects. */
let homes: { _id: string; name: string }[];
const home = (name: string) => homes.find((project) => project.name === name)!._id;
const archive = (userId: string, isDeactivated = true) =>
  as(people.asha, '/api/enterprise/edit-member', { userId, isDeactivated, isDeleted: false });

beforeAll(async () => {
  const names = ['asha', 'vikram', 'joseph', 'kabir', 'rohan'] as const;
  people = Object.fromEntries(await Promise.all(names.map(async (name) => [name, await enter(name)]))) as typeof people;
  homes = await read(people.joseph, '/api/projects/get-active-projects');
});

beforeEach(() => archive(people.joseph._id));
afterEach(() => archive(people.joseph._id, false));

const ordersOf = (person: Person, projectId: string) =>
  read<PurchaseOrderRecord[]>(person, `/api/vendorAssign/get-po?projectId=${projectId}&type=3`);
const approveOrder = async (person: Person, { _id }: PurchaseOrderRecord) =>
  (await as(person, `/api/vendorAssign/approve-PO?id=${_id}&type=1`, { poStatus: 1 })).status;

test('an order goes to its second approver, or else to the owner', async () => {
  const { asha, vikram } = people;
  const [both] = await ordersOf(vikram, home('Subramanian House'));
  const [single] = await ordersOf(asha, home('Mehta Residence'));
  expect([both, single].map((order) => [vikram, asha].map(({ _id }) => enableTakeAction(order, _id)))).toEqual([
    [true, false],
    [false, true],
  ]);
  expect(await bells(vikram)).toContain(`Harpreet Gill asks you to approve “${poNumber(both)}”`);
  expect(await bells(asha)).toContain(`Harpreet Gill asks you to approve “${poNumber(single)}”`);
  expect([await approveOrder(asha, both), await approveOrder(vikram, both), await approveOrder(asha, single)]).toEqual([409, 200, 200]);
  expect((await read<PurchaseOrderRecord>(asha, `/api/vendorAssign/get-specific-po?id=${both._id}`)).poStatus).toBe(1);
});

test('files are reviewed by those who remain, and by the owner if nobody does', async () => {
  const { asha, vikram, joseph, kabir } = people;
  const projectId = home('Subramanian House');
  const reviews = () => read<FileReview[]>(asha, `/api/file/get-reviews?projectId=${projectId}`);
  const approve = async (person: Person, { fileIds }: FileReview) =>
    (await as(person, '/api/file/approve-file', { fileId: fileIds })).status;
  const [, alone] = await reviews();
  expect(awaitedApprovers(alone)).toEqual([asha._id]);
  expect(await bells(asha)).toContain(`Kabir Sethi asks you to approve “${alone.reviewName}”`);

  await archive(joseph._id, false);
  const asked = [joseph, vikram].map(({ _id }, at) => ({ userId: _id, sequence: at + 1, approverType: 'Hierarchy Approval' }));
  const [fileId] = (await reviews())[0].fileIds;
  const form = { reviewName: 'Stairs', fileIds: [fileId], description: '', dueDate: new Date().toISOString(), approvers: asked, watchers: [kabir._id], projectId };
  expect((await as(kabir, '/api/file/create-review', form)).status).toBe(200);
  expect(await bells(vikram)).not.toContain('Kabir Sethi asks you to approve “Stairs”');
  await archive(joseph._id);
  expect(await bells(vikram)).toContain('Kabir Sethi asks you to approve “Stairs”');
  const stairs = (await reviews()).at(-1)!;
  expect([await approve(asha, stairs), await approve(vikram, stairs), await approve(asha, alone)]).toEqual([409, 200, 200]);
  expect((await reviews()).slice(1).flatMap(awaitedApprovers)).toEqual([]);
});

test('quotations go on: drafts, and those that wait for an approval', async () => {
  const { asha, vikram } = people;
  const meera = await enter('meera');
  const projects = await read<{ _id: string; name: string }[]>(meera, '/api/projects/get-active-projects');
  const { _id: projectId } = projects.find(({ name }) => name === 'Ledgerwise Office')!;
  await archive(meera._id);
  const decide = async (person: Person, { _id }: QuoData, isApprovedByTM: number) =>
    (await as(person, `/api/main-quotation/edit-boq-items?boqId=${_id}&type=2`, { isApprovedByTM })).status;

  const quotations = await read<QuoData[]>(asha, `/api/main-quotation/get-all-boq-projectId?projectId=${projectId}`);
  const draft = quotations.find((one) => getQuotationStatus(one) === 'Draft')!;
  expect([mayDecide(draft, asha._id), mayDecide(draft, vikram._id)]).toEqual([true, false]);
  const share = { assignToId: vikram._id, approverType: 2 };
  const send = async (person: Person) => (await as(person, `/api/main-quotation/edit-boq-items?boqId=${draft._id}&type=1`, share)).status;
  expect([await send(vikram), await send(asha)]).toEqual([403, 200]);

  // Vikram is asked to approve the quotation, and then loses the right to do so: the owner decides instead.
  giveRights(vikram._id, 'quotation', 'view');
  await archive(meera._id, false);
  await archive(meera._id);
  const tasks = await read<ProjectTaskGroup[]>(asha, '/api/timelines2/get-projects-by-userId?flag=0');
  const asked = tasks.flatMap(({ tasksArray }) => tasksArray) as (TaskRecord & { quotationId?: string })[];
  expect(asked.filter(({ quotationId }) => quotationId === draft._id)).toMatchObject([{ status: 0 }]);
  expect([await decide(vikram, draft, 1), await decide(asha, draft, 3)]).toEqual([409, 200]);
  const saved = await as(asha, '/api/main-quotation/save-work-order', { quotationId: draft._id });
  expect(saved.status).toBe(200);
  await archive(meera._id, false);
});

test('observations, drawings and tasks go to the owner', async () => {
  const { asha, vikram, rohan, kabir } = people;
  const projectId = home('Iyer Weekend House');
  const observations = (person: Person) =>
    read<Observation[]>(person, `/api/timelines2/get-observations?projectId=${projectId}&type=2`);
  const [scaffold] = await observations(asha);
  const passOn = async (person: Person) =>
    (await as(person, `/api/timelines2/edit-observation?id=${scaffold._id}`, { assignedTo: kabir._id })).status;
  expect([await passOn(vikram), await passOn(asha)]).toEqual([409, 200]);
  expect(await observations(kabir)).toMatchObject([{ _id: scaffold._id }]);
  const { teamMembers } = await read<ProjectRecord>(asha, `/api/projects/get-specific-project?id=${projectId}`);
  const others = teamMembers.filter((member) => member !== kabir._id);
  await as(asha, `/api/projects/edit-team-members/?_id=${projectId}`, { teamMembers: others });
  expect([await observations(kabir), await observations(asha)]).toMatchObject([[], [{ _id: scaffold._id }]]);

  const list = await read<FileContainer[]>(rohan, `/api/file-manager/get-files?projectId=${projectId}&type=2`);
  const find = (name: string) =>
    list.flatMap(({ _id: id, fileDetails }) => fileDetails.flatMap((file) => (file.fileName === name ? { id, file } : [])))[0];
  const send = async (person: Person, name: string, action: string, body = {}) => {
    const { id, file } = find(name);
    return (await as(person, `/api/file-manager/${action}`, { ...body, files: [{ id, fileId: file._id }] })).status;
  };
  expect(find('Lighting layout.pdf').file.approvalRequestTo).toBe(asha._id);
  expect(await bells(asha)).toContain('Joseph Mathew leaves it with you to approve “Lighting layout.pdf”');
  expect(await send(asha, 'Lighting layout.pdf', 'file-approved', { approvedBy: asha._id })).toBe(200);
  expect(await send(rohan, 'Lighting layout.pdf', 'send-file-execution')).toBe(200);
  expect(await bells(asha)).toContain('Rohan Iyer sent you “Lighting layout.pdf” for execution');

  const given = await read<ProjectTaskGroup[]>(asha, '/api/timelines2/get-projects-by-userId?flag=1');
  const task = given.flatMap(({ tasksArray }) => tasksArray).find(({ assignedByName }) => assignedByName === 'Joseph Mathew')!;
  expect(task.assignedBy).toBe(asha._id);
  const hold = async (person: Person) =>
    (await as(person, `/api/timelines2/edit-task?taskId=${task._id}`, { holdTask: true, holdReason: 'Internal Hold' })).status;
  expect([await hold(vikram), await hold(asha)]).toEqual([403, 200]);
});

test('what a client writes reaches the owner if nobody else is left who would get it', async () => {
  const { asha, rohan } = people;
  await archive(people.joseph._id, false);
  const joseph = await enter('joseph');
  const projectId = home('Iyer Weekend House');
  const minutes = { userId: joseph._id, date: '2026-12-24', template: 'Notes', title: 'Doors', location: '', points: '', shareWith: ['rohan@clients.example'], isDraft: false, projectId };
  const { _id: momId } = (await as(joseph, '/api/mom2/create-mom', minutes)).body;
  const file = { fileName: 'Doors.pdf', fileLink: 'https://files.example/doors.pdf', fileType: 'application/pdf', fileSize: '1', type: 1, uuId: 'doors' };
  const { _id: id, fileDetails } = (await as(joseph, '/api/file-manager/save-file-details', { fileDetails: [file], projectId })).body;
  const pair = { id, fileId: fileDetails[0]._id };
  await as(joseph, '/api/file-manager/send-file-approval?isSharedWithClient=1', { files: [pair] });
  const channels = ['Doors', 'Windows', 'Joseph only'];
  const [doors, windows] = await Promise.all(
    channels.map((roomName, at) => as(joseph, '/rooms/createRoom', { projectId, roomName, members: at < 2 ? [rohan._id] : [] })),
  );
  const leaveWindows = async (person: Person) =>
    (await as(person, `/rooms/removed-members?roomId=${windows.body._id}`, [{ userId: person._id }])).status;
  expect([await leaveWindows(joseph), await leaveWindows(asha)]).toEqual([200, 403]);
  await archive(joseph._id);

  const said = await Promise.all([
    as(rohan, `/api/mom2/send-comment?id=${momId}`, { userId: rohan._id, text: 'Which side?' }),
    as(rohan, `/api/file-manager/send-feedback?${new URLSearchParams(pair)}`, { sendBy: rohan._id, message: 'Which side?' }),
  ]);
  expect(said.map(({ status }) => status)).toEqual([200, 200]);
  expect(await bells(asha)).toEqual(expect.arrayContaining(['Rohan Iyer on “Doors”: Which side?', 'Rohan Iyer on “Doors.pdf”: Which side?']));
  const joined = await read<Channel[]>(asha, `/rooms/get-room-by-projectId?projectId=${projectId}`);
  expect(joined.filter(({ roomName }) => channels.includes(roomName)).map(({ _id }) => _id).toSorted()).toEqual([doors.body._id, windows.body._id].toSorted());
});

test('who gave a task goes on with it, or the owner if that user has left, too', async () => {
  const { asha, vikram } = people;
  const [farhan, meera] = [await enter('farhan'), await enter('meera')];
  const listed = await read<ProjectTaskGroup[]>(farhan, '/api/timelines2/get-projects-by-userId?flag=0');
  const begun = listed.flatMap(({ tasksArray }) => tasksArray).filter(({ taskType, status }) => taskType === 'Timeline' && status === 1);
  const tasks = ['Meera Nair', 'Joseph Mathew'].map((name) => begun.find(({ assignedByName }) => assignedByName === name)!);
  await archive(farhan._id);
  const shown = await Promise.all(tasks.map(({ _id }) => read<TaskRecord>(asha, `/api/timelines2/get-all-type-tasks-by-id?id=${_id}`)));
  expect(shown).toMatchObject([meera, asha].map(({ _id }) => ({ assignedTo: _id, assignedToName: 'Farhan Qureshi' })));
  const report = async (person: Person, { _id }: TaskRecord) =>
    (await as(person, `/api/timelines2/edit-task?taskId=${_id}`, { progress: 99, workDoneToday: 1 })).status;
  expect([await report(vikram, tasks[0]), await report(meera, tasks[0]), await report(asha, tasks[1])]).toEqual([409, 200, 200]);
  await archive(farhan._id, false);
});

test('nobody asks a colleague who has left: they would wait for nothing', async () => {
  const { joseph, kabir } = people;
  const request = (userId: string) => ({
    projectId: home('Subramanian House'),
    taskName: 'Cement',
    dueDate: '2027-01-04T00:00:00.000Z',
    assignee: { userId },
    items: [],
  });
  const send = (userId: string) => as(kabir, '/api/material-request/save-material-request', request(userId));
  expect(await send(joseph._id)).toMatchObject({ status: 403, body: { message: 'Joseph Mathew has left the team. Choose somebody else' } });
  await archive(joseph._id, false);
  const { status, body: task } = await send(joseph._id);
  expect(status).toBe(200);
  await archive(joseph._id);
  // A form sends the assignee back, also one who has left since.
  const edit = (assignedTo: string) => as(kabir, `/api/timelines2/edit-task?taskId=${task._id}`, { priority: 1, assignedTo });
  expect((await edit(joseph._id)).status).toBe(200);
});

const [yes, open] = [{ isApproved: true }, { isApproved: false }];
test.each([
  ['all remain', { ravi: open, mina: open }, [], { ravi: open, mina: open }],
  ['one has left', { ravi: open, mina: open }, ['ravi'], { mina: open }],
  ['the last one has left', { ravi: yes, mina: open }, ['mina'], { ravi: yes, owner: open }],
  ['the owner had approved before that one', { owner: yes, mina: open }, ['mina'], { owner: open }],
  ['who had approved has left', { ravi: yes, mina: yes }, ['ravi', 'mina'], { ravi: yes, mina: yes }],
])('approvers if %s', (_, before, left, after) => {
  const list = (entries: object) => Object.entries(entries).map(([userId, mark]) => ({ userId, ...mark }));
  const userOf = (_id: string) => ({ _id, firm: 'firm', isDeactivated: left.includes(_id as never), rolesAssigned: { quotation: { approval: true } } });
  const database = { get: (_users: string, id: string) => userOf(id), where: () => [userOf('owner')] } as unknown as Database;
  expect(ableApprovers({ database, firm: 'firm' }, list(before), 'quotation.approval')).toEqual(list(after));
});
