import type { Observation } from '../../src/domain/observations/types.ts';

/** A record of "observations". */
export type StoredObservation = Omit<Observation, '_id' | 'startDate' | 'createdAt'>;
