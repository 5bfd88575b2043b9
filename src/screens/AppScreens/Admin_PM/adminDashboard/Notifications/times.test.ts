import { noticeTime } from '@/components/notifications/noticeTime';
import { commentTime } from '../Comments/commentTime';

const now = new Date(2024, 2, 5, 0, 1);

test.each([
  [new Date(2024, 2, 5, 0, 0), 'a minute', '12:00 AM'],
  [new Date(2024, 2, 5, 9, 30), '9 hours', '9:30 AM'],
  [new Date(2024, 2, 4, 23, 59), '04-03-2024', 'Yesterday'],
  [new Date(2024, 2, 3, 23, 59), '03-03-2024', '3/03/2024'],
])('%s', (date, inFeed, ofComment) => {
  expect(noticeTime(date.toISOString(), now)).toBe(inFeed);
  expect(commentTime(date.toISOString(), now)).toBe(ofComment);
});

test('a notification without a date', () => expect(noticeTime(undefined, now)).toBe('-'));
