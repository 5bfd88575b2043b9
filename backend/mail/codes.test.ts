import { openDatabase } from '../database';
import { createCode, verifyCode } from './codes';

const HOUR = 3_600_000;
const ASHA = 'asha@firm.example';

test('a stranger who requests codes doesn’t use up the user’s; many strangers do', () => {
  const database = openDatabase(':memory:');
  const sendTo = (caller: string) => database.transaction(() => createCode(database, ASHA, caller));
  const sendTen = (caller: string) => Array.from({ length: 10 }, () => sendTo(caller));
  sendTen('stranger');
  expect(() => sendTo('stranger')).toThrow('Too many tries');
  expect(sendTo('office')).toMatch(/^\d{4}$/);
  for (const caller of ['second', 'third', 'fourth', 'fifth']) sendTen(caller);
  expect(() => sendTen('sixth')).toThrow('Too many tries');
});

test('a stranger’s wrong codes don’t keep the user out; those of many strangers do', () => {
  const database = openDatabase(':memory:');
  const now = jest.spyOn(Date, 'now');
  const verify = (typed: string, caller: string) => database.transaction(() => verifyCode(database, ASHA, typed, caller));
  /** Waits an hour, then types five wrong codes, the most that one code allows. */
  const guess = (caller: string) => {
    now.mockReturnValue(Date.now() + HOUR);
    const wrong = sendCode() === '0000' ? '1111' : '0000';
    for (let tries = 0; tries < 5; tries++) verify(wrong, caller);
  };
  const sendCode = () => database.transaction(() => createCode(database, ASHA, 'office'));

  for (let codes = 0; codes < 4; codes++) guess('stranger');
  expect(() => guess('stranger')).toThrow('Too many tries');
  expect(verify(sendCode(), 'office')).toHaveProperty('proof');
  for (const caller of ['second', 'third']) for (let codes = 0; codes < 4; codes++) guess(caller);
  expect(() => verify(sendCode(), 'office')).toThrow('Too many tries');
});
