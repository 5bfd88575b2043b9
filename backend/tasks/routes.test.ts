/** @services */
import { randomUUID } from 'node:crypto';
import type { ProjectRecord } from '@/domain/projects/types';
import {
  createTask,
  editChecklist,
  editTask,
  getProjectMembers,
  getProjectTasks,
  getTask,
  getTaskComments,
  getTaskLogs,
  getTasksByKind,
  getTasksOfProjects,
} from '@/domain/tasks/requests';
import { withAnswer } from '@/domain/tasks/answers';
import { logText as texts } from '@/domain/tasks/logText';
import type { ChecklistEntry, CreateTaskObj, TaskListFlag, TaskRecord } from '@/domain/tasks/types';
import type { TimelineRecord } from '@/domain/timelines/types';
import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { url } from '@/services/url';
import { answer, statusOf } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';

const MEERA = 'meera@alderfinch.example';
const ARJUN = 'arjun@alderfinch.example';
const ROHAN = 'rohan@clients.example';
const PROJECT = 'Iyer Residence';

type Query = Record<string, string | number>;
const path = (name: string, query?: Query) => url(constants.PMT_BASE, `/api/${name}`, query);
const send = <T = TaskRecord>(name: string, query: Query, body: unknown) => answer(postReq<T>(path(name, query), body));
const read = <T>(name: string, query: Query) => answer(getReq<T>(path(name, query)));

const day = (offset: number) => new Date(new Date().setHours(0, 0, 0, 0) + offset * 86_400_000).toISOString();
const link = (name: string) => ({ link: `https://files.example/${name}` });

async function projectId(name = PROJECT) {
  const [project] = await send<ProjectRecord[]>('projects/search-project', { status: 0 }, { name });
  return project._id;
}

const item = (itemName: string, category: string): ChecklistEntry => ({
  itemName,
  category,
  assignedTo: '',
  priority: 0,
  type: '',
  form: '',
});

/** Returns a new task as the form sends it, from the signed-in user to Arjun. */
async function draft(taskName: string, more: Partial<CreateTaskObj> = {}): Promise<CreateTaskObj> {
  const project = await projectId();
  const members = (await answer(getProjectMembers(project))).data ?? [];
  const assignedTo = members.find(({ memberName }) => memberName === 'Arjun Das')?.memberId ?? '';
  return {
    taskName,
    assignedBy: '',
    assignedTo,
    notes: [{ text: '' }],
    fileLink: [],
    startDate: day(0),
    endDate: day(3),
    numberOfDays: 3,
    subTasks: [],
    checkList: [],
    priority: 0,
    predecessorTaskId: '',
    projectId: project,
    ...more,
  };
}

const create = async (name: string, more?: Partial<CreateTaskObj>) =>
  (await answer(createTask(await draft(name, more), randomUUID())))._id;
const load = async (id: string) => (await answer(getTask(id))) as TaskRecord;

