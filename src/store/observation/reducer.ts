import { createReducer } from '@reduxjs/toolkit';
import { initializeObservationArr } from './actions';
import type { ObservationState } from './types';

const initial: ObservationState = { observationArr: [] };

export const observationReducer = createReducer(initial, (builder) => {
  builder.addCase(initializeObservationArr, (state, { payload }) => {
    state.observationArr = payload;
  });
});
