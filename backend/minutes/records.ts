import type { MomPointTemplate, MomRecord } from '../../src/domain/minutes/types.ts';

/** In "moms". */
export type Mom = Omit<MomRecord, '_id' | 'createdAt' | 'updatedAt' | 'new' | 'commentsCount'>;

/** In "momVisits": who has opened which minutes; `updatedAt` says when last. */
export type MomVisit = { momId: string; userId: string };

/** In "momTemplates". */
export type PointTemplate = Omit<MomPointTemplate, '_id' | 'createdAt'>;
