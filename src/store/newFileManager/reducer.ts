import { createReducer } from '@reduxjs/toolkit';
import {
  initializeNewApprovalStatusArr,
  initializeNewArchiveArr,
  initializeNewFilesArr,
  initializeNewSiteIssuesArr,
  initializeNewTransmittalsArr,
} from './actions';
import type { NewFileManagerState } from './types';

const initial: NewFileManagerState = {
  newFilesArr: [],
  newApprovalStatusArr: [],
  newTransmittalsArr: [],
  newSiteIssuesArr: [],
  newArchiveArr: [],
};

export const newFileManagerReducer = createReducer(initial, (builder) => {
  builder
    .addCase(initializeNewFilesArr, (state, { payload }) => {
      state.newFilesArr = payload;
    })
    .addCase(initializeNewApprovalStatusArr, (state, { payload }) => {
      state.newApprovalStatusArr = payload;
    })
    .addCase(initializeNewTransmittalsArr, (state, { payload }) => {
      state.newTransmittalsArr = payload;
    })
    .addCase(initializeNewSiteIssuesArr, (state, { payload }) => {
      state.newSiteIssuesArr = payload;
    })
    .addCase(initializeNewArchiveArr, (state, { payload }) => {
      state.newArchiveArr = payload;
    });
});
