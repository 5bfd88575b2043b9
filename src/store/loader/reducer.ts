import { createReducer } from '@reduxjs/toolkit';
import { setLastPushNotiId, setLoader, setNotiCount, setProID, setProName, setPushNotiList } from './actions';
import type { LoaderState } from './types';

const initial: LoaderState = {
  loader: false,
  notiCount: 0,
  proName: '',
  proID: '',
  lastPushNotiId: '',
  pushNotiList: [],
};

export const LoaderReducer = createReducer(initial, (builder) => {
  builder
    .addCase(setLoader, (state, { payload }) => {
      state.loader = payload;
    })
    .addCase(setNotiCount, (state, { payload }) => {
      state.notiCount = payload;
    })
    .addCase(setProName, (state, { payload }) => {
      state.proName = payload;
    })
    .addCase(setProID, (state, { payload }) => {
      state.proID = payload;
    })
    .addCase(setLastPushNotiId, (state, { payload }) => {
      state.lastPushNotiId = payload;
    })
    .addCase(setPushNotiList, (state, { payload }) => {
      state.pushNotiList = payload;
    });
});
