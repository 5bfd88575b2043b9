import { shortname } from './names';

test.each([
  [undefined, ''],
  [null, ''],
  ['', ''],
  ['asha', 'A'],
  ['Asha Menon', 'AM'],
  ['asha devi menon', 'AD'],
  ['Asha  Menon', 'A'],
])('the initials of %j are %j', (name, initials) => {
  expect(shortname(name)).toBe(initials);
});
