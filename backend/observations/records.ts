import type { Observation } from '../../src/domain/observations/types.ts';

/** In "observations". */
export type StoredObservation = Omit<Observation, '_id' | 'startDate' | 'createdAt'>;
