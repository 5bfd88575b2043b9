import { createReducer } from '@reduxjs/toolkit';
import { dropUnsent, getAllPersonalChatRooms, getUnreadMessagesCount, keepDraft, keepUnsent, markSent, markStored } from './actions';
import type { ChatState } from './types';

const initial: ChatState = { unReadMessageCount: 0, allPersonalChatRooms: [], unsent: [], drafts: {} };

export const chatReducer = createReducer(initial, (builder) => {
  builder
    .addCase(getUnreadMessagesCount, (state, { payload }) => {
      state.unReadMessageCount = payload;
    })
    .addCase(getAllPersonalChatRooms, (state, { payload }) => {
      state.allPersonalChatRooms = payload;
    })
    .addCase(keepUnsent, (state, { payload }) => {
      state.unsent.push(payload);
    })
    .addCase(markSent, (state, { payload: { sendId, sentAfter } }) => {
      const message = state.unsent.find((one) => one.sendId === sendId);
      if (message) message.sentAfter = sentAfter;
    })
    .addCase(markStored, (state, { payload: { sendId, stored } }) => {
      const message = state.unsent.find((one) => one.sendId === sendId);
      if (message) message.stored = stored;
    })
    .addCase(dropUnsent, (state, { payload: sendId }) => {
      state.unsent = state.unsent.filter((one) => one.sendId !== sendId);
    })
    .addCase(keepDraft, (state, { payload: { roomId, draft } }) => {
      if (draft.text || draft.replyTo) state.drafts[roomId] = draft;
      else delete state.drafts[roomId];
    });
});
