import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { INITIALIZE_LEADS_ARR } from './types';

export const initializeLeadsArr = createAction<AnyRecord[]>(INITIALIZE_LEADS_ARR);
