import type { MomDetails } from '@/domain/minutes/types';

/** Minutes that somebody has begun to write. */
export type UnsavedMinutes = { momDetails: MomDetails; projectName?: string };

export type MinutesState = {
  /** By the draft that they go on with, or by what was begun where. */
  unsaved: Record<string, UnsavedMinutes>;
};
