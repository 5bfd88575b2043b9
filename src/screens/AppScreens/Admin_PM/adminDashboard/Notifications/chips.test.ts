import type { NotificationRecord } from '@/services/notifications';
import { chips } from './chips';

test.each([undefined, null])('a notification whose lists of people are %s is unread, and assigned to nobody', (none) => {
  const record = { _id: 'a', receiverId: '', readedBy: none, extraUserIds: none } as unknown as NotificationRecord;
  expect(chips.filter(({ keeps }) => keeps(record, 'asha')).map(({ name }) => name)).toEqual(['All', 'Unread']);
});
