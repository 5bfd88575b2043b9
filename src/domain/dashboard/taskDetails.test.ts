import { identifyTaskDetailsFunction } from './taskDetails';
import type { DashboardTask } from './types';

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
