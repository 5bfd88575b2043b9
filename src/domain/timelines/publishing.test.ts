import { getState, getStore } from '@/store';
import { clearEditTimelineObj, initializeSingleTimelineTasksArr } from '@/store/timeline/actions';
import type { TimelineEditValue } from '@/store/timeline/types';
import { storeUserInfo } from '@/store/userInfo/actions';
import type { TaskRecord } from '../tasks/types';
import { draftEdit } from './edits';
import { publishEdits } from './publishing';

const wall = { link: 'f/wall.png' };
const addedMeanwhile = { link: 'f/site.png' };
const tasks = [
  { _id: 'a', taskName: 'Tiles', fileLink: [wall], subTasks: [{ _id: 's', subTaskName: 'Cut' }] },
  { _id: 'b', taskName: 'Paint' },
] as TaskRecord[];

let sent: string[];
let failing: string;

beforeEach(() => {
  sent = [];
  failing = 'nothing';
  getStore().dispatch(storeUserInfo({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha' } }));
  getStore().dispatch(clearEditTimelineObj());
  getStore().dispatch(initializeSingleTimelineTasksArr(tasks));
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, { body } = {}) => {
    const { pathname, search, searchParams } = new URL(String(address));
    const name = pathname.replace('/api/timelines2/', '');
    if (name === 'get-specific-task') return Response.json({ _id: searchParams.get('id'), fileLink: [wall, addedMeanwhile] });
    const { logText, taskId, ...posted } = JSON.parse(String(body));
    const request = `${name}${search} ${JSON.stringify(posted)}`;
    sent.push(name === 'save-task-logs' ? `${taskId}: ${logText}` : request);
    return new Response('{}', { status: request.includes(failing) ? 500 : 200 });
  });
});
afterEach(() => jest.restoreAllMocks());

type Edits = [key: string, value: TimelineEditValue][];
const draft = (edits: Edits) => edits.forEach(([key, value]) => draftEdit(key, value));

// The tests run one or two hours ahead of UTC, where a local midnight is still the evening before.
const day = new Date(2026, 5, 9);
const written = day.toLocaleDateString();

test.each<[string, Edits, string[]]>([
  [
    'names after all others, the last one first, and the timeline’s at the end',
    [
      ['T#t#TN', 'Site'],
      ['MT#t#a#TN', 'Floor'],
      ['MTST#t#a#s#TN', 'Saw'],
      ['MT#t#b#TN', 'Colour'],
      ['MT#t#a#AT', 'arjun'],
    ],
    [
      'edit-task?taskId=a {"assignedTo":"arjun"}',
      'a: assigned "Tiles" to~receiver~arjun',
      'edit-task?taskId=b {"taskName":"Colour"}',
      'b: renamed task "Paint" to "Colour"',
      'edit-subTask?taskId=a&subTaskId=s {"subTaskName":"Saw"}',
      'a: renamed task "Cut" to "Saw"',
      'edit-task?taskId=a {"taskName":"Floor"}',
      'a: renamed task "Tiles" to "Floor"',
      'edit-timeline?timelineId=t {"timelineName":"Site"}',
    ],
  ],
  [
    'a task’s days in one request, its note and files',
    [
      ['MT#t#a#ED', day],
      ['MT#t#b#SD', day],
      ['MT#t#a#SD', day],
      ['MT#t#a#N', 'wet'],
      ['MT#t#a#F', [{ link: 'f/b.pdf' }]],
    ],
    [
      'edit-task?taskId=a {"startDate":"2026-06-08T22:00:00.000Z","endDate":"2026-06-08T22:00:00.000Z"}',
      `a: set the start date of "Tiles" to "${written}"`,
      `a: set the end date of "Tiles" to "${written}"`,
      'edit-task?taskId=b {"startDate":"2026-06-08T22:00:00.000Z"}',
      `b: set the start date of "Paint" to "${written}"`,
      'add-task-note?taskId=a&userId=asha {"text":"wet"}',
      'a: added note on "Tiles"~note~wet',
      'edit-task?taskId=a {"fileLink":[{"link":"f/wall.png"},{"link":"f/site.png"},{"link":"f/b.pdf"}]}',
      'a: attached files on "Tiles"~files~f/b.pdf',
    ],
  ],
  [
    'a subtask’s days, assignee and note',
    [
      ['MTST#t#a#s#SD', day],
      ['MTST#t#a#s#AT', 'arjun'],
      ['MTST#t#a#s#N', 'dry'],
    ],
    [
      'edit-subTask?taskId=a&subTaskId=s {"subTaskStartData":"2026-06-08T22:00:00.000Z"}',
      `a: set the start date of "Cut" to "${written}"`,
      'edit-subTask?taskId=a&subTaskId=s {"subTaskAssignedTo":"arjun"}',
      'a: assigned "Cut" to~receiver~arjun',
      'save-subtask-note?taskId=a&subTasksId=s {"text":"dry"}',
      'a: added note on "Cut"~note~dry',
    ],
  ],
  [
    'nothing of a task that has gone, no name that was typed back, and no files that were taken off again',
    [
      ['MT#t#b#TN', 'Paint'],
      ['MT#t#gone#N', 'wet'],
      ['MT#t#a#F', []],
    ],
    [],
  ],
])('publishes %s', async (_, edits, expected) => {
  draft(edits);
  expect(await publishEdits()).toBeUndefined();
  expect(sent).toEqual(expected);
});

test('what fails in the middle stays pending, alone, and its log line is not written', async () => {
  failing = 'assignedTo';
  draft([
    ['MT#t#a#N', 'wet'],
    ['MT#t#a#AT', 'arjun'],
    ['MT#t#b#SD', day],
  ]);
  expect(await publishEdits()).toBeDefined();
  expect(sent.map((line) => line.split(' ')[0])).toEqual([
    'add-task-note?taskId=a&userId=asha',
    'a:',
    'edit-task?taskId=a',
    'edit-task?taskId=b',
    'b:',
  ]);
  expect(getState().timelineReducer.editTimelineObj).toEqual({ 'MT#t#a#AT': 'arjun' });
});
