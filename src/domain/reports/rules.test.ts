import type { DprUpdatedTask } from '@/store/dpr/types';
import type { TaskRecord } from '../tasks/types';
import { countByStatus } from './counts';
import { groupOwnTasks, reportOf } from './making';
import { isInRange, rangeOptions, reportTime } from './range';

const now = new Date('2026-03-31T00:30:00');

test.each<[createdAt: string, passes: string[]]>([
  ['2026-03-31T00:05:00', ['Any time', 'Past 3 days', 'Past week', 'Past month', 'Past year']],
  // In some time zones the clocks change between this day and `now`.
  ['2026-03-28T00:05:00', ['Any time', 'Past 3 days', 'Past week', 'Past month', 'Past year']],
  ['2026-03-27T23:59:00', ['Any time', 'Past week', 'Past month', 'Past year']],
  ['2026-03-24T23:59:00', ['Any time', 'Past week', 'Past month', 'Past year']],
  ['2026-03-01T08:00:00', ['Any time', 'Past month', 'Past year']],
  ['2025-03-31T08:00:00', ['Any time', 'Past year']],
  ['2025-03-30T08:00:00', ['Any time']],
])('a report of %s', (createdAt, passes) => {
  const picked = { start: new Date('2026-04-02T00:00:00'), end: now };
  const fitting = rangeOptions.filter((option) => isInRange({ createdAt }, option, picked, now));
  expect(fitting.map(({ text }) => text)).toEqual(passes);
});

test('a custom range includes both of its days, and lets all through until it is picked', () => {
  const custom = rangeOptions[5];
  const range = { start: new Date('2026-03-10T00:00:00'), end: new Date('2026-03-12T00:00:00') };
  const days = ['2026-03-09T23:59:00', '2026-03-10T00:01:00', '2026-03-12T23:59:00', '2026-03-13T00:00:00'];
  expect(days.map((createdAt) => isInRange({ createdAt }, custom, range, now))).toEqual([false, true, true, false]);
  expect(isInRange({ createdAt: days[0] }, custom, undefined, now)).toBe(true);
});

test.each([
  ['00:05', '12:05AM'],
  ['09:07', '9:07AM'],
  ['12:00', '12:00PM'],
  ['14:05', '2:05PM'],
])('a report made at %s shows %s', (time, shown) => {
  expect(reportTime({ createdAt: `2026-03-10T${time}:00` })).toBe(shown);
});

test.each<[progress: string | number, startDate: string, endDate: string, status: string | undefined]>([
  ['0%', '2026-03-30', '2026-04-02', 'notStarted'],
  ['7%', '2026-03-30', '2026-04-02', 'inProgress'],
  [45, '2026-03-30', '2026-04-02', 'inProgress'],
  ['100%', '2026-03-30', '2026-04-02', 'completed'],
  ['100%', '2026-03-20', '2026-03-30', 'delayed'],
  // The task's last day isn't over yet.
  ['40%', '2026-03-20', '2026-03-31T18:00:00', 'inProgress'],
  ['40%', '2026-04-20', '2026-03-20', 'inProgress'],
  ['40%', '', '2026-03-20', 'inProgress'],
  ['soon', '2026-03-30', '2026-04-02', undefined],
  ['101%', '2026-03-30', '2026-04-02', undefined],
])('a task at %s from %s to %s counts as %s', (progress, startDate, endDate, status) => {
  const counts = countByStatus([{ progress, startDate, endDate }], now);
  expect(Object.entries(counts).filter(([, count]) => count > 0)).toEqual(status ? [[status, 1]] : []);
});

const taskIn = (projectId: string, projectName: string, fields: Partial<TaskRecord> = {}) =>
  ({ taskType: 'Todo', assignedTo: 'me', projectId, projectName, ...fields }) as TaskRecord;

test('own tasks are grouped by project; approvals and others’ tasks stay out', () => {
  const groups = groupOwnTasks(
    [
      taskIn('b', 'attic'),
      taskIn('c', 'Villa'),
      taskIn('b', 'attic', { assignedTo: 'you', subTaskAssignedTo: 'me' }),
      taskIn('b', 'attic', { taskType: 'Approval Task' }),
      taskIn('a', 'Barn', { assignedTo: 'you' }),
    ],
    ['a', 'b', 'c'].map((_id) => ({ _id, name: `Picked ${_id}` })),
    'me',
  );
  expect(groups.map(({ projectName, tasks }) => [projectName, tasks.length])).toEqual([
    ['Villa', 1],
    ['attic', 2],
    ['Picked a', 0],
  ]);
});

test('a report has each updated task, and the requests of its own projects alone', () => {
  const update = (taskId: string, comment = '') => ({ taskId, comment }) as DprUpdatedTask;
  const made = {
    allUpdatedTasksArr: { villa: [update('tiles', 'Two boxes short'), update('paint')], barn: [update('roof')] },
    materialRequestIdsObj: { barn: ['slate', 'nails'], attic: ['wool'] },
  };
  expect(reportOf('me', made)).toEqual({
    userId: 'me',
    projectId: ['villa', 'barn'],
    tasks: [
      { task: 'tiles', note: 'Two boxes short' },
      { task: 'paint', note: '' },
      { task: 'roof', note: '' },
    ],
    materialRequests: ['slate', 'nails'],
  });
});
