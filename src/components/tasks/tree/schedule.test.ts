import { scheduleOf } from './schedule';

const day = (date: number) => new Date(2024, 2, date).toISOString();

test.each([
  [0, 7, 20, 'Delay +3'],
  [0, 7, 10, 'Delay +3'],
  [0, 2, 8, 'Delay +2'],
  [0, 12, 20, undefined],
  [0, 10, 10, undefined],
  [1, 2, 8, 'Delay +2'],
  [1, 7, 20, 'In Progress'],
  [1, 10, 20, undefined],
  [2, 2, 8, undefined],
  [3, 2, 8, undefined],
])('on the 10th, with status %i from the %ith to the %ith: %s', (status, start, end, text) => {
  expect(scheduleOf(status, day(start), day(end), new Date(2024, 2, 10, 15))?.text).toBe(text);
});

test('an item without days is never late', () => {
  expect(scheduleOf(1, '', '', new Date())).toBeUndefined();
});
