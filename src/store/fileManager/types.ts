import type { FileContainer } from '@/domain/drawings/types';

export const INITIALIZE_FILES_ARR = 'INITIALIZE_FILES_ARR';

export type FileManagerState = { filesArr: FileContainer[] };
