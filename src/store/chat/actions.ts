import { createAction } from '@reduxjs/toolkit';
import type { ChatMessage } from '@/domain/chat/types';
import type { AnyRecord } from '../records';
import type { Draft, UnsentMessage } from './types';

export const getUnreadMessagesCount = createAction<number>('getUnreadMessagesCount');
export const getAllPersonalChatRooms = createAction<AnyRecord[]>('getAllPersonalChatRooms');
export const keepUnsent = createAction<UnsentMessage>('keepUnsent');
/** The app has sent the message. For `sentAfter` see `UnsentMessage`. */
export const markSent = createAction<{ sendId: string; sentAfter: string }>('markSent');
/** The services have stored the message. The app still has to notify the others. */
export const markStored = createAction<{ sendId: string; stored: ChatMessage }>('markStored');
export const dropUnsent = createAction<string>('dropUnsent');
/** Stores a room's draft, or removes it if it has neither a text nor a message to reply to. */
export const keepDraft = createAction<{ roomId: string; draft: Draft }>('keepDraft');
