import { createReducer } from '@reduxjs/toolkit';
import { initializeLeadsArr } from './actions';
import type { LeadManagementState } from './types';

const initial: LeadManagementState = { leadsArr: [] };

export const leadManagementReducer = createReducer(initial, (builder) => {
  builder.addCase(initializeLeadsArr, (state, { payload }) => {
    state.leadsArr = payload;
  });
});
