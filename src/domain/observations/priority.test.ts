import { dueDate } from './priority';

test.each<[number | '', string]>([
  [1, '2026-05-04'],
  [2, '2026-05-04'],
  [3, '2026-05-03'],
  ['', '2026-05-02'],
  [7, '2026-05-02'],
])('priority %j of 2 May is due at the start of %s', (priority, day) => {
  expect(dueDate(priority, new Date(2026, 4, 2, 21, 30))).toEqual(new Date(`${day}T00:00:00`));
});
