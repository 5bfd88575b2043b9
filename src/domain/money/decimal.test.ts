import { decimal, exactText, numberWithCommas, rounded, sum, times, withCommas } from './decimal';

test.each([
  [times('1.5', 14.35), 2, '21.53'],
  [times(1.1, 3), 1, '3.3'],
  [sum([0.1, '0.2', '', undefined, null]), 2, '0.30'],
  [decimal('-2.5'), 0, '-3'],
  ['abc', 2, '0.00'],
  ['7.', 1, '7.0'],
  [1e21, 0, '1000000000000000000000'],
  ['1e9999999', 2, '0.00'],
])('%s to %i decimals', (amount, places, text) => expect(rounded(amount, places)).toBe(text));

test('what was multiplied shows no stray digits', () => expect(exactText(times(1.1, 3))).toBe('3.3'));

test.each([
  [12345.67, '12,345.7'],
  [12345.25, '12,345.3'],
  [0, '0.0'],
  ['-1234567', '-1,234,567.0'],
  ['abc', '-'],
  [undefined, '-'],
])('%s as an amount of a quotation', (amount, text) => expect(numberWithCommas(amount)).toBe(text));

test.each([
  [1500.5, '1,500.5'],
  ['1234567.8915', '1,234,567.892'],
  [100, '100'],
])('%s as an amount of an order', (amount, text) => expect(withCommas(amount)).toBe(text));
