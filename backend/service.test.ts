import { openDatabase } from './database';
import { ADDRESS_PLACEHOLDER, type Context, sendMails, transact } from './service';

type Said = { room: string };

test('records are found by a field in their order, whatever was changed, removed or rolled back', () => {
  const database = openDatabase(':memory:');
  // Draw the same random numbers in each run, so that a failure can be repeated.
  let seed = 1;
  const draw = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const rooms = ['Site', 'Office', 'Kitchen'];
  const check = () => {
    for (const room of rooms) {
      expect(database.where<Said>('messages', 'room', room)).toEqual(database.list<Said>('messages').filter((one) => one.room === room));
    }
  };
  const step = () => {
    const _id = String(draw(12));
    const record = { _id, room: rooms[draw(3)] };
    if (!database.get('messages', _id)) database.add<Said>('messages', '', record);
    else if (draw(2)) database.change<Said>('messages', _id, record);
    else database.remove('messages', _id);
    if (draw(3) === 0) check();
  };
  for (let round = 0; round < 300; round++) {
    const fails = draw(3) === 0;
    const work = () => {
      for (let steps = draw(6); steps > 0; steps--) step();
      if (fails) throw new Error('Rolled back');
    };
    if (fails) expect(() => database.transaction(work)).toThrow('Rolled back');
    else database.transaction(work);
    check();
  }
});

test('every change gives a record another version, also within a millisecond', () => {
  const database = openDatabase(':memory:');
  const change = () => database.change<Said>('messages', '1', {}).updatedAt;
  database.transaction(() => database.add<Said>('messages', '', { _id: '1', room: 'Site' }));
  expect(new Set(Array.from({ length: 20 }, () => database.transaction(change))).size).toBe(20);
});

test('a mail that can’t be sent waits alone, and one that can’t be removed is sent once', () => {
  const sent: string[] = [];
  let isBroken = true;
  const mail = ({ subject }: { subject: string }) => {
    if (isBroken && subject === 'Your password') throw new Error('No such address');
    sent.push(subject);
  };
  const database = openDatabase(':memory:');
  const context: Context = { database, address: ADDRESS_PLACEHOLDER, mail, push: () => {}, disconnect: () => {} };
  const write = (subject: string) => transact(context, {}, (told) => told.mail({ to: [], subject, html: '' }));
  write('Your password');
  write('A quotation');
  expect(sent).toEqual(['A quotation']);

  isBroken = false;
  const removing = jest.spyOn(database, 'remove').mockImplementationOnce(() => {
    throw new Error('The disk is full');
  });
  write('An order');
  expect(removing).toHaveBeenCalledTimes(2);
  sendMails(context);
  expect(sent).toEqual(['A quotation', 'Your password', 'An order']);
  expect(database.list('unsentMails')).toEqual([]);
});
