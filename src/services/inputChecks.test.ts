import { currencyFormat, isValidEmail, isValidNumber, phoneDigits, readAmount, readWhole, validateEmail } from './inputChecks';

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

/** Runs a check in a country where people write one and a half like this. */
function whereHalfIs<Result>(half: string, check: () => Result): Result {
  const decimalSign = jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(half);
  const result = check();
  decimalSign.mockRestore();
  return result;
}

test.each<[text: string, amount: string | undefined, whole?: string, inGerman?: string | null]>([
  ['', ''],
  ['80,000', '80000', '80000', '80.000'],
  ['1,20,000.50', '120000.50', '120000'],
  ['12,34,567', '1234567'],
  ['1,200,000', '1200000'],
  ['12,5', '12.5', '12'],
  ['0,125', '0.125', '0'],
  ['1.234,56', '1234.56', '1234'],
  ['.5', '0.5', '0'],
  ['1.000', '1.000', '1000', '1000'],
  ['12.345', '12.345', '12345', '12345'],
  ['12,345', '12345', '12345', '12.345'],
  ['1.200.000', '1200000'],
  ['1.200.000,50', '1200000.50', '1200000'],
  ['1\u202F200,50', '1200.50', '1200'],
  ['१२,३४०', '12340', '12340', '12.340'],
  ['١٢٬٣٤٠٫٥', '12340.5', '12340'],
  // Unfinished input, while the user is still typing.
  ['2.', '2'],
  ['1,', '1'],
  ['1,20,0', '1200'],
  ['1.200.0', '12000'],
  ['12.50.', '12.50', '12'],
  ['12,50,', '12.50', '12'],
  ['1.2.3', undefined, undefined, '123'],
  ['1,5.2', undefined],
  ['1200,500', undefined, undefined, '1200.500'],
  ['-4', undefined],
  ['3 kg', undefined],
])('"%s" as an amount is %j', (text, amount, whole = amount, inGerman = amount) => {
  expect([readAmount(text), readWhole(text)]).toEqual([amount, whole]);
  expect(whereHalfIs('1,5', () => readAmount(text)) ?? null).toBe(inGerman ?? null);
});

// A field refuses each key after which the text is no amount: the next ones would make another amount of it.
test.each(['1,20,000.50', '1,200,000', '1.200.000', '1.234,56', '12,50'])('%s can be typed key by key in any country', (text) => {
  const texts = [...text].map((_, at) => text.slice(0, at + 1));
  for (const half of ['1.5', '1,5']) {
    expect(texts.filter((typed) => whereHalfIs(half, () => readAmount(typed)) === undefined)).toEqual([]);
  }
});

test.each([
  [100, '100'],
  [1000, '1,000'],
  ['1200000', '1,200,000'],
  [-100000, '-100,000'],
  ['1234.5678', '1,234.5678'],
  [0, '0'],
  [undefined, undefined],
])('%s as an amount', (amount, text) => expect(currencyFormat(amount)).toBe(text));

test.each<[pasted: string, digits: string | undefined, most?: number, callingCode?: string]>([
  ['98450 12345', '9845012345'],
  ['98450-12345', '9845012345'],
  ['(98450) 123\u201145', '9845012345'],
  ['+91 98450 12345', '9845012345'],
  ['\u202A+91\u00A098450\u00A012345\u202C', '9845012345'],
  ['91 98450 12345', '9845012345'],
  ['098450 12345', '9845012345'],
  ['00 91 98450 12345', '9845012345'],
  ['+65 9123 4567', '91234567'],
  ['९८४५० १२३४५', '9845012345'],
  ['+91 98450-123', '98450123'],
  // An eleventh digit that the user types.
  ['98450123456', '9845012345'],
  ['98450', '98450'],
  ['0', '0'],
  ['', ''],
  ['98450x', undefined],
  ['ask Ravi', undefined],
  ['080-4123 4567', '08041234567', 24],
  ['+91 80 4123 4567', '8041234567', 24, '+91'],
])('the phone number “%s” is read as %s', (pasted, digits, ...shape) => {
  expect(phoneDigits(pasted, ...shape)).toBe(digits);
});

test.each<[typed: string, digits: string, most?: number, callingCode?: string]>([
  ['+91 98450 12345', '9845012345'],
  ['+353 85 012 3456', '850123456'],
  ['0091 98450 12345', '9845012345'],
  ['098450 12345', '9845012345'],
  ['+91 80 4123 4567', '8041234567', 24, '+91'],
])('the phone number “%s” typed key by key becomes %s', (typed, digits, ...shape) => {
  const typeKey = (field: string, key: string) => phoneDigits(field + key, ...shape) ?? field;
  expect([...typed].reduce(typeKey, '')).toBe(digits);
});
