import { containsText } from './textFilter';

test.each([
  ['LEAF CAFE', 'Saffron Leaf Café', true],
  ['café', 'Cafe\u0301 Iyer', true],
  ["d'souza", 'Neil D’Souza', true],
  ['D’Souza', "Neil D'Souza", true],
  ['4” pipe', 'PVC 4" pipe', true],
  ['strasse', 'Lange Straße', true],
  ['ISTANBUL', 'İstanbul', true],
  // Some keyboards type "ড়" as one letter, others as a letter and its dot.
  ['বা\u09dcি', 'বা\u09a1\u09bcি', true],
  ['की', 'का', false],
  ['கெ', 'கொ', false],
])('"%s" in "%s": %s', (typed, name, isFound) => expect(containsText(name, typed)).toBe(isFound));
