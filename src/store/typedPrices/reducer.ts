import { createReducer } from '@reduxjs/toolkit';
import { dropPrices, keepPrices } from './actions';
import type { TypedPricesState } from './types';

const initial: TypedPricesState = { quotations: {} };

export const typedPricesReducer = createReducer(initial, (builder) => {
  builder
    .addCase(keepPrices, ({ quotations }, { payload }) => {
      quotations[payload._id] = payload;
    })
    .addCase(dropPrices, ({ quotations }, { payload }) => {
      delete quotations[payload];
    });
});
