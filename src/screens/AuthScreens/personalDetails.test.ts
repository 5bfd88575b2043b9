import { problemOf, zipCodeOf } from './personalDetails';

test.each([
  [{}, '9876543210', undefined],
  [{ email: 'neel@alderfinch', firstName: '' }, '', 'email'],
  [{ firstName: undefined }, '', 'firstName'],
  [{}, '', 'noPhone'],
  [{}, '98765', 'wrongPhone'],
])('%j with the number %j: %s', (changes, number, problem) => {
  const user = { _id: '1', firstName: 'Neel', email: 'neel@alderfinch.example', ...changes };
  expect(problemOf(user, { country: 'IN', number })).toBe(problem);
});

test.each([
  ['560025', 560025],
  ['01067', '01067'],
  ['SW1A 1AA', 'SW1A 1AA'],
  ['1e5', '1e5'],
  ['0', 0],
  ['', ''],
])('the postal code %j is sent as %j', (typed, sent) => {
  expect(zipCodeOf(typed)).toBe(sent);
});
