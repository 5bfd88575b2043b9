import { createHash } from 'node:crypto';
import type { ChatMessage, ChatRoom } from '../../src/domain/chat/types.ts';
import type { Caller } from '../access.ts';
import type { Database, Stored } from '../database.ts';
import { whoCanAct } from '../people/actors.ts';
import type { User } from '../people/users.ts';
import { refuse, requireRecord } from '../service.ts';

/** A record of "rooms". Removed people are only in `removedMembers`, no longer in `members`. */
export type Room = Omit<ChatRoom, keyof Stored> & { members: string[]; projectCreatedAt?: string; isDeleted?: boolean };

/** A record of "messages". It is internal if no client was a member of the room when it was written: clients don't get it. */
export type Message = Omit<ChatMessage, '_id' | 'createdAt'> & { isInternal: boolean };

/** A record of "readMarks": the time of the latest message that a user has read in a room. */
export type ReadMark = { room: string; userId: string; until: string };

/** Returns an id that is computed from the given values, so that the same record can't be added twice. */
export const derivedId = (...parts: string[]) => createHash('sha256').update(JSON.stringify(parts)).digest('hex').slice(0, 24);

/** Returns the client among the people of a room. There is at most one, because a project has only one. */
export const clientAmong = (database: Database, userIds: string[]) => userIds.find((userId) => database.get<User>('users', userId)?.isClient);

const isMember = ({ members }: Room, userId: string) => members.includes(userId);

/** Returns whether the user may read the room. People who were removed from the room can still read it. */
export const canRead = (room: Room, userId: string) =>
  !room.isDeleted && (isMember(room, userId) || room.removedMembers.some((removed) => removed.userId === userId));

export function reachRoom(call: Caller, roomId: string): Room & Stored {
  const room = requireRecord<Room>(call, 'rooms', roomId);
  return canRead(room, call.user._id) ? room : refuse(404, 'No such room');
}

/** Returns a room in which the caller may write and change the members. Refuses people who were removed. */
export function joinedRoom(call: Caller, roomId: string): Room & Stored {
  const room = reachRoom(call, roomId);
  return isMember(room, call.user._id) ? room : refuse(403, 'You were removed from this channel');
}

export function joinedChannel(call: Caller, roomId: string): Room & Stored & { projectId: string } {
  const { projectId, ...room } = joinedRoom(call, roomId);
  return projectId ? { ...room, projectId } : refuse(400, 'Two people’s own room stays as it is');
}

/**
 * Adds the owner to a project's channel if no colleague is left in it: otherwise nobody reads what its client writes. Returns
 * who was added.
 */
export function keepReader(caller: Caller, { _id, projectId, isDeleted, members, removedMembers }: Room & Stored): string[] {
  const { database } = caller;
  const staff = members.filter((userId) => !database.get<User>('users', userId)?.isClient);
  const readers = whoCanAct(caller, staff).filter((userId) => !staff.includes(userId));
  if (!projectId || isDeleted || staff.length === members.length || readers.length === 0) return [];
  database.change<Room>('rooms', _id, {
    members: [...members, ...readers],
    removedMembers: removedMembers.filter(({ userId }) => !readers.includes(userId)),
  });
  return readers;
}

/** Returns the messages of a room, the oldest first. */
export const messagesIn = ({ database }: { database: Database }, roomId: string) =>
  database.where<Message>('messages', 'room', roomId);

/** Returns whether the caller, who may read the room, may also read this message of it. */
export const mayReadMessage = ({ user }: Pick<Caller, 'user'>, { isInternal }: Message) => !isInternal || !user.isClient;

/** Returns the messages of a room that the caller may read, the oldest first. */
export const messagesFor = (caller: Caller, roomId: string) =>
  messagesIn(caller, roomId).filter((message) => mayReadMessage(caller, message));

/** Marks the room as read by the user, up to its latest message. */
export function markRead({ database, firm }: { database: Database; firm: string }, room: string, userId: string) {
  const _id = derivedId(room, userId);
  const until = messagesIn({ database }, room).at(-1)?.createdAt ?? '';
  const mark = database.get<ReadMark>('readMarks', _id);
  if (!mark) database.add<ReadMark>('readMarks', firm, { _id, room, userId, until });
  else if (mark.until < until) database.change<ReadMark>('readMarks', _id, { until });
}

/** Adds people to a room. They can read the earlier messages, clients only some of them, but these don't count as unread. */
export function addMembers(caller: Caller, { _id, members, removedMembers }: Room & Stored, added: string[]) {
  caller.database.change<Room>('rooms', _id, {
    members: [...members, ...added],
    removedMembers: removedMembers.filter(({ userId }) => !added.includes(userId)),
  });
  for (const userId of added) markRead(caller, _id, userId);
}
