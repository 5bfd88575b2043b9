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

/** A note collected for a daily report; the ids after the task's say which part of it the note is on. */
export type DprNote = {
  task: string;
  note: string;
  taskDependency?: string;
  subTasksId?: string;
  subTaskDependency?: string;
};

/** Its date is a text, as the store keeps none. However often it is sent, it counts once under its id. */
export type ProjectMaterialRequest = MaterialRequestDraft & { dueDate: string; saveId: string };

export type DprUpdatedTask = {
  /** A whole number and "%". */
  progress: string;
  status: number;
  /** Each with its link. */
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
  /** One draft for each project picked in the report wizard. */
  allProjectsForMaterialRequestArr: ProjectMaterialRequest[];
  allProjectsToUpdateTaskInDprArr: { _id: string; name: string; [other: string]: unknown }[];
  allUpdatedTasksArr: { [projectId: string]: DprUpdatedTask[] };
  /** Of the report that is being made, until its updates are emptied: what is sent again for it counts once, also from a step opened anew. */
  reportId: string;
  materialRequestIdsObj: { [projectId: string]: string[] };
};

/** What is in a report that isn't sent yet. */
export type BegunReport = Pick<
  DprState,
  'allProjectsForMaterialRequestArr' | 'allUpdatedTasksArr' | 'reportId' | 'materialRequestIdsObj'
>;
