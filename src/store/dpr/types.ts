import type { MaterialRequestDraft } from '@/domain/material/types';
import type { TaskRecord } from '@/domain/tasks/types';
import type { AnyRecord } from '../records';

export const INITIALIZE_DPR_ARR = 'INITIALIZE_DPR_ARR';
export const INITIALIZE_DPR_TASKS_ARR = 'INITIALIZE_DPR_TASKS_ARR';
export const CREATE_DPR_EDITED_TASKS_INFO_ARR = 'CREATE_DPR_EDITED_TASKS_INFO_ARR';
export const CLEAR_DPR_EDITED_TASKS_INFO_ARR = 'CLEAR_DPR_EDITED_TASKS_INFO_ARR';
export const INITIALIZE_DPR_MATERIAL_REQUEST_ARR = 'INITIALIZE_DPR_MATERIAL_REQUEST_ARR';
export const UDPATE_SELECTED_MR_ARR_FOR_DPR = 'UDPATE_SELECTED_MR_ARR_FOR_DPR';
export const CLEAR_SELECTED_MR_ARR_FOR_DPR = 'CLEAR_SELECTED_MR_ARR_FOR_DPR';

/** A note for a daily report. The ids after `task` tell which part of the task the note is about. */
export type DprNote = {
  task: string;
  note: string;
  taskDependency?: string;
  subTasksId?: string;
  subTaskDependency?: string;
};

/**
 * `dueDate` is a text, because the store keeps no dates. `saveId` identifies the request: it counts once, however often the
 * app sends it.
 */
export type ProjectMaterialRequest = MaterialRequestDraft & { dueDate: string; saveId: string };

export type DprUpdatedTask = {
  /** A whole number with "%", such as "40%". */
  progress: string;
  status: number;
  /** The links of the files. */
  fileLink: { fileLink: string }[];
  taskName: string;
  taskId: string;
  comment: string;
  startDate: string;
  endDate: string;
  projectName: string;
  projectId: string;
};

export type DprState = {
  DPRArr: AnyRecord[];
  tasksArr: TaskRecord[];
  createDPREditedTasksInfoArr: DprNote[];
  materialRequestArr: TaskRecord[];
  selectedMaterialRequestsArrForDPR: string[];
  /** One draft for each project that the user has picked for the report. */
  allProjectsForMaterialRequestArr: ProjectMaterialRequest[];
  allProjectsToUpdateTaskInDprArr: { _id: string; name: string; [other: string]: unknown }[];
  allUpdatedTasksArr: { [projectId: string]: DprUpdatedTask[] };
  /**
   * Identifies the report until its updates are cleared. If the app sends a part of the report again, even after the user
   * has reopened that step, the services store it once.
   */
  reportId: string;
  materialRequestIdsObj: { [projectId: string]: string[] };
};

/** The content of a report that the user hasn't sent yet. */
export type BegunReport = Pick<
  DprState,
  'allProjectsForMaterialRequestArr' | 'allUpdatedTasksArr' | 'reportId' | 'materialRequestIdsObj'
>;
