import type { AnyRecord } from '../records';

export const INITIALIZE_OBSERVATION_ARR = 'INITIALIZE_OBSERVATION_ARR';

export type ObservationState = { observationArr: AnyRecord[] };
