import { asksForAnswer, isAnswered, withAnswer, withFile, withNumber, withoutFile } from './answers';
import type { ChecklistEntry } from './types';

const item = (category: string | number, type: string | number, file?: string[]) =>
  ({ _id: `${category}`, itemName: 'Level', category, type, file }) as ChecklistEntry;

test.each<[category: string | number, type: string | number, file: string[], done: boolean]>([
  [2, 'numeric', [], false],
  ['2', 0, [], false],
  ['2', '3', [], true],
  [3, 'yes/no', [], false],
  ['3', 'yes', [], true],
  [4, 'file', [], false],
  ['4', 'file', ['/photo.png'], true],
  [5, 'shortAnswer', [], false],
  [5, 'yes/no', [], false],
  ['5', '', [], false],
  ['5', 'At the drain', [], true],
])('an item of category %s with "%s" and files %j is answered: %s', (category, type, file, done) => {
  expect(isAnswered(item(category, type, file))).toBe(done);
});

test('an answer changes its own item alone', () => {
  const list = [item(2, 0), item(3, 'yes/no'), item(4, 'file')];
  expect(withNumber(list, '2', -1)[0].type).toBe(0);
  expect(withNumber(list, '2', 4)[0].type).toBe(4);
  const said = withAnswer(list, '3', 'No');
  expect(said.map(({ type }) => type)).toEqual([0, 'No', 'file']);
  expect(said[0]).toBe(list[0]);
  const twice = withFile(withFile(list, '4', '/a.png'), '4', '/a.png');
  expect(twice[2].file).toEqual(['/a.png', '/a.png']);
  expect(withoutFile(twice, '4', '/a.png')[2].file).toEqual([]);
  expect(asksForAnswer(item(1, ''))).toBe(false);
});
