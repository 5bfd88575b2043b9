/*
 * Carries whole replacement values for the three fields of the quotation slice; nothing is merged
 * with the earlier values.
 */
import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { INITIALIZE_QUO_ARR, SetQuotationPayload } from './types';

export const initializeQuoArr = createAction<AnyRecord[]>(INITIALIZE_QUO_ARR);
export const setQuotationPayload = createAction<AnyRecord[]>(SetQuotationPayload);
export const setQuotationData = createAction<unknown>('setQuotationData');
