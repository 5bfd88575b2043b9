import { projectAge } from './age';

// The tests run in Berlin's time zone, where 22:00 UTC is midnight in summer.
const now = new Date('2026-07-15T08:00:00Z');

test.each([
  ['today', '2026-07-15T06:00:00Z', 'New'],
  ['today in UTC, though late in the evening here', '2026-07-15T21:30:00Z', 'New'],
  ['today here, still yesterday in UTC', '2026-07-14T22:30:00Z', 'Ongoing for 0 Days'],
  ['yesterday', '2026-07-14T06:00:00Z', 'Ongoing for 1 Days'],
  ['in ten days', '2026-07-25T06:00:00Z', 'Ongoing for 10 Days'],
  ['a year ago, across the change of clocks', '2025-07-14T22:00:00Z', 'Ongoing for 365 Days'],
  ['no date', undefined, ''],
  ['a broken date', 'soon', ''],
])('a project that begins %s', (_, startDate, text) => {
  expect(projectAge(startDate, now)).toBe(text);
});
