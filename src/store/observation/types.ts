import type { Observation } from '@/domain/observations/types';

export const INITIALIZE_OBSERVATION_ARR = 'INITIALIZE_OBSERVATION_ARR';

export type ObservationState = { observationArr: Observation[] };
