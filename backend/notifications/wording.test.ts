import { forOtherReaders } from './wording';

test.each([
  ['Meera assigned you “Call you back”', 'Meera assigned Arjun “Call you back”'],
  ['Meera asks you for material: “Tiles”', 'Meera asks Arjun for material: “Tiles”'],
  ['Meera sent you “Plan” for execution', 'Meera sent Arjun “Plan” for execution'],
  ['Meera shared “Plan” with you', 'Meera shared “Plan” with Arjun'],
  ['“Tiles”, a task of yours, was changed', '“Tiles”, a task of Arjun, was changed'],
  ['Meera changed Villa You, which you lead', 'Meera changed Villa You, which Arjun leads'],
  ['Meera on “Plan”: I sent you the photos', 'Meera on “Plan”: I sent you the photos'],
  ['Meera commented: I sent you the photos', 'Meera commented: I sent you the photos'],
])('%s', (notification, read) => expect(forOtherReaders(notification, 'Arjun')).toBe(read));
