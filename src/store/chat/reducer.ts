import { createReducer } from '@reduxjs/toolkit';
import { getAllPersonalChatRooms, getUnreadMessagesCount } from './actions';
import type { ChatState } from './types';

const initial: ChatState = { unReadMessageCount: 0, allPersonalChatRooms: [] };

export const chatReducer = createReducer(initial, (builder) => {
  builder
    .addCase(getUnreadMessagesCount, (state, { payload }) => {
      state.unReadMessageCount = payload;
    })
    .addCase(getAllPersonalChatRooms, (state, { payload }) => {
      state.allPersonalChatRooms = payload;
    });
});