test('a task is created with its subtasks and its checklist, once however often it is sent', async () => {
  const { _id: me } = await signInAs(MEERA);
  const sent = await draft('Tile the terrace', {
    notes: [{ text: 'Start at the drain' }],
    fileLink: [{ ...link('plan.pdf'), isAttachedWhileCreating: true }],
    checkList: [item('Boxes', '2'), item('Level?', '3'), item('Photo', '4'), item('Shade', '5')],
  });
  const subTask = {
    subTaskName: 'Clean the slab',
    subTaskAssignedTo: sent.assignedTo,
    subTaskAssignedBy: me,
    subTaskNotes: [{ text: 'Twice' }],
    subTaskFileLink: [link('slab.png')],
    subTaskfileName: [],
    subTaskStartData: day(0),
    subTaskEndDate: day(1),
    subTaskNumberOfDays: 1,
    checkList: [item('Dry?', '3')],
    priority: 0,
    subTaskPredecessorTaskId: '',
    notes: [],
  };
  const first = await answer(createTask({ ...sent, subTasks: [subTask] }, 'terrace'));
  const again = await answer(createTask({ ...sent, subTasks: [subTask] }, 'terrace'));
  expect(again._id).toBe(first._id);

  const task = await load(first._id);
  expect(task).toMatchObject({
    taskType: 'Todo',
    taskName: 'Tile the terrace',
    projectId: { _id: sent.projectId, name: PROJECT },
    projectName: PROJECT,
    assignedBy: me,
    assignedToName: 'Arjun Das',
    assignedByName: 'Meera Nair',
    plannedDate: day(0),
    plannedEndDate: day(3),
    notes: [{ text: 'Start at the drain' }],
    fileLink: [link('plan.pdf')],
  });
  expect(task.checkList?.map(({ type }) => type)).toEqual(['numeric', 'yes/no', 'file', 'shortAnswer']);
  expect(new Set(task.checkList?.map(({ _id }) => _id)).size).toBe(4);
  expect(task.subTasks).toMatchObject([
    { subTaskName: 'Clean the slab', subTaskEndDate: day(1), subTaskNotes: [{ text: 'Twice' }], status: 0 },
  ]);
  expect(await load(task.subTasks![0]._id)).toMatchObject({
    task_id: first._id,
    fileLink: [link('slab.png')],
    checkList: [{ type: 'yes/no' }],
  });
});

test('lists hold what is somebody’s own, what they assigned, and what their projects hold', async () => {
  const { _id: meera } = await signInAs(MEERA);
  const id = await create('Seen in all lists');
  const flagsOf = async () => {
    const project = await projectId();
    const found: TaskListFlag[] = [];
    for (const flag of [0, 1, 2] as const) {
      const inProject = (await answer(getProjectTasks(project, flag))).some(({ _id }) => _id === id);
      const groups = await answer(getTasksOfProjects(flag));
      const group = groups.find((one) => one.projectId === project)?.tasksArray ?? [];
      const kinds = await answer(getTasksByKind(flag));
      expect(group.some(({ _id }) => _id === id)).toBe(inProject);
      expect(kinds.some(({ todoTasks = [] }) => todoTasks.some(({ _id }) => _id === id))).toBe(inProject);
      if (inProject) found.push(flag);
    }
    return found;
  };
  expect(await flagsOf()).toEqual([1, 2]);
  await signInAs(ARJUN);
  expect(await flagsOf()).toEqual([0, 2]);

  // The app filters all kinds of tasks by person and date.
  const everything = (await answer(getTasksOfProjects(2))).flatMap(({ tasksArray }) => tasksArray);
  for (const task of everything) {
    for (const field of ['assignedTo', 'assignedBy', 'startDate', 'endDate'] as const) expect(task[field]).toBeTruthy();
  }
  expect(everything.some(({ assignedBy }) => assignedBy === meera)).toBe(true);
});

test.each<[string, object[], Partial<TaskRecord>]>([
  ['completed by its status alone', [{ status: 2 }], { status: 2, progress: '100%' }],
  ['begun by its progress alone', [{ progress: '37%' }], { status: 1, progress: '37%' }],
  ['still completed when progress comes late', [{ status: 2 }, { progress: 40 }], { status: 2, progress: '40%' }],
  ['begun anew', [{ status: 2 }, { progress: '50%', status: 1 }], { status: 1, progress: '50%', endDate: day(3) }],
  [
    'held and resumed',
    [
      { holdTask: true, holdReason: 'Client Hold', holdReasonNote: 'Away' },
      { resumeTask: true, endDate: day(9), holdTask: false, holdReason: '', holdReasonNote: '' },
    ],
    { holdTask: false, holdReason: '', plannedEndDate: day(9), status: 0 },
  ],
  [
    'given another first note',
    [{ notes: [{ text: 'New' }], fileLink: [] }],
    { notes: [{ text: 'New' }, { text: 'Second' }], fileLink: [] },
  ],
])('a task is %s', async (name, changes, expected) => {
  await signInAs(MEERA);
  const taskId = await create(`Is ${name}`, { notes: [{ text: 'First' }], fileLink: [link('a.png')] });
  // The app sends the note again after a lost answer.
  for (let time = 0; time < 2; time++) await send('timelines2/add-task-note', { taskId }, { text: 'Second' });
  for (const change of changes) await send('timelines2/edit-task', { taskId }, change);
  expect(await load(taskId)).toMatchObject(expected);
});

