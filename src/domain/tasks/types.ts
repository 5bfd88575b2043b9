/**
 * A work item of any kind. `taskType` names the kind, and the kind decides which of the names and dates are set.
 * Dates are ISO texts, people are user ids.
 */
export type TaskRecord = {
  _id: string;
  taskType: string;
  newTaskType?: 'Task' | 'Issue';
  taskName?: string;
  subTaskName?: string;
  /** The name of an issue. */
  dependencyName?: string;
  observationName?: string;
  projectId: string;
  timelineId?: string;
  /** The task that a subtask or an issue belongs to. */
  task_id?: string;
  /** A timesheet's number. */
  taskId?: string;
  MaterialRequestId?: string;
  assignedTo?: string;
  assignedBy: string;
  subTaskAssignedTo?: string;
  /** A material request's assignee. */
  assignee?: { userId: string; name: string };
  startDate?: string;
  endDate?: string;
  /** A subtask's dates. */
  subTaskStartData?: string;
  subTaskEndDate?: string;
  /** A material request's end. */
  dueDate?: string;
  /** 0 not started, 1 in progress, 2 completed, 3 rejected. */
  status: number;
  /** A percentage, with or without "%". */
  progress: string | number;
  /** 0 none, 1 low, 2 medium, 3 high. */
  priority: number;
  notes: { text: string }[];
  fileLink: { link: string; isAttachedWhileCreating?: boolean }[];
  isDeleted?: boolean;
  createdAt: string;
  updatedAt: string;
};
