import type { File } from '../files/records';
import type { StoredQuotation } from '../quotations/quotations';
import type { StoredTask } from '../tasks/tasks';
import { countFiles, countTasks, listTasks, sumAccounts } from './figures';

const NOW = new Date(2024, 2, 13, 9, 30);
const MIDNIGHT = new Date(2024, 2, 13).getTime();
/** Returns the time at `hour` o'clock, `days` days after `NOW`. */
const at = (days: number, hour = 12) => new Date(2024, 2, 13 + days, hour).toISOString();

const task = (name: string, more: Partial<StoredTask>) =>
  ({ name, taskType: 'Todo', projectId: 'p', status: 0, createdAt: at(-30), ...more }) as StoredTask;

const done = (days: number) => ({ status: 2, completedAt: at(days) });

test('counts tasks and compares them with the week before', () => {
  const counts = countTasks(
    [
      task('overdue for long', { endDate: at(-20), status: 1, startedAt: at(-25) }),
      task('overdue since this week', { endDate: at(-2) }),
      task('due today', { endDate: at(0, 1), createdAt: at(-1) }),
      task('late, but done by now', { endDate: at(-20), ...done(-3) }),
      task('done this week', { endDate: at(5), ...done(-1) }),
      task('done the week before', { endDate: at(-9), ...done(-9) }),
      task('overdue since yesterday', { endDate: at(-1), status: 1, startedAt: at(-2) }),
      task('due in three days', { endDate: at(3) }),
    ],
    NOW,
    MIDNIGHT,
  );
  expect(counts).toEqual({
    allTasksCount: 8,
    openTask: 5,
    tasksAddedThisWeekCount: 1,
    delayedTaskCount: 3,
    delayedTaskPercentChange: 50,
    inProgressCount: 2,
    tasksStartedThisWeekCount: 1,
    completedTaskCount: 3,
    completedTaskPercentChange: 100,
  });
  expect(countTasks([], NOW, MIDNIGHT)).toMatchObject({ delayedTaskPercentChange: 0, completedTaskPercentChange: 0 });
});

test('lists what runs today and what comes, soonest last', () => {
  const tasks = [
    task('ends today', { startDate: at(-3), endDate: at(0, 1) }),
    task('runs on', { startDate: at(0, 23), endDate: at(4) }),
    task('overdue', { startDate: at(-3), endDate: at(-1) }),
    task('done', { startDate: at(-3), endDate: at(2), ...done(0) }),
    task('tomorrow', { startDate: at(1, 0), endDate: at(2) }),
    task('next week', { startDate: at(7), endDate: at(9) }),
  ];
  const names = (when: 'today' | 'upcoming') =>
    listTasks(tasks, when, MIDNIGHT, () => 'Villa').map(({ taskName }) => taskName);
  expect(names('today')).toEqual(['runs on', 'ends today']);
  expect(names('upcoming')).toEqual(['next week', 'tomorrow']);
});

test('a day is the one of the phone, wherever the services run', () => {
  // In India it is already the 14th, the day on which the first task is due.
  const now = new Date('2024-03-13T20:00:00Z');
  const midnight = Date.parse('2024-03-13T18:30:00Z');
  const due = task('due today', { startDate: '2024-03-13T18:30:00Z', endDate: '2024-03-13T18:30:00Z' });
  const next = task('tomorrow', { startDate: '2024-03-14T18:30:00Z', endDate: '2024-03-14T18:30:00Z' });
  const late = task('yesterday', { startDate: '2024-03-13T09:00:00Z', endDate: '2024-03-13T18:29:00Z' });
  const names = (when: 'today' | 'upcoming') => listTasks([due, next, late], when, midnight, () => '').map(({ taskName }) => taskName);
  expect(countTasks([due, next, late], now, midnight).delayedTaskCount).toBe(1);
  expect([names('today'), names('upcoming')]).toEqual([['due today'], ['tomorrow']]);
});

test('each file has one state', () => {
  const file = (status: number, isSendForApproval = false) => ({ status, isSendForApproval }) as File;
  expect(countFiles([file(0), file(0, true), file(2, true), file(3), file(4), file(4)])).toEqual({
    totalFiles: 6,
    noProgressCount: 1,
    inDiscussionCount: 3,
    approvedCount: 1,
    inExecutionCount: 1,
  });
});

test('the balance is what was paid less what was spent; of quotations the last versions count that stand', () => {
  const quotation = (boqUid: string, netTotal: unknown, more = {}) => ({ boqUid, netTotal, isApprovedByTM: 3, ...more }) as StoredQuotation;
  const quotations = [
    quotation('a', '900.10', { isApprovedByTM: 2 }),
    quotation('a', '850.10'),
    quotation('b', 100.2),
    quotation('c', 70, { isApprovedByTM: 2 }),
    quotation('d', 70, { isDraft: 'true' }),
  ];
  const common = { projectId: 'p', description: '' };
  const credits = [300.1, 100.2].map((credit) => ({ ...common, woId: 'w', credit }));
  expect(sumAccounts(quotations, credits, [{ ...common, poId: 'o', date: '', debit: 550 }])).toEqual({
    boqValue: 950.3,
    paymentReceived: 400.3,
    expensesMade: 550,
    balance: -149.7,
  });
});
