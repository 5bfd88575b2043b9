import { createHash } from 'node:crypto';
import type { ChatMessage, ChatRoom } from '../../src/domain/chat/types.ts';
import type { Caller } from '../access.ts';
import type { Database, Stored } from '../database.ts';
import { refuse, requireRecord } from '../service.ts';

/** In "rooms". Who was removed stands in `removedMembers` alone. */
export type Room = Omit<ChatRoom, keyof Stored> & { members: string[]; projectCreatedAt?: string; isDeleted?: boolean };

/** In "messages". */
export type Message = Omit<ChatMessage, '_id' | 'createdAt'>;

/** In "readMarks": up to which message somebody has read a room. */
export type ReadMark = { room: string; userId: string; until: string };

type Asks = Pick<Caller, 'database' | 'firm' | 'user'>;

/** An id made of what it stands for: a second one of the same can't be. */
export const derivedId = (...parts: string[]) => createHash('sha256').update(JSON.stringify(parts)).digest('hex').slice(0, 24);

const isMember = ({ members }: Room, userId: string) => members.includes(userId);

/** Those who were removed go on reading. */
export const canRead = (room: Room, userId: string) =>
  !room.isDeleted && (isMember(room, userId) || room.removedMembers.some((removed) => removed.userId === userId));

export function reachRoom(call: Asks, roomId: string): Room & Stored {
  const room = requireRecord<Room>(call, 'rooms', roomId);
  return canRead(room, call.user._id) ? room : refuse(404, 'No such room');
}

/** A room in which the caller may write, and change its members. */
export function joinedRoom(call: Asks, roomId: string): Room & Stored {
  const room = reachRoom(call, roomId);
  return isMember(room, call.user._id) ? room : refuse(403, 'You were removed from this channel');
}

export function joinedChannel(call: Asks, roomId: string): Room & Stored & { projectId: string } {
  const { projectId, ...room } = joinedRoom(call, roomId);
  return projectId ? { ...room, projectId } : refuse(400, 'Two people’s own room stays as it is');
}

/** Oldest first. */
export const messagesIn = ({ database }: { database: Database }, roomId: string) =>
  database.where<Message>('messages', 'room', roomId);

/** From now on the room counts as read, up to its latest message. */
export function markRead({ database, firm }: { database: Database; firm: string }, room: string, userId: string) {
  const _id = derivedId(room, userId);
  const until = messagesIn({ database }, room).at(-1)?.createdAt ?? '';
  const mark = database.get<ReadMark>('readMarks', _id);
  if (!mark) database.add<ReadMark>('readMarks', firm, { _id, room, userId, until });
  else if (mark.until < until) database.change<ReadMark>('readMarks', _id, { until });
}
