import { type Details, accepts } from './details';

test.each<[keyof Details, string, string, boolean]>([
  ['city', 'New Delh', 'New Delhi', true],
  ['city', 'Pune', 'Pune 2', false],
  ['city', 'Pune', '', true],
  ['pinCode', '4000', '4000a', false],
  ['phoneNumber', '+91 98123', '+91 9812', true],
  ['phoneNumber', '+91 98123', '+91 981234', false],
  ['firstName', 'Ann', 'Ann 2-b', true],
])('%s "%s" changes to "%s": %s', (field, before, text, taken) => {
  expect(accepts(field, text, before)).toBe(taken);
});
