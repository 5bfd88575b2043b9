import { daysLate, groupByDate, groupInProject, hasOpenIssue, nameOf, taskNamedIn } from './standing';
import type { TaskRecord } from './types';

const now = new Date('2026-07-15T14:00:00+02:00');
const day = (date: number) => `2026-07-${date}T22:30:00+02:00`;
const taskFrom = (fields: Partial<TaskRecord>) => ({ taskType: 'Todo', status: 0, progress: '0%', ...fields }) as TaskRecord;

const groupsOf = (groups: Record<string, TaskRecord[]>) => Object.keys(groups).filter((name) => groups[name].length > 0);

test.each<[string, Partial<TaskRecord>, string[], string[]]>([
  ['ended yesterday', { startDate: day(10), endDate: day(14) }, ['delayed'], ['delayed']],
  ['ends today', { startDate: day(10), endDate: day(15) }, ['inProgress'], ['in progress']],
  ['is today only', { startDate: day(15), endDate: day(15) }, ['inProgress'], ["today's"]],
  ['starts tomorrow', { startDate: day(16), endDate: day(18) }, ['upcoming'], ['upcoming']],
  ['ended yesterday, completed', { startDate: day(10), endDate: day(14), status: 2 }, ['completed'], ['completed']],
  ['ended yesterday at 100%', { startDate: day(10), endDate: day(14), status: 1, progress: '100%' }, ['delayed'], ['delayed', 'completed']],
  ['runs at 100', { startDate: day(10), endDate: day(18), status: 1, progress: '100' }, ['completed'], ['completed']],
  ['was rejected', { startDate: day(10), endDate: day(18), status: 3 }, ['inProgress'], ['in progress']],
  ['has no end', { startDate: day(10), endDate: '' }, [], []],
  [
    'is a subtask',
    { taskType: 'SubTask', subTaskStartData: day(16), subTaskEndDate: day(18), startDate: day(10), endDate: day(11) },
    ['upcoming'],
    ['upcoming'],
  ],
  [
    'is a material request',
    { taskType: 'Material Request', startDate: day(10), dueDate: day(14), endDate: day(18) },
    ['delayed'],
    ['delayed'],
  ],
])('a task that %s', (_, fields, inProject, byDate) => {
  expect(groupsOf(groupInProject([taskFrom(fields)], now))).toEqual(inProject);
  expect(groupsOf(groupByDate([taskFrom(fields)], now))).toEqual(byDate);
});

test('days late are calendar days, also over a change of the clocks', () => {
  const late = taskFrom({ endDate: '2026-03-28T23:00:00+01:00' });
  expect(daysLate(late, new Date('2026-03-30T00:30:00+02:00'))).toBe(2);
  expect(daysLate(taskFrom({}), now)).toBeNaN();
});

test('a notice names a task by its whole name only, and an issue before its task', () => {
  const tasks = ['', 'Tile', 'Tile floor', 'Leak'].map((taskName) => taskFrom({ taskName }));
  const named = (notice: string) => nameOf(taskNamedIn(notice, tasks) ?? {});
  expect(named('Meera Nair assigned you “Tile floor”')).toBe('Tile floor');
  expect(named('Meera Nair raised “Leak” in “Tile floor”')).toBe('Leak');
  expect(taskNamedIn('Meera Nair assigned you “floor”', tasks)).toBeUndefined();
});

test('a task is named by the first name that it has, and its issues are open until they are completed', () => {
  expect(nameOf({ taskName: '', subTaskName: 'Fix tiles', dependencyName: 'No power' })).toBe('Fix tiles');
  const issues = (...statuses: number[]) => statuses.map((status) => taskFrom({ status }));
  expect(hasOpenIssue(taskFrom({ dependencies: issues(2, 0) }))).toBe(true);
  expect(hasOpenIssue(taskFrom({ dependencies: issues(2), subTaskDependencies: issues(2) }))).toBe(false);
});
