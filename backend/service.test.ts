import { openDatabase } from './database';
import { ADDRESS_PLACEHOLDER, type Context, transact } from './service';

type Said = { room: string };

test('records found by a field stand in their order, also once a removal was taken back', () => {
  const database = openDatabase(':memory:');
  const ids = () => database.where<Said>('messages', 'room', 'Site').map(({ _id }) => _id);
  database.transaction(() => ['1', '2', '3'].forEach((_id) => database.add<Said>('messages', '', { _id, room: 'Site' })));
  const failing = () => {
    database.remove('messages', '1');
    expect(ids()).toEqual(['2', '3']);
    throw new Error('Taken back');
  };
  expect(() => database.transaction(failing)).toThrow('Taken back');
  expect(ids()).toEqual(['1', '2', '3']);
});

test('every change gives a record another version, also within a millisecond', () => {
  const database = openDatabase(':memory:');
  const change = () => database.change<Said>('messages', '1', {}).updatedAt;
  database.transaction(() => database.add<Said>('messages', '', { _id: '1', room: 'Site' }));
  expect(new Set(Array.from({ length: 20 }, () => database.transaction(change))).size).toBe(20);
});

test('a mail that can’t be sent goes out with the next one', () => {
  const sent: string[] = [];
  const mail = jest.fn(({ subject }: { subject: string }) => void sent.push(subject));
  const context: Context = { database: openDatabase(':memory:'), address: ADDRESS_PLACEHOLDER, mail, push: () => {}, disconnect: () => {} };
  const write = (subject: string) => transact(context, {}, (told) => told.mail({ to: [], subject, html: '' }));
  mail.mockImplementationOnce(() => {
    throw new Error('The disk is full');
  });
  write('Your password');
  expect(sent).toEqual([]);
  write('A quotation');
  expect(sent).toEqual(['Your password', 'A quotation']);
});
