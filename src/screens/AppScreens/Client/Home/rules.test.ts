import type { FileObj } from '@/domain/drawings/types';
import { overdueDays } from '@/domain/portal/overdue';
import { countDrawings, groupTasks } from './figures';
import { targetOf } from './updateKinds';

const now = new Date(2026, 2, 10, 15);
const on = (day: number, hour = 0) => new Date(2026, 2, day, hour).toISOString();

test.each([
  ['ended yesterday', on(1), on(9, 18), 'delayed', 0],
  ['ended three days and five hours before midnight', on(1), on(6, 19), 'delayed', 3],
  ['ends today, at the midnight that the app stores', on(1), on(10), 'inProgress', 0],
  ['ended earlier today', on(1), on(10, 9), 'inProgress', 0],
  ['starts today', on(10), on(12), 'inProgress', 0],
  ['starts tomorrow', on(11), on(12), 'upcoming', 0],
  ['has no days', '', '', undefined, 0],
])('a task that %s', (_, startDate, endDate, group, late) => {
  const none = { inProgress: 0, delayed: 0, upcoming: 0 };
  expect(groupTasks([{ startDate, endDate }], now)).toEqual(group ? { ...none, [group]: 1 } : none);
  expect(overdueDays({ startDate, endDate }, new Date(2026, 2, 10).getTime())).toBe(late);
});

test('drawings by their state, also within folders', () => {
  const files: Partial<FileObj>[] = [
    { status: 2, isSendForExecution: true },
    { status: 0, isSelfApproved: true },
    { status: 0, isSelfApproved: true, isSendForApproval: true },
    { status: 0 },
    { status: 3, isSendForExecution: true },
  ];
  const fileDetails = files as FileObj[];
  const none = {} as { fileDetails: FileObj[] };
  expect(countDrawings([{ fileDetails: fileDetails.slice(0, 3) }, none, { fileDetails: fileDetails.slice(3) }])).toEqual({
    total: 5,
    approved: 2,
    inDiscussion: 2,
    inExecution: 1,
  });
});

test.each([
  ['Quotation', { screen: 'Quotation', params: { projectId: 'p' } }],
  ['Timeline ', { screen: 'Timelines', params: { projectId: 'p' } }],
  ['Timeline', undefined],
  ['file manager', { screen: 'Drawings', params: { projectId: 'p' } }],
  ['task', { screen: 'Client_Home', params: { screen: 'Tasks', params: { projectId: 'p' } } }],
  ['Accounts', undefined],
])('an update of "%s"', (featureName, target) => expect(targetOf({ featureName, projectId: 'p' })).toEqual(target));
