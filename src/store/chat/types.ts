import type { ChatMessage, ChatMessagePayload } from '@/domain/chat/types';
import type { AnyRecord } from '../records';

export type SendEvent = 'newMessage' | 'newReply' | 'newFile';

/** A message in the outbox. It stays there until the services have stored it and the others are notified. */
export type UnsentMessage = {
  sendId: string;
  event: SendEvent;
  payload: ChatMessagePayload;
  /** By the device's clock. */
  writtenAt: string;
  /** What the user has typed. It returns to the field if the services refuse the message. */
  draft?: Draft;
  /**
   * When the services stored the room's latest message before the app first sent this one. If no confirmation comes, the
   * app looks for this message among the later ones.
   */
  sentAfter?: string;
  /** The message as the services have stored it. */
  stored?: ChatMessage;
};

export type TaggedUser = { _id: string; fullName: string };

/** What the user has begun to write in a room. */
export type Draft = {
  text: string;
  replyTo?: ChatMessage;
  tagged?: TaggedUser[];
  /** The part of `text` that comes from messages that the services have refused. `text` begins with it. */
  refused?: string;
};

export type ChatState = {
  /** The number for all rooms together. */
  unReadMessageCount: number;
  allPersonalChatRooms: AnyRecord[];
  /** In the order in which the user has written them. */
  unsent: UnsentMessage[];
  /** The drafts by room id. */
  drafts: Record<string, Draft>;
};
