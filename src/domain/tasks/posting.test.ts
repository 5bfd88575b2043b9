import { getState, getStore } from '@/store';
import { clearUpdateTask, updateTask } from '@/store/taskManager/actions';
import type { TaskEditValue } from '@/store/taskManager/types';
import { storeUserInfo } from '@/store/userInfo/actions';
import { postTaskEdits } from './posting';
import { itemsOf, statusAfterSteps } from './tree';
import type { TaskRecord } from './types';

const record = (fields: Partial<TaskRecord>) => ({ status: 0, progress: '0%', fileLink: [], ...fields }) as TaskRecord;
const issue = (_id: string) => record({ _id, dependencyName: `Issue ${_id}` });
const tree = record({
  _id: 't',
  taskName: 'Tiles',
  dependencies: [issue('d1'), issue('d2')],
  subTasks: [
    record({ _id: 's1', subTaskName: 'Cut', status: 1, progress: '30%', subTaskDependencies: [issue('x')] }),
    record({ _id: 's2', subTaskName: 'Lay', status: 2, progress: '100%' }),
  ],
});

let sent: string[];
let failing: string;
let failure: [answer: string, status: number];

beforeEach(() => {
  sent = [];
  failing = 'nothing';
  failure = ['{}', 500];
  getStore().dispatch(storeUserInfo({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha' } }));
  getStore().dispatch(clearUpdateTask());
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, { body } = {}) => {
    const { pathname, search } = new URL(String(address));
    const name = pathname.replace('/api/timelines2/', '');
    if (name === 'get-specific-task') return Response.json({ _id: 't' });
    const { logText, taskId, ...posted } = JSON.parse(String(body));
    sent.push(name === 'save-task-logs' ? `${taskId}: ${logText}` : `${name}${search} ${JSON.stringify(posted)}`);
    const [answer, status] = name === failing ? failure : ['{}', 200];
    return new Response(answer, { status });
  });
});
afterEach(() => jest.restoreAllMocks());

type Edits = Record<string, TaskEditValue>;
const draft = (edits: Edits) => Object.entries(edits).forEach(([key, value]) => getStore().dispatch(updateTask({ key, value })));
const left = () => getState().taskManagerReducer.updateTaskObj;

const photo = [{ link: 'f/wall.png' }];

test.each<[string, Edits, string[]]>([
  [
    'a task, in the order of the edits',
    { 'MT#t#N': 'a~b', 'MT#t#P': '5%', 'MT#t#F': photo },
    [
      'add-task-note?taskId=t&userId=asha {"text":"a~b"}',
      't: added note on "Tiles"~note~a~b',
      'edit-task?taskId=t {"progress":"5%","status":1}',
      't: changed progress of "Tiles" to 5%',
      'edit-task?taskId=t {"fileLink":[{"link":"f/wall.png"}]}',
      't: attached files on "Tiles"~files~f/wall.png',
    ],
  ],
  [
    'an issue',
    { 'MTDT#t#d2#N': 'delete', 'MTDT#t#d2#S': 3 },
    [
      'save-dependency-note?taskId=t&dependencyId=d2 {"text":"delete"}',
      't: added note on "Issue d2"~note~delete',
      'edit-task-dependency?taskId=t&dependencyId=d2 {"status":3}',
      't: rejected "Issue d2"',
    ],
  ],
  [
    'a subtask',
    { 'MTST#t#s1#N': 'wet', 'MTST#t#s1#S': 0 },
    [
      'save-subtask-note?taskId=t&subTasksId=s1 {"text":"wet"}',
      't: added note on "Cut"~note~wet',
      'edit-subTask?taskId=t&subTaskId=s1 {"status":0}',
      't:  "Cut"',
    ],
  ],
  [
    "a subtask's issue",
    { 'MTSTDT#t#s1#x#N': 'wet', 'MTSTDT#t#s1#x#P': '9%' },
    [
      'save-subtask-dependency-note?taskId=t&subTasksId=s1&subTaskDependenciesId=x {"text":"wet"}',
      't: added note on "Issue x"~note~wet',
      'edit-subTask-dependency?taskId=t&subTaskId=s1&subTaskDependencyId=x {"progress":"9%"}',
      't: changed progress of "Issue x" to 9%',
    ],
  ],
  [
    'nothing that changes nothing',
    { 'MT#t#N': '', 'MTST#t#s1#S': 1, 'MTST#t#s1#P': '30%', 'MT#t#X': 1, 'MT#other#S': 1, 'MTDT#t#gone#S': 1 },
    [],
  ],
  [
    'a status instead of the progress drafted after it, and progress instead of the start that it means',
    { 'MT#t#S': 2, 'MT#t#P': '5%', 'MTDT#t#d1#S': 1, 'MTDT#t#d1#P': '1%' },
    [
      'edit-task?taskId=t {"status":2}',
      't: completed "Tiles"',
      'edit-task-dependency?taskId=t&dependencyId=d1 {"progress":"1%"}',
      't: changed progress of "Issue d1" to 1%',
    ],
  ],
])('posts %s', async (_, edits, expected) => {
  draft(edits);
  expect(await postTaskEdits([tree])).toBeUndefined();
  expect(sent).toEqual(expected);
  expect(Object.values(left()).filter((value) => value !== '')).toEqual([]);
});

test('a report takes the notes itself, and changes only what was changed', async () => {
  draft({ 'MTST#t#s1#N': 'Dry', 'MT#t#S': 1, 'MT#t#P': '5%' });
  const saveNote = jest.fn(async () => ({}));
  await postTaskEdits([tree], { saveNote, progressBegins: false });
  expect(saveNote).toHaveBeenCalledWith(expect.objectContaining({ ids: ['t', 's1'] }), 'Dry');
  expect(sent).toEqual([
    expect.stringContaining('~note~Dry'),
    'edit-task?taskId=t {"status":1}',
    't: started "Tiles"',
    'edit-task?taskId=t {"progress":"5%"}',
    't: changed progress of "Tiles" to 5%',
  ]);
});

test('what fails in the middle stays in the draft, alone, and is posted again', async () => {
  failing = 'edit-task';
  const edits = { 'MT#t#N': 'first', 'MT#t#S': 1, 'MTDT#t#d1#S': 2 };
  draft(edits);
  expect((await postTaskEdits([tree]))?.response?.status).toBe(500);
  expect(sent.map((line) => line.split('?')[0])).toEqual([
    'add-task-note',
    't: added note on "Tiles"~note~first',
    'edit-task',
    'edit-task-dependency',
    't: completed "Issue d1"',
  ]);
  expect(left()).toEqual({ 'MT#t#N': '', 'MT#t#S': 1 });
  failing = 'nothing';
  sent = [];
  expect(await postTaskEdits([tree])).toBeUndefined();
  expect(sent).toEqual(['edit-task?taskId=t {"status":1}', 't: started "Tiles"']);
});

test('edits of a deleted task leave the draft, as no retry could store them; those that a proxy refuses stay', async () => {
  failing = 'edit-task';
  draft({ 'MT#t#S': 1, 'MTDT#t#d1#S': 2 });
  failure = ['default backend - 404', 404];
  await postTaskEdits([tree]);
  expect(left()).toEqual({ 'MT#t#S': 1 });
  failure = ['{"message":"No such task"}', 404];
  expect((await postTaskEdits([tree]))?.response?.status).toBe(404);
  expect(left()).toEqual({});
});

test('a failed log line keeps nothing in the draft', async () => {
  failing = 'save-task-logs';
  draft({ 'MT#t#S': 1, 'MTDT#t#d1#S': 1 });
  expect(await postTaskEdits([tree])).toBeUndefined();
  expect(left()).toEqual({});
});

test('a tree stands in the order in which it is shown', () => {
  expect(itemsOf(tree).map(({ ids }) => ids.join('/'))).toEqual(['t', 't/d1', 't/d2', 't/s1', 't/s1/x', 't/s2']);
});

test.each([
  [{}, false, 0],
  [{ 'MT#t#P': '1%' }, false, 1],
  [{ 'MT#t#P': '0%' }, false, 0],
  [{}, true, 1],
])('after the steps %j, reopened %j, the status is %i', (edits, reopened, status) => {
  expect(statusAfterSteps(itemsOf(tree)[0], edits, reopened)).toBe(status);
});
