import { openDatabase } from '../database';
import { closeSessionsOf, sessionOf, startSession } from './sessions';
import type { User } from './users';

test('the session that closed an account ends after a minute, even if the account was changed or opened again since', () => {
  const database = openDatabase(':memory:');
  const user = database.transaction(() => database.add('users', 'firm', { fullName: 'Divya Pillai' } as User));
  const token = database.transaction(() => startSession(database, user));
  const close = () => {
    const { sessionId } = sessionOf(database, token)!;
    closeSessionsOf({ database, sessionId, disconnect: () => undefined }, user);
    database.change<User>('users', user._id, { isDeactivated: true });
  };
  const change = (changes: Partial<User>) => database.transaction(() => database.change<User>('users', user._id, changes));

  database.transaction(close);
  jest.useFakeTimers({ now: Date.now() + 50_000 });
  // Close the account again, as the app does after a lost answer.
  database.transaction(close);
  jest.setSystemTime(Date.now() + 20_000);
  change({ city: 'Pune' });
  const afterChange = sessionOf(database, token);
  change({ isDeactivated: false });
  const afterReturn = sessionOf(database, token);
  jest.useRealTimers();
  expect([afterChange, afterReturn]).toEqual([undefined, undefined]);
  database.close();
});
