import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { formatDate } from '@/services/dates';
import { daysSince } from '@/services/days';
import type { UnsentMessage } from '@/store/chat/types';
import type { ChatMessage, ListedRoom, RoomEntry } from './types';

dayjs.extend(relativeTime);

/** For how many milliseconds an author can delete a message. */
const DELETE_WINDOW = 1_800_000;

/** Returns whether the chat shows a file as a picture. Only JPG and HEIC also count in upper case. */
export const isImage = (link: string) => /\.(jpg|jpeg|png|webp|avif|gif|svg|JPG|HEIC)$/.test(link);

/** Returns the time under a message: "3:05 PM", with the day if that isn't today. */
export const checkDate = (createdAt: string, now: Date) => formatDate(createdAt, daysSince(createdAt, now) === 0 ? 'h:mm A' : 'h:mm A Do MMM');

/** Returns the time beside a room: "5 minutes", "Yesterday" or the day. */
export function entryTime(createdAt: string, now: Date): string {
  const days = daysSince(createdAt, now);
  if (days < 1) return dayjs(createdAt).from(now, true);
  return days === 1 ? 'Yesterday' : formatDate(createdAt, 'D/MM/YYYY');
}

/** Returns the space above a message. `newer` is the message below it. */
export function getMarginTop({ sender }: ChatMessage, newer: ChatMessage | undefined, userId: string): number {
  return newer && (sender === userId) === (newer.sender === userId) ? 16 : 24;
}

/** Returns the id of the message that this one replies to. */
export const repliedId = ({ repliedMessage, messageReplyId }: ChatMessage) => repliedMessage?.id || messageReplyId || undefined;

type MessageOption = { id: 1 | 2 | 3 | 4; name: string };

const reply: MessageOption = { id: 1, name: 'Reply' };
const copy: MessageOption = { id: 2, name: 'Copy Text' };
const chatPrivately: MessageOption = { id: 3, name: 'Chat Privately' };
const remove: MessageOption = { id: 4, name: 'Delete' };

export type Reader = {
  userId: string;
  /** Whether this is a private room of two people. */
  isPersonal?: boolean;
  /** Whether the user was removed from the channel: they can only read it. */
  isRemoved?: boolean;
  /** The project's client: staff can't chat with them privately. */
  clientId?: string;
};

export const canDelete = ({ sender, createdAt }: ChatMessage, { userId, isRemoved }: Reader, now: Date) =>
  !isRemoved && sender === userId && now.getTime() - Date.parse(createdAt) <= DELETE_WINDOW;

export function optionsOf({ sender }: ChatMessage, { userId, isPersonal, isRemoved, clientId }: Reader, isDeletable: boolean): MessageOption[] {
  return [
    ...(isRemoved ? [] : [reply]),
    copy,
    ...(sender !== userId && !isPersonal && sender !== clientId ? [chatPrivately] : []),
    ...(isDeletable ? [remove] : []),
  ];
}

export const DELETED = 'This message was deleted.';
export const GONE = 'This channel was deleted.';
export const REMOVED = 'You were removed from this channel. You can’t write here any more.';

/** Returns what a room's row shows of its latest message: its text, or for files without one "Photo" or the file's name. */
export function summaryOf({ text, isDeleted, fileLink = [] }: RoomEntry['latestMessage']): string {
  if (isDeleted) return DELETED;
  return text || (fileLink.length === 0 ? '' : isImage(fileLink[0].link) ? 'Photo' : fileLink[0].name);
}

/** Returns whether a room is a private one of two people. All others belong to a project. */
export const isPersonal = ({ members, ...entry }: Pick<RoomEntry, 'members' | 'projectId'>) => !('projectId' in entry) && members?.length === 2;

/** Returns the id of the other person in a private room. */
export const otherMemberOf = ({ members = [] }: Pick<RoomEntry, 'members'>, userId: string) => (members[0] === userId ? members[1] : members[0]);

/**
 * Puts the rooms in which the user has written on top, with these messages as their latest ones. Leaves out messages that the
 * services' list includes already.
 */
export const withWritten = (rooms: ListedRoom[], written: readonly UnsentMessage[], senderName: string) =>
  written.reduce((listed, { payload, writtenAt, stored }) => {
    const at = listed.findIndex(({ _id }) => _id === payload.roomId);
    const { createdAt = '' } = listed[at]?.latestMessage ?? {};
    if (at < 0 || (stored && stored.createdAt <= createdAt)) return listed;
    const { senderId: sender, text, fileLink = [] } = payload;
    const latestMessage = stored ?? { sender, text, fileLink, createdAt: writtenAt, isDeleted: false };
    return [{ ...listed[at], latestMessage, senderName, unReadCount: 0 }, ...listed.toSpliced(at, 1)];
  }, rooms);