test('work moves the days of one task from the plan to what was, those of lists stay', async () => {
  await signInAs(MEERA);
  const taskId = await create('Late start', { startDate: day(-5), endDate: day(-1) });
  const listed = async () => (await answer(getProjectTasks(await projectId(), 1))).find(({ _id }) => _id === taskId);
  expect(await load(taskId)).toMatchObject({ startDate: day(-5), endDate: day(-1) });
  await send('timelines2/edit-task', { taskId }, { status: 2 });
  const { startDate, endDate } = await load(taskId);
  for (const date of [startDate, endDate]) expect(Date.now() - Date.parse(date!)).toBeLessThan(60_000);
  expect(await listed()).toMatchObject({
    startDate: day(-5),
    endDate: day(-1),
    actualDate: startDate,
    actualEndDate: endDate,
  });
});

test('an issue on a subtask lies there, and its progress is logged with the files of each step', async () => {
  const { _id: me } = await signInAs(MEERA);
  const taskId = await create('Build the pergola');
  const people = { assignedBy: me, assignedTo: me };
  const dates = { startDate: day(0), endDate: day(2) };
  const part = { subTaskName: 'Set the posts', subTaskAssignedTo: me, subTaskStartData: day(0), subTaskEndDate: day(2) };
  const { _id: subTaskId } = await send('timelines2/add-subtask', { taskId }, { ...part, brief: 'Deep' });
  const issue = { dependencyName: 'Rock below', ...people, ...dates, notes: [{ text: '' }], priority: 3 };
  const where = { projectId: await projectId(), taskId, subTasksId: subTaskId };
  const raised = await send('timelines2/add-subtask-dependency', where, { ...issue, fileLink: [link('rock.png')] });
  expect(raised).toMatchObject({ task_id: taskId, subTask_id: subTaskId, newTaskType: 'Issue' });

  const task = await load(taskId);
  expect(task.dependencies).toEqual([]);
  expect(task.subTasks).toMatchObject([
    { notes: [{ text: 'Deep' }], subTaskDependencies: [{ dependencyName: 'Rock below', priority: 3 }] },
  ]);

  const way = { taskId, subTaskId, subTaskDependencyId: raised._id };
  const work = { uomType: 'percentage', workDoneToday: '30', totalWorkDone: 30, uomTotalWork: 100, progress: 30, status: 1 };
  const steps = [
    { ...work, updateFileLink: [link('drill.png')], isUpdatedFirstTime: true },
    { ...work, progress: 60, totalWorkDone: 60, status: undefined, updateFileLink: [] },
  ];
  for (const step of steps) await send('timelines2/edit-subTask-dependency', way, step);
  const logs = await answer(getTaskLogs(raised._id));
  expect(logs.map(({ progress, fileLink }) => [progress, fileLink])).toEqual([
    ['60%', []],
    ['30%', [link('drill.png')]],
  ]);
  expect(logs[1].subTasks?.[0].subTaskDependencies[0]).toEqual({
    userName: 'Meera Nair',
    progress: '30%',
    updateFileLink: [link('drill.png')],
  });
  expect((await load(raised._id)).fileLink).toEqual([link('rock.png'), link('drill.png')]);
  await send('timelines2/add-subtask-dependency', where, { ...issue, dependencyName: 'Plan is not updated', fileLink: [] });
  const raisedThere = (await answer(getTaskLogs(subTaskId))).map(({ logText }) => logText);
  expect(raisedThere).toEqual(['Raised an issue', 'Raised the issue “Rock below”']);

  expect(await statusOf(postReq(path('timelines2/edit-subTask', { taskId: raised._id, subTaskId }), { status: 2 }))).toBe(404);
  await send('timelines2/edit-task', { taskId }, { isDeleted: true });
  expect(await Promise.all([taskId, subTaskId, raised._id].map(load))).toEqual([null, null, null]);
});

