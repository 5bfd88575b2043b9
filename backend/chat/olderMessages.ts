import type { Database, Stored } from '../database.ts';
import { clientAmong, derivedId, type Message, type ReadMark, type Room } from './rooms.ts';

type RemovalNotice = { projectId: string; notification: string; extraUserIds: string[] };

/** Returns a function that tells whether a client was in the room at a given time, as far as the records say. */
function presenceOfClient(database: Database, room: Room & Stored, messages: (Message & Stored)[]) {
  const { _id, projectId, roomName, members, removedMembers, updatedAt } = room;
  const clientId = clientAmong(database, [...members, ...removedMembers.map(({ userId }) => userId)]);
  if (!clientId) return () => false;
  // Whoever is added to a room gets a mark that leaves nothing unread. Clients who were there from the beginning have none, or
  // in the sample firm one that leaves something unread.
  const mark = database.get<ReadMark>('readMarks', derivedId(_id, clientId));
  const wasAdded = mark && !messages.some(({ createdAt }) => createdAt > mark.until && createdAt < mark.createdAt);
  // A client who wrote before had been there from the beginning, and was removed and added again.
  const wasThere = wasAdded && messages.some(({ sender, createdAt }) => sender === clientId && createdAt < mark.createdAt);
  const came = wasAdded && !wasThere ? mark.createdAt : '';

  // The app notifies people of their removal. If that got lost, the removal was the last change of the room or an earlier one.
  const notice = database
    .where<RemovalNotice>('notifications', 'extraUserIds', clientId)
    .findLast((one) => one.projectId === projectId && one.notification.endsWith(`from the channel ${roomName}`));
  const isMember = members.includes(clientId);
  const [left] = [notice?.createdAt, isMember ? undefined : updatedAt].filter((time) => time !== undefined).sort();
  const cameBack = isMember ? (mark?.updatedAt ?? '') : undefined;
  return (time: string) => time >= came && (left === undefined || time <= left || (cameBack !== undefined && time >= cameBack));
}

/** Marks which messages are internal, if they were stored before the services marked each new one. */
export function markOlderMessages(database: Database) {
  const unmarked = database.list<Message>('messages').filter(({ isInternal }: Partial<Message>) => isInternal === undefined);
  for (const [roomId, messages] of Map.groupBy(unmarked, ({ room }) => room)) {
    const room = database.get<Room>('rooms', roomId);
    const isClientThere = room ? presenceOfClient(database, room, messages) : () => false;
    for (const { _id, createdAt } of messages) database.change<Message>('messages', _id, { isInternal: !isClientThere(createdAt) });
  }
}
