import type { Contact } from '../people/types';

/** Minutes, a quotation or a file that is attached to a message. */
export type ChatAttachment = { link: string; name: string; id: string };

/** The attachments of a message. Each of the three lists may be empty. */
export type ChatAttachments = Record<'fileLink' | 'attachedMom' | 'attachedQuotation', ChatAttachment[]>;

/** A message as the app sends it. Which of the fields count depends on the event that it is sent with. */
export type ChatMessagePayload = Partial<ChatAttachments> & {
  senderId: string;
  roomId: string;
  text: string;
  /** The ids of the tagged users, one for each "@" in the text, in order. */
  userIds?: string[];
  messageReplyId?: string;
};

export type ChatMessage = ChatAttachments & {
  _id: string;
  room: string;
  sender: string;
  text: string;
  userIds?: string[];
  /** The id of the message that this one replies to. */
  messageReplyId?: string;
  /** Some stored messages have that id here instead. */
  repliedMessage?: { id?: string };
  /** The services send a deleted message without its content. */
  isDeleted: boolean;
  /** Unique within a room. */
  createdAt: string;
  /** The id that the sender's device gave the message. */
  sendId?: string;
};

/** Somebody who was removed from a channel. They can still read it, clients only up to then, but write nothing. */
type RemovedMember = { userId: string };

/** A project's channel, or a private room of two people, which has no project. */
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

/** A channel as a project's chat lists it. `members` doesn't include removed members. */
export type Channel = ChatRoom & { members: ChatMember[]; latestMessageTime?: string };

/** The fields of a channel that the services send to clients. */
export type ClientChannel = Pick<Channel, '_id' | 'roomName' | 'members' | 'latestMessageTime'>;

export type MemberDetails = { _id: string; fullName: string; email: string; designationName: string };

/** A room with its details. `memberDetails` includes removed members. */
export type RoomData = ChatRoom & { members: string[]; createdByName: string; memberDetails: MemberDetails[]; updatedAt?: string };

type LatestMessage = Pick<ChatMessage, 'sender' | 'text' | 'createdAt' | 'isDeleted' | 'fileLink'>;

/** A row of the chat tab. A project without a channel has a row too, whose `_id` is the project's. */
export type RoomEntry = Pick<ChatRoom, '_id' | 'createdAt' | 'projectId' | 'projectName'> & {
  roomName?: string;
  members?: string[];
  unReadCount: number;
  /** Empty if the room has no message yet. */
  latestMessage: Partial<LatestMessage>;
};

/** A row of the chat tab with the names of its people. Only private rooms have the `member…` fields. */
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

/** The project whose chat is open. */
export type ChatProject = { _id: string; name: string; createdAt?: string; clientId?: string; clientName?: string; clientEmail?: string };

/** A project with those of its channels that the user can read. */
export type ProjectChat = { project: ChatProject; channels: Channel[] };
