import { hoursInAll, hoursLeft, hoursToday } from './hours';

test.each<[allocatedHours: number | string, spentHours: number | string | undefined, left: number | '-']>([
  ['12', '', 12],
  [12, undefined, 12],
  [10, 7.5, 3],
  ['8', '10', -2],
  ['undefined', 2, '-'],
  [8, 'undefined', '-'],
])('of %s hours, with %s spent, %s are left', (allocatedHours, spentHours, left) => {
  expect(hoursLeft({ allocatedHours, spentHours })).toBe(left);
});

test.each<[typed: string, allocatedHours: number | string, spentHours: number | string, today: number | undefined, inAll: number]>([
  ['15', 20, 5, 10, 15],
  ['5', 8, 6, 2, 8],
  ['5', 8, 8, 0, 8],
  ['9', 8, 9, 8, 17],
  ['2', 12, '7.5', 2, 9.5],
  ['3', 8, 6.5, 1, 7.5],
  ['4', 'undefined', '', 0, 0],
  ['', 20, 5, undefined, 5],
  ['-3', 20, 5, undefined, 5],
  ['.5', 20, 5, undefined, 5],
  ['1.', 20, 5, 1, 6],
])('"%s" typed for a task of %s hours with %s spent books %s and makes %s', (typed, allocatedHours, spentHours, today, inAll) => {
  const task = { allocatedHours, spentHours };
  expect(hoursToday(typed, task)).toBe(today);
  expect(hoursInAll(task, hoursToday(typed, task))).toBe(inAll);
});
