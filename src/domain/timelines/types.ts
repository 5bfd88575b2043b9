import type { TaskRecord } from '../tasks/types';

/** A timeline as the services list it. */
export type TimelineRecord = {
  _id: string;
  timelineName: string;
  projectId: string;
  startDate?: string | null;
  endDate?: string | null;
  isSharedWithClient: boolean;
};

/** One timeline with its tasks, each with its subtasks and issues. */
export type TimelineTree = TimelineRecord & { timlineTasks: TaskRecord[] };

/** One timeline with its tasks, subtasks and issues in a single list. */
export type ProjectTimelineGroup = {
  /** `_id` and `name` are those of the project, so they are the same in each of its groups. */
  _id: string;
  name: string;
  /** Dates are ISO texts, empty if the timeline has none. */
  timelineDetails: { _id: string; timelineName: string; startDate: string; endDate: string };
  tasks: TimelineTask[];
};

/** A task, subtask or issue of a timeline. Here all kinds have their dates and assignee in the same fields. */
export type TimelineTask = Omit<TaskRecord, 'projectId'> & {
  startDate: string;
  endDate: string;
  assignedToId: string;
  dependencies: TaskRecord[];
  projectId: string | { _id: string; name: string };
};
