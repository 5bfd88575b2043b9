import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';

export const getUnreadMessagesCount = createAction<number>('getUnreadMessagesCount');
export const getAllPersonalChatRooms = createAction<AnyRecord[]>('getAllPersonalChatRooms');