test('work counts once, also when its report comes again or late', async () => {
  await signInAs(MEERA);
  const taskId = await create('Plaster the hall');
  await signInAs(ARJUN);
  const edit = (body: object) => statusOf(postReq(path('timelines2/edit-task', { taskId }), body));
  const unit = (uomType: string, uomTotalWork: number) => edit({ uomType, uomTotalWork, isUpdatedFirstTime: true });
  const report = (uomType: string, workDoneToday: number, progress: number, more = {}) =>
    edit({ uomType, workDoneToday, progress, ...more });
  expect(await unit('meter', 0)).toBe(400);
  for (const status of [200, 200]) expect(await unit('meter', 40)).toBe(status);
  expect(await unit('feet', 40)).toBe(409);

  await report('meter', 3, 8, { status: 1 });
  await report('meter', 3, 8, { status: 1 });
  // These reports come from a screen that hasn't loaded the latest progress.
  await report('percentage', 50, 50, { status: 1 });
  expect(await report('meter', 4, 10, { status: 1, updateFileLink: [link('lost.png')] })).toBe(409);
  // Meera's screen still shows the task as hers.
  await signInAs(MEERA);
  expect(await report('meter', 20, 100, { status: 2 })).toBe(409);
  await signInAs(ARJUN);
  await report('meter', 20, 100, { status: 2 });
  await report('meter', 20, 100, { status: 2, updateFileLink: [link('hall.png')] });
  expect(await load(taskId)).toMatchObject({ uomType: 'meter', uomTotalWork: 40, progress: '100%', status: 2, fileLink: [link('hall.png')] });
  const logs = await answer(getTaskLogs(taskId));
  expect(logs.map(({ logText, fileLink }) => [logText, fileLink])).toEqual([
    ['', [link('hall.png')]],
    ['Did 20 meters, 40 of 40 in all', []],
    ['Did 17 meters, 20 of 40 in all', []],
    ['Did 3 meters, 3 of 40 in all', []],
  ]);

  const hold = { holdTask: true, holdReason: 'Client Hold', holdReasonNote: 'Away' };
  await signInAs(MEERA);
  for (const again of [hold, hold]) expect(await edit(again)).toBe(200);
  expect(await answer(getTaskLogs(taskId))).toHaveLength(5);
});

test('work of less than a percent counts, and counts once', async () => {
  const { _id: me } = await signInAs(MEERA);
  const taskId = await create('Lay the cables', { assignedTo: me });
  const edit = (body: object) => statusOf(postReq(path('timelines2/edit-task', { taskId }), body));
  await edit({ uomType: 'meter', uomTotalWork: 1000, isUpdatedFirstTime: true });
  const report = (workDoneToday: number, totalWorkDone: number) => edit({ workDoneToday, totalWorkDone, progress: 10, status: 1 });
  // The second one comes again, the last one from a screen that hasn't loaded the latest amount.
  expect([await report(101, 101), await report(1, 102), await report(1, 102), await report(3, 100)]).toEqual([200, 200, 200, 409]);
  expect((await load(taskId)).totalWorkDone).toBe(102);
  const texts = (await answer(getTaskLogs(taskId))).map(({ logText }) => logText);
  expect(texts).toEqual(['Did 1 meter, 102 of 1000 in all', 'Did 101 meters, 101 of 1000 in all']);
});

