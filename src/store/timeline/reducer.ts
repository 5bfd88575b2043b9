import { createReducer } from '@reduxjs/toolkit';
import { clearEditTimelineObj, initializeSingleTimelineTasksArr, updateEditTimelineObj } from './actions';
import type { TimelineState } from './types';

const initial: TimelineState = { singleTimelineTasksArr: [], editTimelineObj: {} };

export const timelineReducer = createReducer(initial, (builder) => {
  builder
    .addCase(initializeSingleTimelineTasksArr, (state, { payload }) => {
      state.singleTimelineTasksArr = payload;
    })
    .addCase(updateEditTimelineObj, (state, { payload: { key, value } }) => {
      // Turns dates among the earlier values into texts, as the app sends them. The new value stays as it is.
      state.editTimelineObj = { ...JSON.parse(JSON.stringify(state.editTimelineObj)), [key]: value };
    })
    .addCase(clearEditTimelineObj, (state) => {
      state.editTimelineObj = {};
    });
});
