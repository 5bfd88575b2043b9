import type { Contact } from '../people/types';

/** Minutes, a quotation or a file that goes with a message. */
export type ChatAttachment = { link: string; name: string; id: string };

/** What a message carries; each of the three lists may be empty. */
export type ChatAttachments = Record<'fileLink' | 'attachedMom' | 'attachedQuotation', ChatAttachment[]>;

/** What the app sends; its event says which of the fields count. */
export type ChatMessagePayload = Partial<ChatAttachments> & {
  senderId: string;
  roomId: string;
  text: string;
  /** Who stands for each bare "@" in the text, in order. */
  userIds?: string[];
  messageReplyId?: string;
};

export type ChatMessage = ChatAttachments & {
  _id: string;
  room: string;
  sender: string;
  text: string;
  userIds?: string[];
  /** The answered message. */
  messageReplyId?: string;
  /** The same as some stored messages have it. */
  repliedMessage?: { id?: string };
  /** It comes without its content then. */
  isDeleted: boolean;
  /** No two in a room are the same. */
  createdAt: string;
  /** Its sender's own id for it. */
  sendId?: string;
};

/** Somebody who was taken out: they still read what is said, and write nothing. */
type RemovedMember = { userId: string };

/** A project's channel, or two people's own room, which has no project. */
export type ChatRoom = {
  _id: string;
  createdAt: string;
  roomName: string;
  description: string;
  projectId?: string;
  projectName?: string;
  createdBy: string;
  removedMembers: RemovedMember[];
};

export type ChatMember = { _id: string; fullName: string; imageUrl?: { original?: string } };

/** As the project's chat has it. Who was removed is no member. */
export type Channel = ChatRoom & { members: ChatMember[]; latestMessageTime?: string };

/** What a client gets of it. */
export type ClientChannel = Pick<Channel, '_id' | 'roomName' | 'members' | 'latestMessageTime'>;

export type MemberDetails = { _id: string; fullName: string; email: string; designationName: string };

/** With everybody who is or was in it. */
export type RoomData = ChatRoom & { members: string[]; createdByName: string; memberDetails: MemberDetails[]; updatedAt?: string };

type LatestMessage = Pick<ChatMessage, 'sender' | 'text' | 'createdAt' | 'isDeleted' | 'fileLink'>;

/** A row of the chat tab. A project without a channel has one too: `_id` is then the project's. */
export type RoomEntry = Pick<ChatRoom, '_id' | 'createdAt' | 'projectId' | 'projectName'> & {
  roomName?: string;
  members?: string[];
  unReadCount: number;
  /** Empty before the first one. */
  latestMessage: Partial<LatestMessage>;
};

/** A row of the chat tab with the names in it; the fields of a member are those of a personal room. */
export type ListedRoom = RoomEntry & {
  isItPersonalChat: boolean;
  memberId?: string;
  memberName?: string;
  memberImage?: string;
  memberEmail?: string;
  senderName?: string;
};

export type PersonalChatParams =
  | { cameFrom: 'allChatScreen'; personalChatRoom: ListedRoom; currentUserToChat: { _id?: string }; senderId?: undefined }
  | { cameFrom: 'NewPersonalChatRbSheet'; currentUserToChat: Contact; personalChatRoom?: undefined; senderId?: undefined }
  | { cameFrom: 'messageCard'; senderId: string; currentUserToChat?: undefined; personalChatRoom?: undefined };

/** A project whose chat is open. */
export type ChatProject = { _id: string; name: string; createdAt?: string; clientId?: string; clientName?: string; clientEmail?: string };

/** The user's channels of a project with its record. */
export type ProjectChat = { project: ChatProject; channels: Channel[] };
