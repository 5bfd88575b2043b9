/*
 * Holds three independent quotation values, each replaced whole by its own action, so that setting
 * one leaves the other two as they were.
 */
import { createReducer } from '@reduxjs/toolkit';
import { initializeQuoArr, setQuotationData, setQuotationPayload } from './actions';
import type { QuotationState } from './types';

/**
 * Immer's drafts leave this shared object unchanged.
 */
const initial: QuotationState = { quoArr: [], quotationPayload: [], quoData: [] };

export const quotationReducer = createReducer(initial, (builder) => {
  builder
    .addCase(initializeQuoArr, (state, { payload }) => {
      state.quoArr = payload;
    })
    .addCase(setQuotationPayload, (state, { payload }) => {
      state.quotationPayload = payload;
    })
    .addCase(setQuotationData, (state, { payload }) => {
      state.quoData = payload;
    });
});
