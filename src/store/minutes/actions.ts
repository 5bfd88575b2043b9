import { createAction } from '@reduxjs/toolkit';
import type { UnsavedMinutes } from './types';

export const keepMinutes = createAction<{ key: string; minutes: UnsavedMinutes }>('keepMinutes');
/** They are stored, or nobody wants them. */
export const dropMinutes = createAction<string>('dropMinutes');
