import { createAction } from '@reduxjs/toolkit';
import { STORE_USER_INFO, type UserInfo } from './types';

export const storeUserInfo = createAction<UserInfo>(STORE_USER_INFO);
