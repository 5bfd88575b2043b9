import { createAction } from '@reduxjs/toolkit';
import type { Observation } from '@/domain/observations/types';
import { INITIALIZE_OBSERVATION_ARR } from './types';

export const initializeObservationArr = createAction<Observation[]>(INITIALIZE_OBSERVATION_ARR);
