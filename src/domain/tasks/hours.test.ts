import { bookingOn, hoursInAll, hoursLeft, hoursToday } from './hours';

test.each<[allocatedHours: number | string | undefined, spentHours: number | string | undefined, left: number | '-']>([
  ['12', '', 12],
  [12, undefined, 12],
  [10, 7.5, 3],
  ['8', '10', -2],
  ['undefined', 2, '-'],
  [undefined, 2, '-'],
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

test.each<[what: string, storedBy: (number | string)[], inAll: number]>([
  ['at once', [''], 2],
  ['after others booked 3', [3], 5],
  ['again, as it never arrived', [10, 10], 12],
  ['again, though it had arrived', [10, 12], 12],
  ['a third time, after the first had arrived', [10, 12, 12], 12],
  ['again, while others booked 3', [10, 13], 15],
])('2 hours booked %s', (_, storedBy, inAll) => {
  const [first, ...later] = storedBy.map((spentHours) => ({ allocatedHours: 20, spentHours }));
  const booking = later.reduce((last, task) => bookingOn(task, 2, last), bookingOn(first, 2));
  expect(booking.inAll).toBe(inAll);
});

test('hours that were corrected after a lost answer replace the first ones', () => {
  const wrong = bookingOn({ spentHours: 10 }, 5);
  const right = bookingOn({ spentHours: 15 }, 3, wrong);
  expect(right.inAll).toBe(13);
  expect(bookingOn({ spentHours: 15 }, 3, right).inAll).toBe(13);
});
