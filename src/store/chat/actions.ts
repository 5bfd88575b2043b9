import { createAction } from '@reduxjs/toolkit';
import type { ChatMessage } from '@/domain/chat/types';
import type { AnyRecord } from '../records';
import type { Draft, UnsentMessage } from './types';

export const getUnreadMessagesCount = createAction<number>('getUnreadMessagesCount');
export const getAllPersonalChatRooms = createAction<AnyRecord[]>('getAllPersonalChatRooms');
export const keepUnsent = createAction<UnsentMessage>('keepUnsent');
/** It has gone out, after the room's message of that moment. */
export const markSent = createAction<{ sendId: string; sentAfter: string }>('markSent');
/** It has arrived; its notices are still to be sent. */
export const markStored = createAction<{ sendId: string; stored: ChatMessage }>('markStored');
export const dropUnsent = createAction<string>('dropUnsent');
/** Without a text, an answer or tags there is nothing to keep. */
export const keepDraft = createAction<{ roomId: string; draft: Draft }>('keepDraft');
