import type { DprNote } from '@/store/dpr/types';
import type { FileEntry, TaskRecord } from '../tasks/types';

/** A project that the user can pick for a report. */
export type ReportProject = { _id: string; name: string };

/** A user's report on one day, as the app sends it. */
export type NewReport = {
  userId: string;
  projectId: string[];
  tasks: { task: string; note: string }[];
  /** The ids of the material requests that the user made while writing the report. */
  materialRequests: string[];
};

/** A report on a single project. Its notes can also be on parts of tasks. */
export type ProjectReport = {
  userId: string;
  materialRequests?: string[];
  tasks: DprNote[];
  projectId: string;
};

/** A daily report as the services list it. */
export type DprReport = NewReport & { _id: string; createdAt: string };

/** A single report, with the names of its projects. */
export type SingleReport = Omit<DprReport, 'projectId'> & { projectId: ReportProject[] };

/** A reported task as it is now. Its files have their link twice, as `link` and as `fileLink`. */
export type TaskOfReport = Omit<TaskRecord, 'projectId' | 'fileLink'> & {
  projectId: string;
  fileLink: (FileEntry & { fileLink: string })[];
};

/** A task with the days by which it is overdue. Only a request for information has the last three fields. */
export type TaskToReport = TaskRecord & {
  delayCount?: number;
  natureOfInfo?: number | string;
  details?: string;
  rfiAttachments?: { link: string }[];
};

/** The user's open tasks in a project. */
export type DprProjectTasks = {
  _id: string;
  projectName: string;
  delayedTasks: TaskToReport[];
  inProgressTasks: TaskToReport[];
  upcomingTasks: TaskToReport[];
};
