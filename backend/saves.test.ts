import { openDatabase } from './database';
import { saveOnce } from './saves';
import { Refusal, refuse } from './service';

type Line = { text: string };

test('a save that comes again counts once, as sent last', () => {
  const database = openDatabase(':memory:');
  const texts = () => database.list<Line>('lines').map(({ text }) => text);
  const save = (text: string, { sender = 'asha', key = 'form' } = {}) =>
    database.transaction(() =>
      saveOnce(database, sender, key, { text }, (within) => {
        if (text === '') refuse(400, 'text: is empty');
        return within.add<Line>('lines', 'firm', { text });
      }),
    );

  const first = save('one');
  expect(save('one')).toEqual(first);
  expect(texts()).toEqual(['one']);
  save('two');
  save('three');
  expect(texts()).toEqual(['three']);
  expect(() => save('')).toThrow(Refusal);
  expect(texts()).toEqual(['three']);
  save('three', { sender: 'ravi' });
  save('three', { key: 'another form' });
  expect(texts()).toEqual(['three', 'three', 'three']);
  database.close();
});
