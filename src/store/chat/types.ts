import type { AnyRecord } from '../records';

export type ChatState = {
  /** Over all rooms. */
  unReadMessageCount: number;
  allPersonalChatRooms: AnyRecord[];
};