test('only who gave a task holds or deletes it; everybody resumes it', async () => {
  await signInAs(MEERA);
  const id = await create('Paint the hall');
  const edit = (name: string, query: Query, body: object) => statusOf(postReq(path(`timelines2/${name}`, query), body));
  const both = async (body: object) => [await edit('edit-task', { taskId: id }, body), await edit('edit-observation', { id }, body)];
  const hold = { holdTask: true, holdReason: 'Internal Hold' };
  await signInAs(ARJUN);
  expect([await both(hold), await both({ isDeleted: true })]).toEqual([[403, 403], [403, 403]]);
  await signInAs(MEERA);
  expect(await both(hold)).toEqual([200, 200]);
  await signInAs(ARJUN);
  expect(await both({ holdTask: false })).toEqual([200, 200]);
  await signInAs(MEERA);
  expect(await edit('edit-task', { taskId: id }, { isDeleted: true })).toBe(200);
});

test('comments are counted, listed and logged; what a form describes itself is logged once', async () => {
  const { _id: me } = await signInAs(MEERA);
  const taskId = await create('Talk about it', { fileLink: [link('plan.pdf')] });
  const comment = { sendedBy: me, text: 'Which shade?', fileLink: [link('shade.png')], flag: 2 };
  await send('timelines2/add-comment', { taskId }, comment);
  await send('timelines2/add-comment', { taskId }, { sendedBy: me, text: 'The darker one' });
  const log = { taskId, logCreatedBy: me, isNewAdded: false, fileLink: [link('plan.pdf')] };
  await send('timelines2/save-task-logs', {}, { ...log, logText: 'Meera Nair Commented The darker one' });
  const attached = `attached files on "Talk about it"~files~${link('plan.pdf').link}`;
  await send('timelines2/save-task-logs', {}, { ...log, logText: attached });
  await send('timelines2/save-task-logs', {}, { taskId, flag: 1, userId: me, logText: 'Daily Log : Fine' });

  expect(await answer(getTaskComments(taskId))).toMatchObject([
    { text: 'Which shade?', sendedBy: me, sendedByName: 'Meera Nair', fileLink: [link('shade.png')] },
    { text: 'The darker one', fileLink: [] },
  ]);
  expect(await send('timelines2/get-comment-counts-by-taskIds', {}, { taskId: [taskId] })).toMatchObject([
    { commentCount: 2 },
  ]);
  const logs = await answer(getTaskLogs(taskId));
  expect(logs.map(({ logText, type, fileLink }) => [logText, type, fileLink])).toEqual([
    ['Daily Log : Fine', undefined, []],
    [attached, 1, [link('plan.pdf')]],
    ['Meera Nair Commented The darker one', 1, []],
    ['Added a comment', undefined, [link('shade.png')]],
  ]);
  const onDashboard = await read<{ text: string }[]>('newdashboard/get-admin-comments-app', { filter: 1 });
  expect(onDashboard.slice(-2)).toMatchObject([{ text: 'Which shade?' }, { text: 'The darker one' }]);
});

test('hours are booked on a timesheet’s task, and more are asked for', async () => {
  const KABIR = 'kabir@alderfinch.example';
  await signInAs(KABIR);
  const [sheet] = (await answer(getTasksByKind(0))).flatMap(({ timesheetTasks = [] }) => timesheetTasks);
  const way = { timesheetId: sheet.timeSheetId ?? '', phaseId: sheet.phaseId ?? '', taskId: sheet._id };
  const { additionalHours = [], plannedEndDate } = await load(sheet._id);
  await signInAs(MEERA);
  expect(await statusOf(postReq(path('timesheet/edit-timesheet-task', way), { spentHours: 11.5 }))).toBe(403);
  await signInAs(KABIR);
  await send('timesheet/edit-timesheet-task', way, { progress: 100, spentHours: 11.5, status: 2 });
  const asked = [...additionalHours, { hours: '4', note: 'Kitchen moved' }];
  await send('timesheet/edit-timesheet-task', way, { additionalHours: asked });
  const changed = await load(sheet._id);
  expect(changed).toMatchObject({ progress: '100%', spentHours: 11.5, status: 2, plannedEndDate, endDate: changed.actualEndDate });
  expect(changed.additionalHours).toEqual([...additionalHours, { ...asked.at(-1), createdAt: expect.any(String) }]);
});

