import type { RfiFacts } from '../../src/domain/rfi/types.ts';
import type { ChecklistEntry, TaskLog, TaskRecord } from '../../src/domain/tasks/types.ts';
import type { RequestItem } from '../material/records.ts';

/**
 * A work item in "tasks". Here each kind has its name, people, planned days and notes in the same fields; answers
 * name them as the kind does. When it began and ended tells one week from the other.
 */
export type Task = Pick<
  TaskRecord,
  | 'taskType'
  | 'newTaskType'
  | 'timelineId'
  | 'task_id'
  | 'subTask_id'
  | 'taskId'
  | 'assignedBy'
  | 'status'
  | 'priority'
  | 'holdTask'
  | 'holdReason'
  | 'holdReasonNote'
  | 'isApproved'
  | 'isUpdatedFirstTime'
  | 'uomType'
  | 'uomTotalWork'
  | 'notes'
  | 'fileLink'
  | 'isDeleted'
  | 'images'
  | 'featureName'
  | 'timeSheetId'
  | 'phaseId'
  | 'phaseName'
  | 'allocatedHours'
  | 'spentHours'
  | 'additionalHours'
> & {
  projectId: string;
  name: string;
  assignedTo: string;
  startDate: string;
  endDate: string;
  /** With its "%". */
  progress: string;
  checkList: ChecklistEntry[];
  startedAt?: string;
  completedAt?: string;
  /** The task that has to be done before. */
  predecessorId?: string;
  MaterialRequestId?: string;
  items?: RequestItem[];
  rfi?: RfiFacts;
  /** What an approval is asked for. */
  quotationId?: string;
  fileReview?: { _id: string; fileIds: string[] };
};

/** In "taskLogs". */
export type TaskLogEntry = Required<Pick<TaskLog, 'logText' | 'logCreatedBy' | 'isNewAdded' | 'fileLink'>> &
  Pick<TaskLog, 'type'> & { taskId: string; projectId: string; progress: string };

/** In "timelines". */
export type Timeline = {
  projectId: string;
  timelineName: string;
  startDate: string;
  endDate: string;
  isSharedWithClient: boolean;
};
