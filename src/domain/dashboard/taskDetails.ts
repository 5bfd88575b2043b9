import type { DashboardTask } from './types';

/** Returns a task's name and kind. */
export function identifyTaskDetailsFunction(task: DashboardTask): { taskName?: string; taskType: string } {
  const { taskName, observationName, timelineId, MaterialRequestId, observationId, taskId = '' } = task;
  if (timelineId) return { taskName, taskType: 'Timeline' };
  if (MaterialRequestId) return { taskName, taskType: 'MaterialRequest' };
  if (observationId) return { taskName: observationName, taskType: 'Observation' };
  return { taskName, taskType: /TSP|tsp/.test(taskId) ? 'Timesheet' : 'ToDo' };
}
