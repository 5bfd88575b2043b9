import type { RfiFacts } from '../../src/domain/rfi/types.ts';
import type { ChecklistEntry, TaskLog, TaskRecord } from '../../src/domain/tasks/types.ts';
import type { RequestItem } from '../material/records.ts';

/**
 * A record of "tasks". Here all kinds of tasks have the same fields for name, people, planned dates and notes; answers
 * rename them for each kind. The dashboard compares weeks by `startedAt` and `completedAt`.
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
  | 'totalWorkDone'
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
  /** Ends with "%". */
  progress: string;
  checkList: ChecklistEntry[];
  startedAt?: string;
  completedAt?: string;
  /** The task that must be completed before this one. */
  predecessorId?: string;
  MaterialRequestId?: string;
  items?: RequestItem[];
  rfi?: RfiFacts;
  /** Approval tasks refer to a quotation or to a review of files. */
  quotationId?: string;
  fileReview?: { _id: string; fileIds: string[] };
};

/** A record of "taskLogs". */
export type TaskLogEntry = Required<Pick<TaskLog, 'logText' | 'logCreatedBy' | 'isNewAdded' | 'fileLink'>> &
  Pick<TaskLog, 'type'> & { taskId: string; projectId: string; progress: string };

/** A record of "timelines". */
export type Timeline = {
  projectId: string;
  timelineName: string;
  startDate: string;
  endDate: string;
  isSharedWithClient: boolean;
};
