import { createAction } from '@reduxjs/toolkit';
import type { FileContainer } from '@/domain/drawings/types';
import { INITIALIZE_FILES_ARR } from './types';

export const initializeFilesArr = createAction<FileContainer[]>(INITIALIZE_FILES_ARR);
