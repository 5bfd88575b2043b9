import { createReducer } from '@reduxjs/toolkit';
import { initializeFilesArr } from './actions';
import type { FileManagerState } from './types';

const initial: FileManagerState = { filesArr: [] };

export const fileManagerReducer = createReducer(initial, (builder) => {
  builder.addCase(initializeFilesArr, (state, { payload }) => {
    state.filesArr = payload;
  });
});
