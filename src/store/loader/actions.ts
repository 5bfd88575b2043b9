import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';
import { SetLastPushNotiId, SetLoader, SetNotiCount, SetProID, SetProName, SetPushNotiList } from './types';

export const setLoader = createAction<boolean>(SetLoader);
export const setNotiCount = createAction<number>(SetNotiCount);
export const setProName = createAction<string>(SetProName);
export const setProID = createAction<string>(SetProID);
export const setLastPushNotiId = createAction<string>(SetLastPushNotiId);
export const setPushNotiList = createAction<AnyRecord[]>(SetPushNotiList);
