import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { INITIALIZE_FILES_ARR } from './types';

export const initializeFilesArr = createAction<AnyRecord[]>(INITIALIZE_FILES_ARR);
