import {
  calculateNumberOfDays,
  convertDateToCreateTaskFormat,
  convertDateToDayMonthYear,
  convertDateToPlainFormat,
  convertRDPToND,
  DateCompare,
} from './dates';

test.each([
  ['two times of one day', new Date(2024, 2, 5, 0, 1), new Date(2024, 2, 5, 23, 59), 0],
  ['two minutes over midnight', new Date(2024, 2, 5, 23, 59), new Date(2024, 2, 6, 0, 1), 1],
  ['the day that loses an hour', new Date(2024, 2, 31), new Date(2024, 3, 1), 1],
  ['the day that gains an hour', new Date(2024, 9, 27), new Date(2024, 9, 28), 1],
  ['a month with a lost hour, as texts', '2024-03-14T23:00:00.000Z', '2024-04-14T22:00:00.000Z', 31],
  ['a text that is no date', '-', new Date(2024, 2, 5), 0],
])('days between %s', (_, one, other, days) => {
  expect(calculateNumberOfDays(one, other)).toBe(days);
  expect(calculateNumberOfDays(other, one)).toBe(days);
});

test.each([
  [new Date(2024, 2, 5), '05-03-2024', '05/03/24', '2024-3-5'],
  ['2024-12-08T23:30:00.000Z', '09-12-2024', '09/12/24', '2024-12-9'],
  [undefined, '-', '-', '-'],
  [null, '-', '-', '-'],
  ['', '-', '-', '-'],
  ['soon', '-', '-', '-'],
])('%s as text', (date, long, short, plain) => {
  expect(convertDateToDayMonthYear(date)).toBe(long);
  expect(convertDateToCreateTaskFormat(date)).toBe(short);
  expect(convertDateToPlainFormat(date)).toBe(plain);
});

test('days written DD/MM/YYYY', () => {
  expect(convertRDPToND('09/12/2024')).toEqual(new Date(2024, 11, 9));
  expect(DateCompare('01/02/2024', '31/01/2024')).toBe(1);
  expect(DateCompare('31/01/2024', '01/02/2024')).toBe(-1);
  expect(DateCompare('01/02/2024', '01/02/2024')).toBe(0);
  expect(DateCompare('31/02/2024', '01/02/2024')).toBe(0);
});
