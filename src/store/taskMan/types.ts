import type { AnyRecord } from '../records';

export const SetTaskData = 'SetTaskData';

/** The task that the user opened last, as the list contained it. */
export type TaskManState = { taskData: AnyRecord };
