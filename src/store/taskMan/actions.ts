/*
 * Carries the task that replaces the stored one as a whole.
 */
import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { SetTaskData } from './types';

export const setTaskData = createAction<AnyRecord>(SetTaskData);
