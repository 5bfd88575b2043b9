import { typedWithin } from './typedWithin';

test.each([
  ['Plan', 'Plans', 'Plans'],
  ['Plans', 'Plans 2', 'Plans'],
  ['Pla', 'Pla and much more', 'Pla a'],
  ['A long old name', 'A long old names', 'A long old name'],
  ['A long old name', 'A long old nam', 'A long old nam'],
  ['A long old name', 'New', 'New'],
])('after "%s", "%s" leaves "%s"', (before, next, after) => {
  expect(typedWithin(before, next, 5)).toBe(after);
});
