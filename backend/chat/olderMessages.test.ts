import { openDatabase } from '../database';
import { markOlderMessages } from './olderMessages';
import { derivedId, type Message } from './rooms';

const day = (number: number) => `2026-03-0${number}`;

// Somebody wrote on each day from the 1st to the 5th: Kabir, or the client on the day `wrote`.
test.each([
  { who: 'a client who was never there', members: ['kabir'], read: [] },
  { who: 'a client who was there from the beginning', members: ['kabir', 'rohan'], read: [1, 2, 3, 4, 5] },
  { who: 'a client of the sample firm, who has unread messages', members: ['kabir', 'rohan'], mark: { until: 3, made: 6 }, read: [1, 2, 3, 4, 5] },
  { who: 'a client who was added on the 4th', members: ['kabir', 'rohan'], mark: { until: 3, made: 4 }, read: [4, 5] },
  { who: 'a client who was removed on the 3rd', members: ['kabir'], removed: ['rohan'], changed: 3, read: [1, 2, 3] },
  { who: 'a client who was removed on the 2nd, before the room’s last change', members: ['kabir'], removed: ['rohan'], changed: 4, told: 2, read: [1, 2] },
  { who: 'a client who was removed and added again on the 4th', members: ['kabir', 'rohan'], mark: { until: 3, made: 4 }, wrote: 2, read: [1, 2, 3, 4, 5] },
  { who: 'a client who was removed on the 2nd and added again on the 4th', members: ['kabir', 'rohan'], mark: { until: 3, made: 4 }, wrote: 1, told: 2, read: [1, 2, 4, 5] },
  { who: 'a client who was added on the 2nd and again on the 5th', members: ['kabir', 'rohan'], mark: { until: 4, made: 2, changed: 5 }, told: 3, read: [2, 3, 5] },
  { who: 'a client who was removed only from another room of this name', members: ['kabir', 'rohan'], told: 2, read: [1, 2, 3, 4, 5] },
])('of the messages from before, $who reads those of the days $read', ({ members, removed = [], mark, changed = 1, told, wrote, read }) => {
  const database = openDatabase(':memory:');
  const add = (collection: string, record: object) => database.add(collection, 'firm', record);
  database.transaction(() => {
    add('users', { _id: 'kabir' });
    add('users', { _id: 'rohan', isClient: true });
    add('rooms', { _id: 'room', members, removedMembers: removed.map((userId) => ({ userId })), updatedAt: day(changed), projectId: 'house', roomName: 'Site' });
    for (const at of [1, 2, 3, 4, 5]) add('messages', { room: 'room', sender: at === wrote ? 'rohan' : 'kabir', createdAt: day(at) });
    if (mark) add('readMarks', { _id: derivedId('room', 'rohan'), until: day(mark.until), createdAt: day(mark.made), updatedAt: day(mark.changed ?? mark.made) });
    const notification = 'Kabir Sethi removed Rohan Iyer from the channel Site';
    if (told) add('notifications', { projectId: 'house', notification, extraUserIds: ['rohan'], createdAt: day(told) });
    markOlderMessages(database);
  });
  const shared = database.list<Message>('messages').filter(({ isInternal }) => !isInternal);
  expect(shared.map(({ createdAt }) => createdAt)).toEqual(read.map(day));
});
