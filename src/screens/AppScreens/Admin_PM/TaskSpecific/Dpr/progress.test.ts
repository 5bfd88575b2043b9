import type { TaskRecord } from '@/domain/tasks/types';
import type { DprUpdatedTask } from '@/store/dpr/types';
import { canFall, canRise, choicesOf, isReported, reportedOf, stepDown, stepUp, withUpdate } from './progress';

test.each([
  ['up from the start', stepUp, 0, { progress: 1, status: 1 }],
  ['up to the end', stepUp, 99, { progress: 100, status: 2 }],
  ['down from the end', stepDown, 100, { progress: 99, status: 1 }],
  ['down to the start', stepDown, 1, { progress: 0, status: 0 }],
])('a step %s', (_, step, progress, expected) => {
  expect(step({ progress, status: 1 })).toEqual(expected);
});

test('steps end at 100 and at what is stored', () => {
  expect([canRise({ progress: 99, status: 1 }), canRise({ progress: 100, status: 2 })]).toEqual([true, false]);
  expect([canFall({ progress: 41, status: 1 }, 40), canFall({ progress: 40, status: 1 }, 40)]).toEqual([true, false]);
});

test.each([
  [0, [0, 1, 2]],
  [1, [1, 2]],
  [2, []],
])('a task with status %i may be set to %j', (status, expected) => {
  expect(choicesOf(status, 40).map((choice) => choice.status)).toEqual(expected);
});

test.each([
  ['35', 35],
  ['35%', 35],
  [undefined, 0],
])('a stored progress of %s is read as %i', (progress, expected) => {
  expect(reportedOf({ status: 1, progress } as TaskRecord).progress).toBe(expected);
});

test('the report keeps one update for each task, its latest', () => {
  const update = (taskId: string, progress: string) => ({ taskId, progress, projectId: 'p' }) as DprUpdatedTask;
  let buffer = withUpdate({}, update('a', '1%'));
  buffer = withUpdate(buffer, update('b', '2%'));
  buffer = withUpdate(buffer, update('a', '3%'));
  expect(buffer.p.map(({ taskId, progress }) => `${taskId} ${progress}`)).toEqual(['a 3%', 'b 2%']);
  const task = (_id: string, projectId: TaskRecord['projectId']) => ({ _id, projectId }) as TaskRecord;
  expect([isReported(buffer, task('a', { _id: 'p', name: 'P' })), isReported(buffer, task('c', 'p'))]).toEqual([true, false]);
});
