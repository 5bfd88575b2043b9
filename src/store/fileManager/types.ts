import type { AnyRecord } from '../records';

export const INITIALIZE_FILES_ARR = 'INITIALIZE_FILES_ARR';

export type FileManagerState = { filesArr: AnyRecord[] };
