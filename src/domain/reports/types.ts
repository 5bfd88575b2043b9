import type { DprNote } from '@/store/dpr/types';
import type { FileEntry, TaskRecord } from '../tasks/types';

/** A project as the steps of a report pick it. */
export type ReportProject = { _id: string; name: string };

/** What somebody did on a day, as it is sent. */
export type NewReport = {
  userId: string;
  projectId: string[];
  tasks: { task: string; note: string }[];
  /** Ids of what was asked for on the way. */
  materialRequests: string[];
};

/** The same about one project, whose notes may be on parts of its tasks. */
export type ProjectReport = {
  userId: string;
  materialRequests?: string[];
  tasks: DprNote[];
  projectId: string;
};

/** A daily report as lists have it. */
export type DprReport = NewReport & { _id: string; createdAt: string };

/** One report, with its projects. */
export type SingleReport = Omit<DprReport, 'projectId'> & { projectId: ReportProject[] };

/** A task of a report as it stands now; its files have their links twice. */
export type TaskOfReport = Omit<TaskRecord, 'projectId' | 'fileLink'> & {
  projectId: string;
  fileLink: (FileEntry & { fileLink: string })[];
};

/** A task with how many days it is late, and how much of its work is done. A question has its own fields. */
export type TaskToReport = TaskRecord & {
  delayCount?: number;
  totalWorkDone?: number | string;
  natureOfInfo?: number | string;
  details?: string;
  rfiAttachments?: { link: string }[];
};

/** What somebody has to do in a project. */
export type DprProjectTasks = {
  _id: string;
  projectName: string;
  delayedTasks: TaskToReport[];
  inProgressTasks: TaskToReport[];
  upcomingTasks: TaskToReport[];
};
