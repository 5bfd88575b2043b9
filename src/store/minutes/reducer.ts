import { createReducer } from '@reduxjs/toolkit';
import { dropMinutes, keepMinutes } from './actions';
import type { MinutesState } from './types';

const initial: MinutesState = { unsaved: {} };

export const minutesReducer = createReducer(initial, (builder) => {
  builder
    .addCase(keepMinutes, (state, { payload: { key, minutes } }) => {
      state.unsaved[key] = minutes;
    })
    .addCase(dropMinutes, (state, { payload: key }) => {
      delete state.unsaved[key];
    });
});
