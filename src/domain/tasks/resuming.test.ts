import { oneDayEarlier } from './resuming';

test('a new end moves back to today and no further; one that has passed stays', () => {
  const now = new Date(2026, 2, 30, 15);
  const day = (date: number) => new Date(2026, 2, date);
  expect(oneDayEarlier(new Date(2026, 2, 31, 9), now)).toEqual(day(30));
  expect(oneDayEarlier(day(30), now)).toEqual(day(30));
  expect(oneDayEarlier(day(28), now)).toEqual(day(28));
});
