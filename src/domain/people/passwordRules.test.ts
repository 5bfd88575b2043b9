import { isAcceptable, passwordRules } from './passwordRules';

test.each([
  ['Abcdefg@', []],
  ['Abcdefghijklmn@', []],
  ['Abcdef@', ['length']],
  ['Abcdefghijklmno@', ['length']],
  ['Abcdefg!', ['special']],
  ['abcdéÉß@', ['capital']],
  ['', ['special', 'capital', 'length']],
])('%j breaks %j', (password, broken) => {
  const names = ['special', 'capital', 'length'];
  expect(names.filter((_, at) => !passwordRules[at].holds(password))).toEqual(broken);
  expect(isAcceptable(password)).toBe(broken.length === 0);
});
