/** @services */
import { request } from 'node:http';
import { ask, codeIn, outbox, PASSWORD, signIn } from '../testing';

const sendCode = async (email: string) => {
  expect((await ask('/api/send', { body: { email } })).status).toBe(200);
  return codeIn(outbox().at(-1));
};
const verify = async (email: string, otp: string) => (await ask('/api/verify', { body: { email, otp } })).body;
const setPassword = async (email: string, password: string, by: { token?: string; proof?: string } = {}) =>
  (await ask('/api/updatePassword', { body: { email, password }, ...by })).status;

test('says which of the two is wrong, and never shows a stored password', async () => {
  expect(await signIn('nobody@alderfinch.example')).toMatchObject({ status: 401, refusal: 'INVALID_EMAIL' });
  expect(await signIn('asha@alderfinch.example', 'Welcome1')).toMatchObject({
    status: 401,
    refusal: 'INVALID_PASSWORD',
  });
  const asha = await signIn('ASHA@alderfinch.example');
  expect(asha).toMatchObject({ status: 200, fullName: 'Asha Menon', isSuperAdmin: true });
  expect(asha.password).toBeUndefined();
  // At the first sign-in the answer contains the temporary password.
  expect(await signIn('neel@alderfinch.example')).toMatchObject({ isFirstTimeLogin: true, tempPassword: PASSWORD });
});

test('a password can be tried ten times from one place, which keeps nobody else out', async () => {
  const email = 'latha@alderfinch.example';
  for (let tries = 0; tries < 10; tries++) expect((await signIn(email, 'guess')).status).toBe(401);
  expect((await signIn(email)).status).toBe(429);
  expect((await signIn('sana@alderfinch.example')).status).toBe(200);
  const elsewhere = new Promise((resolve) => {
    const options = { method: 'POST', localAddress: '127.0.0.2', headers: { 'Content-Type': 'application/json' } };
    const sent = request(`${process.env.TEST_SERVER}/user/login`, options, ({ statusCode }) => resolve(statusCode));
    sent.end(JSON.stringify({ email, password: PASSWORD }));
  });
  expect(await elsewhere).toBe(200);
});

test('a new password takes the proof that the code of that address was typed, once', async () => {
  const [email, other] = ['kabir@alderfinch.example', 'divya@alderfinch.example'];
  expect(await ask('/api/send', { body: { email: 'nobody@x.example' } })).toEqual({
    status: 404,
    body: 'email not exists',
  });
  const before = await signIn(email);
  expect(await setPassword(email, 'new')).toBe(403);

  const replaced = await sendCode(email);
  const code = await sendCode(email);
  if (replaced !== code) expect((await verify(email, replaced)).message).toBe('Failed');
  expect(await setPassword(email, 'new')).toBe(403);
  // Verify the code twice, as the app does after a lost answer.
  await verify(email, code);
  const { proof, ...said } = await verify(email, code);
  expect(said).toEqual({ message: 'Success', description: 'Successfully Verified' });

  // Without the proof the request is refused, even from the same network address: colleagues in an office share it.
  expect(await setPassword(email, 'new')).toBe(403);
  expect(await setPassword(other, 'new', { proof })).toBe(403);
  expect(await setPassword(email, '', { proof })).toBe(400);
  expect(await setPassword(email, 'n', { proof })).toBe(200);
  expect(await setPassword(email, 'n', { proof })).toBe(200);
  expect(await setPassword(email, 'again', { proof })).toBe(403);
  expect((await verify(email, code)).description).toBe("Account doesn't exists or already verified");
  expect((await signIn(email)).status).toBe(401);
  expect((await signIn(email, 'n')).status).toBe(200);
  // The session that began with the old password has ended.
  expect((await ask('/user/profile', { token: before.token })).status).toBe(401);
});

test('a code can be tried five times, and new codes give no more than twenty tries a day', async () => {
  const email = 'farhan@alderfinch.example';
  for (let codes = 0; codes < 4; codes++) {
    const code = await sendCode(email);
    const wrong = code === '0000' ? '1111' : '0000';
    for (let tries = 0; tries < 5; tries++) expect((await verify(email, wrong)).message).toBe('Failed');
    expect((await ask('/api/verify', { body: { email, otp: code } })).status).toBe(429);
  }
  const fifth = await sendCode(email);
  expect((await ask('/api/verify', { body: { email, otp: fifth } })).status).toBe(429);
});

test('who is signed in sets the own password, and stays signed in there alone', async () => {
  const [here, elsewhere] = [await signIn('neel@alderfinch.example'), await signIn('neel@alderfinch.example')];
  expect(await setPassword('asha@alderfinch.example', 'Mine@2024', here)).toBe(403);
  expect(await setPassword(here.email, 'Mine@2024', here)).toBe(200);
  expect((await ask('/user/profile', { token: here.token })).status).toBe(200);
  expect((await ask('/user/profile', { token: elsewhere.token })).status).toBe(401);
  expect((await signIn(here.email, 'Mine@2024')).tempPassword).toBeUndefined();
});

test('a token ends with the request that signs out', async () => {
  const { token, _id } = await signIn('meera@alderfinch.example');
  expect((await ask(`/api/notifications/delete-fcm-token?userId=${_id}`, { token, method: 'POST' })).status).toBe(200);
  expect((await ask('/user/profile', { token })).status).toBe(401);
});
