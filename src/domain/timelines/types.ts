import type { TaskRecord } from '../tasks/types';

/** A timeline as a project lists it. */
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

/** One timeline with all that belongs to it in one list. */
export type ProjectTimelineGroup = {
  /** The project's id and name: the same in each of its groups. */
  _id: string;
  name: string;
  /** Dates are ISO texts, empty when not set. */
  timelineDetails: { _id: string; timelineName: string; startDate: string; endDate: string };
  tasks: TimelineTask[];
};

/** A task, subtask or issue of a timeline; every kind carries its dates and assignee under the same names here. */
export type TimelineTask = Omit<TaskRecord, 'projectId'> & {
  startDate: string;
  endDate: string;
  assignedToId: string;
  dependencies: TaskRecord[];
  projectId: string | { _id: string; name: string };
};
