import { type Details, accepts } from './details';

test.each<[keyof Details, string, string, boolean]>([
  ['city', 'New Delh', 'New Delhi', true],
  ['city', 'Pune', 'Pune 2', false],
  ['city', 'Pune', '', true],
  ['pinCode', '4000', '4000a', false],
  ['pinCode', '560 038', '560 03', true],
  ['pinCode', '560 03', '560 038', false],
  ['firstName', 'Ann', 'Ann 2-b', true],
])('%s "%s" changes to "%s": %s', (field, before, text, taken) => {
  expect(accepts(field, text, before)).toBe(taken);
});