test('what is added to a timeline shows there, on the planned days', async () => {
  const { _id: me } = await signInAs(MEERA);
  const [{ _id: timelineId }] = await read<{ _id: string }[]>('timelines2/get-timelines', { projectId: await projectId() });
  const task = { timelineId, taskName: 'Order samples', assignedTo: me, brief: 'Three each', startDate: day(1), endDate: day(2) };
  const added = await send('timelines2/add-task', {}, { ...task, projectId: await projectId() });
  expect(added).toMatchObject({ taskType: 'Timeline', taskName: 'Order samples' });
  const slipped = day(200);
  const part = { subTaskName: 'Veneers', subTaskAssignedTo: me, subTaskStartData: day(1), subTaskEndDate: day(1), brief: '' };
  await send('timelines2/add-subtask', { taskId: added._id }, part);
  await send('timelines2/edit-task', { taskId: added._id }, { endDate: slipped });
  await send('timelines2/edit-task', { taskId: added._id }, { status: 1 });
  const { timlineTasks } = await read<{ timlineTasks: TaskRecord[] }>('timelines2/get-timeline', { id: timelineId });
  expect(timlineTasks.at(-1)).toMatchObject({
    _id: added._id,
    startDate: day(1),
    endDate: slipped,
    notes: [{ text: 'Three each' }],
    subTasks: [{ subTaskName: 'Veneers', notes: [], subTaskDependencies: [] }],
  });

  const timelines = await read<TimelineRecord[]>('timelines2/get-timelines', { projectId: await projectId() });
  expect(timelines.find(({ _id }) => _id === timelineId)).toMatchObject({ endDate: slipped });

  const elsewhere = { ...task, projectId: await projectId('Reddy Penthouse') };
  expect(await statusOf(postReq(path('timelines2/add-task'), elsewhere))).toBe(404);
});

test('a client reads shared timelines with their tasks’ logs, and changes nothing', async () => {
  await signInAs(MEERA);
  const project = await projectId();
  const todo = await create('Not for clients');
  const lists = () => read<{ _id: string; timelineName: string }[]>('timelines2/get-timelines', { projectId: project });
  const names = (timelines: { timelineName: string }[]) => timelines.map(({ timelineName }) => timelineName);
  expect(names(await lists())).toEqual(['Design', 'Site work']);
  const [hidden] = await lists();

  await signInAs(ROHAN);
  const shared = await lists();
  expect(names(shared)).toEqual(['Site work']);
  const { timlineTasks } = await read<{ timlineTasks: TaskRecord[] }>('timelines2/get-timeline', { id: shared[0]._id });
  const taskId = timlineTasks[0]._id;
  expect(await statusOf(getTaskLogs(taskId))).toBe(200);
  const tries = [
    getTaskLogs(todo),
    getReq(path('timelines2/get-timeline', { id: hidden._id })),
    getTask(taskId),
    getTaskComments(taskId),
    getTasksOfProjects(2),
    postReq(path('timelines2/edit-task', { taskId }), { status: 2 }),
    postReq(path('timelines2/save-task-logs'), { taskId, logText: 'x' }),
    postReq(path('timelines2/edit-timeline', { timelineId: shared[0]._id }), { timelineName: 'x' }),
  ];
  expect(await Promise.all(tries.map(statusOf))).toEqual([404, 404, 403, 403, 403, 403, 403, 403]);
});

