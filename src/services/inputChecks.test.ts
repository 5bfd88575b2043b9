import { currencyFormat, isValidEmail, isValidNumber, typedAmount, validateEmail } from './inputChecks';

test.each([
  ['a@b.c', true, true],
  ['write to a@b.c today', true, true],
  ['a@b', false, false],
  ['@b.c', false, false],
  ['a@@b.c', true, false],
  ['', false, false],
])('"%s" as an e-mail address', (text, loosely, strictly) => {
  expect(isValidEmail(text)).toBe(loosely);
  expect(validateEmail(text)).toBe(strictly);
});

test.each([
  ['', true],
  ['0070', true],
  ['12a', false],
  ['1.5', false],
])('"%s" as a number', (text, valid) => expect(isValidNumber(text)).toBe(valid));

test.each([
  ['', ''],
  ['80,000', '80000'],
  ['1,20,000.50', '120000.50'],
  ['12,34,567', '1234567'],
  ['1,200,000', '1200000'],
  // Unfinished input, while the user is still typing.
  ['1,', '1'],
  ['2.', '2.'],
  ['.5', '0.5'],
  ['1,5', undefined],
  ['1,20,00', undefined],
  ['1.2.3', undefined],
  ['-4', undefined],
  ['3 kg', undefined],
])('"%s" typed as an amount is %j', (text, amount) => expect(typedAmount(text)).toBe(amount));

test.each([
  [100, '100'],
  [1000, '1,000'],
  ['1200000', '1,200,000'],
  [-100000, '-100,000'],
  ['1234.5678', '1,234.5678'],
  [0, '0'],
  [undefined, undefined],
])('%s as an amount', (amount, text) => expect(currencyFormat(amount)).toBe(text));
