import { type CountryCode, countries, findCountries, isValidPhone } from './phone';

test.each<[CountryCode, string, boolean]>([
  ['IN', '9876543210', true],
  ['IN', '98765 43210', true],
  ['IN', '98765', false],
  ['IN', '', false],
  ['IN', 'call me', false],
  ['IN', '+44 20 7946 0958', false],
  ['GB', '020 7946 0958', true],
  ['CA', '416 555 0123', true],
])('in %s %j is valid: %s', (country, number, valid) => {
  expect(isValidPhone({ country, number })).toBe(valid);
});

test('every country has a name, and is found by its words or its code', () => {
  expect(countries.filter(({ name }) => name.length < 3)).toEqual([]);
  expect(findCountries('').length).toBe(countries.length);
  expect(findCountries('united k')[0].code).toBe('GB');
  expect(findCountries('kingdom')[0].code).toBe('GB');
  for (const typed of ['+91', '91', 'in']) expect(findCountries(typed).map(({ code }) => code)).toContain('IN');
  expect(findCountries('turk').map(({ name }) => name)).toContain('Türkiye');
  expect(findCountries('xyz')).toEqual([]);
});
