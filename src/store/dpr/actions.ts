import { createAction } from '@reduxjs/toolkit';
import { randomUUID } from 'expo-crypto';
import type { AnyRecord } from '../records';
import {
  type BegunReport,
  CLEAR_DPR_EDITED_TASKS_INFO_ARR,
  CLEAR_SELECTED_MR_ARR_FOR_DPR,
  CREATE_DPR_EDITED_TASKS_INFO_ARR,
  type DprNote,
  type DprState,
  INITIALIZE_DPR_ARR,
  INITIALIZE_DPR_MATERIAL_REQUEST_ARR,
  INITIALIZE_DPR_TASKS_ARR,
  UDPATE_SELECTED_MR_ARR_FOR_DPR,
} from './types';

export const initializeDPRArr = createAction<AnyRecord[]>(INITIALIZE_DPR_ARR);
export const initializeDPRTasksArr = createAction<DprState['tasksArr']>(INITIALIZE_DPR_TASKS_ARR);
export const updateCreateDPREditedTasksInfoArr = createAction<DprNote>(CREATE_DPR_EDITED_TASKS_INFO_ARR);
/** Clears the notes once their report is saved, so that the next report doesn't repeat them. */
export const clearCreateDPREditedTasksInfoArr = createAction(CLEAR_DPR_EDITED_TASKS_INFO_ARR);
export const initializeDPRMaterialRequestArr = createAction<DprState['materialRequestArr']>(INITIALIZE_DPR_MATERIAL_REQUEST_ARR);
/** Selects a material request for the report, or deselects it. */
export const updateSelectedMaterialRequestsArrForDPR = createAction<string>(UDPATE_SELECTED_MR_ARR_FOR_DPR);
export const clearSelectedMaterialRequestsArrForDPR = createAction(CLEAR_SELECTED_MR_ARR_FOR_DPR);
export const setAllProjectsForMaterialRequestArr = createAction<DprState['allProjectsForMaterialRequestArr']>(
  'SET_ALL_PROJECTS_FOR_MATERIAL_REQUEST_ARR',
);
export const setAllProjectsToUpdateTaskInDprArr = createAction<DprState['allProjectsToUpdateTaskInDprArr']>(
  'SET_ALL_PROJECTS_TO_UPDATE_TASK_IN_DPR_ARR',
);
export const setAllUpdatedTasksArr = createAction(
  'SET_ALL_UPDATED_TASKS_ARR',
  (payload: DprState['allUpdatedTasksArr']) => ({ payload, meta: { newId: randomUUID() } }),
);
export const setMaterialRequestIdsObj = createAction<DprState['materialRequestIdsObj']>('SET_MATERIAL_REQUEST_IDS_OBJ');
/** Begins a new report, or restores one that was unfinished when the system ended the app. */
export const beginReport = createAction<BegunReport>('BEGIN_REPORT');
