import { fittingSize, joinCurrencySign } from './fitting';

test.each([
  ['₹ 120,000,000.00', '₹\u00A0120,000,000.00'],
  ['Total: Rs. -5', 'Total: Rs.\u00A0-5'],
  ['Approval Pending with You', 'Approval Pending with You'],
  ['15 Dec, 2026', '15 Dec, 2026'],
  ['19 Nov 2025', '19 Nov 2025'],
])('an amount stays beside its sign: %s', (text, expected) => expect(joinCurrencySign(text)).toBe(expected));

type Case = [string, text: string, width: number, lines: number | undefined, least: number, most: number, scale?: number];

test.each<Case>([
  ['what fits keeps its size', 'Asha Menon', 80, undefined, 14, 14],
  ['a long word gets smaller letters', 'Lakshmi Subramaniam', 80, undefined, 11, 13.5],
  ['so does an amount of 12 crore', joinCurrencySign('₹ 120,000,000.00'), 90, undefined, 10, 13],
  ['a minus belongs to its amount', joinCurrencySign('₹ -442000000'), 70, undefined, 9, 11.9],
  ['and a line that nearly fits', 'Brightline Electricals', 130, 1, 11, 13.9],
  ['a task’s name of 50 letters gets its two lines', 'Check the waterproofing of the second bathroom now', 180, 2, 11, 13.9],
  ['a long line is cut instead', 'Brightline Electricals and Lighting Company', 120, 1, 14, 14],
  ['however long one of its words is', 'Office of the Thiruvananthapuram site', 80, 1, 14, 14],
  ['no letter is too small to read', 'Thiruvananthapuramnagar', 40, undefined, 9, 9],
  ['a text may break after a comma without a blank', 'rohan@clients.example,\u200Bjoseph@clients.example', 170, undefined, 14, 14],
  ['nothing needs no room', '', 0, undefined, 9, 14],
  ['an amount stays whole in letters twice as large', joinCurrencySign('₹ 1,166,982'), 76, undefined, 6, 8, 2],
])('%s', (_, text, width, lines, least, most, ...[scale]) => {
  const size = fittingSize(text, 14, width, lines, scale);
  expect(size).toBeGreaterThanOrEqual(least);
  expect(size).toBeLessThanOrEqual(most);
});
