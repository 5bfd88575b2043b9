import { normalizeBudget } from './lakhs';

test.each([
  [undefined, '0'],
  [0, '0'],
  [9_999, '9999'],
  [9_999.5, '0.10 L'],
  [10_000, '0.10 L'],
  [250_000, '2.50 L'],
  [999_999, '10.00 L'],
  [9_999_999, '100.00 L'],
  [10_000_000, '1.00 Cr'],
  [123_456_789, '12.35 Cr'],
  [1_234.5, '1235'],
  [-1_234.5, '-1235'],
  [-25_000_000, '-25000000'],
])('%s is written %s', (amount, text) => expect(normalizeBudget(amount)).toBe(text));
