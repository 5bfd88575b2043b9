import type { AnyRecord } from '../records';

export const SetTaskData = 'SetTaskData';

/** The task opened last, as its list held it. */
export type TaskManState = { taskData: AnyRecord };
