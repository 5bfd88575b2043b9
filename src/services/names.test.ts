import { shortened, shortFileName, shortname } from './names';

test.each([
  [undefined, ''],
  [null, ''],
  ['', ''],
  ['asha', 'A'],
  ['Asha Menon', 'AM'],
  ['asha devi menon', 'AD'],
  ['Asha  Menon', 'A'],
  ['🏠 Villa', '🏠V'],
])('the initials of %j are %j', (name, initials) => {
  expect(shortname(name)).toBe(initials);
});

test('only a text that is too long ends in dots', () => {
  expect([shortened('x'.repeat(20), 20), shortened('x'.repeat(21), 20)]).toEqual(['x'.repeat(20), `${'x'.repeat(20)}...`]);
  expect(shortened('Tiles 🏠🏠', 7)).toBe('Tiles 🏠...');
});

test('a chip shows how a name begins and what kind the file is', () => {
  expect(shortFileName('report.final.pdf')).toBe('repor...pdf');
});
