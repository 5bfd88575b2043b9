import type { ChatMessage, ChatMessagePayload } from '@/domain/chat/types';
import type { AnyRecord } from '../records';

export type SendEvent = 'newMessage' | 'newReply' | 'newFile';

/** A message on its way. It stays until it has arrived and the others were told. */
export type UnsentMessage = {
  sendId: string;
  event: SendEvent;
  payload: ChatMessagePayload;
  writtenAt: string;
  /** Once it has gone out: when the room's latest message came that it had before. */
  sentAfter?: string;
  /** Once it has arrived. */
  stored?: ChatMessage;
};

export type TaggedUser = { _id: string; fullName: string };

/** What somebody has begun to write in a room. */
export type Draft = { text: string; replyTo?: ChatMessage; tagged?: TaggedUser[] };

export type ChatState = {
  /** Over all rooms. */
  unReadMessageCount: number;
  allPersonalChatRooms: AnyRecord[];
  /** In the order in which they were written. */
  unsent: UnsentMessage[];
  /** By room. */
  drafts: Record<string, Draft>;
};
