import type { DashboardTask } from './types';
import { approvalIcon, latestApprovals } from './approvals';
import { identifyTaskDetailsFunction } from './taskDetails';

test.each<[Partial<DashboardTask>, string, string]>([
  [{ timelineId: 't', observationId: 'o' }, 'task', 'Timeline'],
  [{ MaterialRequestId: 'm', observationId: 'o' }, 'task', 'MaterialRequest'],
  [{ timelineId: '', observationId: 'o', taskId: 'TSP-1' }, 'observation', 'Observation'],
  [{ taskId: 'AF-tsp-12' }, 'task', 'Timesheet'],
  [{ taskId: 'Tsp-12' }, 'task', 'ToDo'],
  [{}, 'task', 'ToDo'],
])('%j goes by its %s name, as %s', (ids, taskName, taskType) => {
  const task = { taskName: 'task', observationName: 'observation', taskType: 'Todo', projectName: { name: '' }, ...ids };
  expect(identifyTaskDetailsFunction(task)).toEqual({ taskName, taskType });
});

test('the three latest approvals come first, whatever their order', () => {
  const days = ['03', '05', '01', '04', '02'];
  const approvals = days.map((_id) => ({ _id, taskName: '', featureName: '', createdAt: `2024-03-${_id}T08:00:00.000Z` }));
  expect(latestApprovals(approvals).map(({ _id }) => _id)).toEqual(['05', '04', '03']);
  expect(latestApprovals(undefined)).toEqual([]);
});

test('approvals spell their features in their own way', () => {
  expect(['File Manager', 'file manager', 'Vendor & PO'].map(approvalIcon)).toEqual(['files', 'staff', 'orders']);
});
