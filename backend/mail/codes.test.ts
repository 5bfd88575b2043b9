import { openDatabase } from '../database';
import { createCode, verifyCode } from './codes';

const HOUR = 3_600_000;

test('a stranger’s wrong codes don’t keep the user out; those of many strangers do', () => {
  const database = openDatabase(':memory:');
  const now = jest.spyOn(Date, 'now');
  const verify = (typed: string, caller: string) => database.transaction(() => verifyCode(database, 'asha@firm.example', typed, caller));
  /** Types five wrong codes, as many as one code allows, an hour later than the last ones. */
  const guess = (caller: string) => {
    now.mockReturnValue(Date.now() + HOUR);
    const wrong = sendCode() === '0000' ? '1111' : '0000';
    for (let tries = 0; tries < 5; tries++) verify(wrong, caller);
  };
  const sendCode = () => database.transaction(() => createCode(database, 'asha@firm.example'));

  for (let codes = 0; codes < 4; codes++) guess('stranger');
  expect(() => guess('stranger')).toThrow('Too many tries');
  expect(verify(sendCode(), 'office')).toHaveProperty('proof');
  for (const caller of ['second', 'third']) for (let codes = 0; codes < 4; codes++) guess(caller);
  expect(() => verify(sendCode(), 'office')).toThrow('Too many tries');
});
