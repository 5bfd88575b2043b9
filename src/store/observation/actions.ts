import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { INITIALIZE_OBSERVATION_ARR } from './types';

export const initializeObservationArr = createAction<AnyRecord[]>(INITIALIZE_OBSERVATION_ARR);
