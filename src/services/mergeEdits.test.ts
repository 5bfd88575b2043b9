import { mergeEdits, mergeFields } from './mergeEdits';

type Item = { id: string; answer?: string; files?: string[] };

/** "a=yes/wall" is the item "a", answered with "yes" and the file "wall". */
const items = (text: string): Item[] =>
  text.split(' ').map((item) => {
    const [said, ...files] = item.split('/');
    const [id, answer = ''] = said.split('=');
    return { id, answer, files };
  });

test.each([
  ['both added', 'a', 'a mine', 'a theirs', 'a theirs mine'],
  ['both took something out', 'a b c', 'b c', 'a b', 'b'],
  ['both answered', 'a b', 'a=1 b', 'a b=2', 'a=1 b=2'],
  ['both answered the same item: the later one counts', 'a', 'a=1', 'a=2', 'a=1'],
  ['one answered what the other took out', 'a b', 'a=1 b', 'b', 'b'],
  ['one answered, the other added a file and took one off', 'a/x', 'a=1/x', 'a/y', 'a=1/y'],
  ['both added a file to the same item', 'a/x', 'a/x/mine', 'a/x/theirs', 'a/x/theirs/mine'],
  ['it was sent before, and the answer was lost', 'a', 'a=1 mine', 'a=1 mine', 'a=1 mine'],
])('%s', (_, read, edited, stored, expected) => {
  expect(mergeEdits(items(stored), items(read), items(edited), ({ id }) => id)).toEqual(items(expected));
});

test('an address and its pin stay together', () => {
  const read = { address: 'Yard', pin: 1, name: 'Store' };
  const stored = { address: 'Mill', pin: 2, name: 'Depot' };
  expect(mergeFields(stored, read, { ...read, pin: 3 }, ['address', 'pin'])).toEqual({ address: 'Yard', pin: 3, name: 'Depot' });
});
