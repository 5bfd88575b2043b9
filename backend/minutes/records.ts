import type { MomPointTemplate, MomRecord } from '../../src/domain/minutes/types.ts';

/** A record of "moms". */
export type Mom = Omit<MomRecord, '_id' | 'createdAt' | 'updatedAt' | 'new' | 'commentsCount'>;

/** A record of "momVisits": a user has opened these minutes, the last time at `updatedAt`. */
export type MomVisit = { momId: string; userId: string };

/** A record of "momTemplates". */
export type PointTemplate = Omit<MomPointTemplate, '_id' | 'createdAt'>;
