import { itemsOf, newItem, sectionsOf } from './material';

const named = (...names: (string | undefined)[]) => names.map((sectionName) => ({ ...newItem(), sectionName: sectionName as string }));

test.each([
  [['A', 'B', 'A'], ['A', 'B']],
  [['Stairs', '12', 'Hall', '3'], ['3', '12', 'Stairs', 'Hall']],
  [['01', '4294967295', '-1', '4294967294', '0', '1.5'], ['0', '4294967294', '01', '4294967295', '-1', '1.5']],
  [['__proto__', undefined, ''], ['__proto__', '']],
])('items of the sections %j', (names, sections) => {
  expect(sectionsOf(named(...names)).map(({ section }) => section)).toEqual(sections);
});

test('a selection is stored section by section, under their names as they are now', () => {
  const [first, second] = sectionsOf(named('A', 'B', 'A'));
  const stored = itemsOf([{ ...first, section: 'Hall' }, second]);
  expect(stored.map(({ sectionName }) => sectionName)).toEqual(['Hall', 'Hall', 'B']);
  expect(stored[0]).not.toHaveProperty('uuid');
});
