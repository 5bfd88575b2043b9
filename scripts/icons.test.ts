import { namedIn } from './icons';

test.each([
  ['arrow-up', true],
  ['chevron-left', true],
  ['chevron-right', true],
  ['arrow', false],
  ['arrow-up-bold', false],
  ['bell', false],
  ['tag', false],
])('the sources name the icon %s: %s', (icon, named) => {
  const sources = "<Icon name=\"arrow-up\" /> <Icon name={`chevron-${side}`} /> // bell\n const key = `${x}-${y}`; 'Bell'\n /** A `tag`. */";
  expect(namedIn(sources).test(icon)).toBe(named);
});