test('a client reads of progress in a task’s log, with its photos, but not what staff say about the task', async () => {
  await signInAs(MEERA);
  const timelines = await read<TimelineRecord[]>('timelines2/get-timelines', { projectId: await projectId() });
  const { _id: timelineId } = timelines.find(({ timelineName }) => timelineName === 'Site work')!;
  const { timlineTasks } = await read<{ timlineTasks: TaskRecord[] }>('timelines2/get-timeline', { id: timelineId });
  const { _id: taskId, assignedBy: logCreatedBy } = timlineTasks[0];
  const forClients = [texts.planned('Walls', 'end', new Date()), texts.status('Walls', 1), texts.progress('Walls', '40%'), texts.status('Walls', 2)];
  const forStaff = [texts.note('Walls', 'They won’t notice'), texts.files('Walls', [link('bill.pdf')]), 'Daily Log : Repaired our mistake'];
  for (const logText of [...forClients, ...forStaff]) await send('timelines2/save-task-logs', {}, { taskId, logText, logCreatedBy });
  await send('timelines2/add-comment', { taskId }, { text: 'Our costs', fileLink: [link('costs.pdf')], flag: 2 });
  await send('timelines2/edit-task', { taskId }, { holdTask: true, holdReason: 'Client Hold', holdReasonNote: 'They don’t pay' });
  await signInAs(ARJUN);
  await send('timelines2/edit-task', { taskId }, { progress: '50%', workDoneToday: 50, updateFileLink: [link('walls.png')] });

  await signInAs(ROHAN);
  const logs = await answer(getTaskLogs(taskId));
  expect(logs.map(({ logText }) => logText)).toEqual(['Did 50% of the work', ...forClients.toReversed()]);
  expect(logs.flatMap(({ fileLink }) => fileLink)).toEqual([link('walls.png')]);
});

test('people who tick points of one checklist at the same moment lose none of them', async () => {
  await signInAs(MEERA);
  const taskId = await create('Check the doors', { checkList: ['Hinges', 'Locks', 'Handles'].map((name) => item(name, '3')) });
  const { checkList: read = [] } = await load(taskId);
  const tick = ({ _id }: ChecklistEntry) => editChecklist(taskId, { read, checkList: withAnswer(read, _id!, 'Yes') });
  await Promise.all(read.map((one) => answer(tick(one))));
  expect((await load(taskId)).checkList?.map(({ type }) => type)).toEqual(['Yes', 'Yes', 'Yes']);
});

test('two people who move a task’s days never let it end before it starts', async () => {
  await signInAs(MEERA);
  const taskId = await create('Plaster', { startDate: day(0), endDate: day(3) });
  const move = (changes: { startDate?: string; endDate?: string }) => statusOf(editTask({ taskId }, changes));
  expect([await move({ startDate: day(2) }), await move({ endDate: day(1) })]).toEqual([200, 409]);
  expect([await move({ startDate: day(7) }), await move({ startDate: day(7), endDate: day(9) })]).toEqual([409, 200]);
  // Issues start at the hour at which they are raised, and end at midnight.
  expect(await move({ startDate: new Date(Date.parse(day(9)) + 82_800_000).toISOString() })).toBe(200);
  expect(await load(taskId)).toMatchObject({ endDate: day(9) });
});

test('another firm reaches no task, and nothing odd is stored', async () => {
  await signInAs(MEERA);
  const sent = await draft('Ours');
  const { _id: taskId } = await answer(createTask(sent, 'ours'));
  const odd = [{ progress: 'half' }, { status: 7 }, { endDate: 'soon' }, { fileLink: 'null' }, { assignedTo: 'nobody' }];
  const answers = odd.map((body) => statusOf(postReq(path('timelines2/edit-task', { taskId }), body)));
  expect(await Promise.all(answers)).toEqual([400, 400, 400, 400, 404]);

  await signInAs('tara@boseinteriors.example');
  expect(await answer(getTask(taskId))).toBeNull();
  expect(await answer(getTasksOfProjects(2))).toEqual([]);
  const tries = [
    createTask(sent, 'theirs'),
    getTaskLogs(taskId),
    getTaskComments(taskId),
    getProjectMembers(sent.projectId),
    getProjectTasks(sent.projectId, 2),
    postReq(path('timelines2/edit-task', { taskId }), { status: 2 }),
    postReq(path('timelines2/add-comment', { taskId }), { text: 'x' }),
    postReq(path('timelines2/get-comment-counts-by-taskIds'), { taskId: [taskId] }),
  ];
  expect(await Promise.all(tries.map(statusOf))).toEqual(tries.map(() => 404));
});
