import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { formatDate } from '@/services/dates';
import { daysSince } from '@/services/days';
import type { ChatMessage, RoomEntry } from './types';

dayjs.extend(relativeTime);

/** How long its author can delete a message. */
const DELETE_WINDOW = 1_800_000;

/** The links of pictures, as the app tells them from other files. */
export const isImage = (link: string) => /\.(jpg|jpeg|png|webp|avif|gif|svg|JPG|HEIC)$/.test(link);

/** Under a message: "3:05 PM", and the day where it isn't today. */
export const checkDate = (createdAt: string) => formatDate(createdAt, daysSince(new Date(createdAt)) === 0 ? 'h:mm A' : 'h:mm A Do MMM');

/** Beside a room: "5 minutes", "Yesterday" or the day. */
export function entryTime(createdAt: string): string {
  const days = daysSince(new Date(createdAt));
  if (days < 1) return dayjs(createdAt).fromNow(true);
  return days === 1 ? 'Yesterday' : formatDate(createdAt, 'D/MM/YYYY');
}

/** The room above a message. `newer` is the one that stands below it. */
export function getMarginTop({ sender }: ChatMessage, newer: ChatMessage | undefined, userId: string): number {
  return newer && (sender === userId) === (newer.sender === userId) ? 16 : 24;
}

/** The message that this one answers. */
export const repliedId = ({ repliedMessage, messageReplyId }: ChatMessage) => repliedMessage?.id || messageReplyId || undefined;

type MessageOption = { id: 1 | 2 | 3 | 4; name: string };

const reply: MessageOption = { id: 1, name: 'Reply' };
const copy: MessageOption = { id: 2, name: 'Copy Text' };
const chatPrivately: MessageOption = { id: 3, name: 'Chat Privately' };
const remove: MessageOption = { id: 4, name: 'Delete' };

export type Reader = {
  userId: string;
  /** In two people's own room. */
  isPersonal?: boolean;
  /** Somebody who was removed only reads. */
  isRemoved?: boolean;
  /** Whom nobody can write to privately. */
  clientId?: string;
};

export const canDelete = ({ sender, createdAt }: ChatMessage, userId: string, now = Date.now()) =>
  sender === userId && now - Date.parse(createdAt) <= DELETE_WINDOW;

export function optionsOf(message: ChatMessage, { userId, isPersonal, isRemoved, clientId }: Reader, now = Date.now()): MessageOption[] {
  const { sender } = message;
  return [
    ...(isRemoved ? [] : [reply]),
    copy,
    ...(sender !== userId && !isPersonal && sender !== clientId ? [chatPrivately] : []),
    ...(!isRemoved && canDelete(message, userId, now) ? [remove] : []),
  ];
}

export const DELETED = 'This message was deleted.';
export const GONE = 'This channel was deleted.';
export const REMOVED = 'You were removed from this channel. You can go on reading it.';

/** What the latest message of a room says; pictures and files without a text are named. */
export function summaryOf({ text, isDeleted, fileLink = [] }: RoomEntry['latestMessage']): string {
  if (isDeleted) return DELETED;
  return text || (fileLink.length === 0 ? '' : isImage(fileLink[0].link) ? 'Photo' : fileLink[0].name);
}

/** Two people's own room; everything else belongs to a project. */
export const isPersonal = ({ members, ...entry }: Pick<RoomEntry, 'members' | 'projectId'>) => !('projectId' in entry) && members?.length === 2;

/** The one who isn't the user. */
export const otherOf = ({ members = [] }: Pick<RoomEntry, 'members'>, userId: string) => (members[0] === userId ? members[1] : members[0]);
