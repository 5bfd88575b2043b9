import { logText, newAssigneeIn, readLogText, textWithoutFiles, twelveHours } from './logText';

test.each<[string, Partial<ReturnType<typeof readLogText>>]>([
  ['started "Tiles"', { line: 'started "Tiles"', kind: undefined }],
  ['added note on "Tiles"~note~a~b', { line: 'added note on "Tiles"', kind: 'note', payload: 'a~b' }],
  [
    'assigned "Tiles" to~receiver~arjun~x',
    { line: 'assigned "Tiles" to', kind: 'receiver', payload: 'arjun~x', receiver: 'arjun' },
  ],
  ['a line~and more', { line: 'a line', kind: 'and more', payload: 'a line~and more' }],
  ['~note~', { line: '', kind: 'note', payload: '' }],
])('%s is read in parts', (text, parts) => {
  expect(readLogText(text)).toMatchObject(parts);
});

test.each([
  [1, logText.assigned('Tiles', 'arjun'), 'arjun', 'assigned "Tiles" to Arjun Das'],
  [1, logText.note('Tiles', 'wet'), undefined, 'added note on "Tiles": wet'],
  // A user wrote this text, not the app.
  [undefined, 'wet~receiver~arjun', undefined, 'wet~receiver~arjun'],
])('an entry of type %s, %s, names %s', (type, text, receiver, words) => {
  expect(newAssigneeIn({ type, logText: text })).toBe(receiver);
  expect(textWithoutFiles({ type, logText: text }, receiver ? 'Arjun Das' : '')).toBe(words);
});

test.each([
  [logText.created('Tiles'), 'created "Tiles"'],
  [logText.note('A~B', 'a~b'), 'added note on "A-B"~note~a~b'],
  [logText.status('Tiles', 0), ' "Tiles"'],
  [logText.status('Tiles', 1), 'started "Tiles"'],
  [logText.status('Tiles', 2), 'completed "Tiles"'],
  [logText.status('Tiles', 3), 'rejected "Tiles"'],
  [logText.progress('Tiles', '37%'), 'changed progress of "Tiles" to 37%'],
  [logText.files('Tiles', [{ link: 'x/a~1.png' }, { link: 'x/b.pdf' }]), 'attached files on "Tiles"~files~x/a%7E1.png~x/b.pdf'],
])('writes %s', (text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  ['00:05', '12:05AM'],
  ['12:00:00', '12:00:00PM'],
  ['14:05:09', '2:05:09PM'],
  ['23:59:59', '11:59:59PM'],
  ['9:05', '9:05'],
  ['2:05:09 PM', '2:05:09 PM'],
  ['24:00', '24:00'],
])('%s is shown as %s', (time, shown) => {
  expect(twelveHours(time)).toBe(shown);
});
