import { createReducer } from '@reduxjs/toolkit';
import { storeUserInfo } from './actions';
import type { UserInfo } from './types';

const initial: { userInfo: UserInfo } = { userInfo: {} };

export const userInfoReducer = createReducer(initial, (builder) => {
  builder.addCase(storeUserInfo, (state, { payload }) => {
    state.userInfo = payload;
  });
});
