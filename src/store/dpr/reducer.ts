import { createReducer } from '@reduxjs/toolkit';
import { randomUUID } from 'expo-crypto';
import {
  beginReport,
  clearCreateDPREditedTasksInfoArr,
  clearSelectedMaterialRequestsArrForDPR,
  initializeDPRArr,
  initializeDPRMaterialRequestArr,
  initializeDPRTasksArr,
  setAllProjectsForMaterialRequestArr,
  setAllProjectsToUpdateTaskInDprArr,
  setAllUpdatedTasksArr,
  setMaterialRequestIdsObj,
  updateCreateDPREditedTasksInfoArr,
  updateSelectedMaterialRequestsArrForDPR,
} from './actions';
import type { DprState } from './types';

const initial: DprState = {
  DPRArr: [],
  tasksArr: [],
  createDPREditedTasksInfoArr: [],
  materialRequestArr: [],
  selectedMaterialRequestsArrForDPR: [],
  allProjectsForMaterialRequestArr: [],
  allProjectsToUpdateTaskInDprArr: [],
  allUpdatedTasksArr: {},
  reportId: randomUUID(),
  materialRequestIdsObj: {},
};

export const dprReducer = createReducer(initial, (builder) => {
  builder
    .addCase(initializeDPRArr, (state, { payload }) => {
      state.DPRArr = payload;
    })
    .addCase(initializeDPRTasksArr, (state, { payload }) => {
      state.tasksArr = payload;
    })
    .addCase(updateCreateDPREditedTasksInfoArr, (state, { payload }) => {
      state.createDPREditedTasksInfoArr.push(payload);
    })
    .addCase(clearCreateDPREditedTasksInfoArr, (state) => {
      state.createDPREditedTasksInfoArr = [];
    })
    .addCase(initializeDPRMaterialRequestArr, (state, { payload }) => {
      state.materialRequestArr = payload;
    })
    .addCase(updateSelectedMaterialRequestsArrForDPR, ({ selectedMaterialRequestsArrForDPR: ids }, { payload }) => {
      const at = ids.indexOf(payload);
      if (at < 0) ids.push(payload);
      else ids.splice(at, 1);
    })
    .addCase(clearSelectedMaterialRequestsArrForDPR, (state) => {
      state.selectedMaterialRequestsArrForDPR = [];
    })
    .addCase(setAllProjectsForMaterialRequestArr, (state, { payload }) => {
      state.allProjectsForMaterialRequestArr = payload;
    })
    .addCase(setAllProjectsToUpdateTaskInDprArr, (state, { payload }) => {
      state.allProjectsToUpdateTaskInDprArr = payload;
    })
    .addCase(setAllUpdatedTasksArr, (state, { payload, meta }) => {
      if (Object.keys(payload).length === 0) state.reportId = meta.newId;
      state.allUpdatedTasksArr = payload;
    })
    .addCase(setMaterialRequestIdsObj, (state, { payload }) => {
      state.materialRequestIdsObj = payload;
    })
    .addCase(beginReport, (state, { payload }) => ({ ...state, ...payload }));
});
