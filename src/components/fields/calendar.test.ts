import dayjs from 'dayjs';
import { isPickable, nearestPickable, weeksOf } from './calendar';

test.each([
  ['2026-02-10', 4, 0, 28],
  ['2026-08-01', 6, 6, 31],
  ['2024-02-29', 5, 4, 29],
])('the month of %s has %i weeks, begins on weekday %i and has %i days', (day, weeks, start, days) => {
  const rows = weeksOf(dayjs(day));
  expect(rows).toHaveLength(weeks);
  expect(rows[0].findIndex((cell) => cell?.date() === 1)).toBe(start);
  expect(rows.flat().filter((cell) => cell)).toHaveLength(days);
});

test('the day of a limit may be picked at any time of day, the day beyond not', () => {
  const range = { min: new Date(2026, 4, 5, 18), max: new Date(2026, 4, 20, 0) };
  expect(isPickable(range, dayjs('2026-05-05T09:00'))).toBe(true);
  expect(isPickable(range, dayjs('2026-05-20T23:00'))).toBe(true);
  expect(isPickable(range, dayjs('2026-05-04T23:00'))).toBe(false);
  expect(isPickable(range, dayjs('2026-05-21T00:00'))).toBe(false);
  expect(isPickable(range, dayjs('2026-05-01'), 'month')).toBe(true);
  expect(nearestPickable(range, dayjs('2026-07-01')).date()).toBe(20);
});
