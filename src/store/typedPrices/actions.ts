import { createAction } from '@reduxjs/toolkit';
import type { TypedPrices } from './types';

export const keepPrices = createAction<TypedPrices>('keepPrices');
/** Of a quotation, once they are shared or given up. */
export const dropPrices = createAction<string>('dropPrices');
