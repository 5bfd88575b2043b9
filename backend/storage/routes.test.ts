/** @services */
import { signedFields } from '../../src/services/storageForm';
import { storage } from '../settings';
import { signIn } from '../testing';

type Change = { fields?: Record<string, string>; now?: Date; access?: object; key?: string };

async function upload(
  content: string,
  { fields, now, access, key = `uploads/${crypto.randomUUID()}/Plan № 1.html` }: Change = {},
) {
  const form = new FormData();
  const object = { key, 'Content-Type': 'text/html', success_action_status: '201' };
  const signed = { ...signedFields(object, { ...storage, ...access }, now), ...fields };
  for (const [name, value] of Object.entries(signed)) form.append(name, value);
  form.append('file', new Blob([content], { type: 'text/html' }), 'Plan № 1.html');
  const answer = await fetch(`${process.env.TEST_SERVER}/storage/${storage.bucket}`, { method: 'POST', body: form });
  return { status: answer.status, link: answer.headers.get('Location') ?? '', text: await answer.text() };
}

test('keeps a file under its link, as a page that can do nothing', async () => {
  const { status, link, text } = await upload('<script>top.location = "/"</script>');
  expect(status).toBe(201);
  expect(text).toContain(`<Location>${link}</Location>`);
  expect(link).toMatch(/\/Plan%20%E2%84%96%201\.html$/);

  const file = await fetch(link);
  expect(await file.text()).toBe('<script>top.location = "/"</script>');
  expect(file.headers.get('Content-Security-Policy')).toMatch(/^sandbox; default-src 'none'/);
  expect(file.headers.get('X-Content-Type-Options')).toBe('nosniff');
  expect((await fetch(link, { headers: { Range: 'bytes=1-6' } })).status).toBe(206);
});

test.each<[string, Change, number, string]>([
  ['another secret key', { access: { secretKey: 'x' } }, 403, 'SignatureDoesNotMatch'],
  ['another access key', { access: { accessKey: 'x' } }, 403, 'InvalidAccessKeyId'],
  ['a policy of the day before yesterday', { now: new Date(Date.now() - 2 * 86_400_000) }, 403, 'AccessDenied'],
  ['a field other than signed', { fields: { key: 'uploads/other.html' } }, 403, 'AccessDenied'],
  ['a field that the policy does not name', { fields: { acl: 'public-read' } }, 403, 'AccessDenied'],
  ['a way out of the folder', { key: 'uploads/../../records.sqlite' }, 400, 'kept under this name'],
])('refuses %s', async (_, change, status, reason) => {
  const answer = await upload('x', change);
  expect(answer.status).toBe(status);
  expect(answer.text).toContain(reason);
});

test('a kept file is never replaced', async () => {
  const key = 'uploads/same/file.html';
  const { link } = await upload('first', { key });
  expect((await upload('second', { key })).status).toBe(409);
  expect(await (await fetch(link)).text()).toBe('first');
});

test('a form without its end is refused', async () => {
  const { token } = await signIn('asha@alderfinch.example');
  const part = (name: string) => `--x\r\nContent-Disposition: form-data; name="${name}"`;
  const answer = await fetch(`${process.env.TEST_SERVER}/api/upload/`, {
    method: 'PUT',
    body: `${part('bucketName')}\r\n\r\nkorvane*\r\n${part('files')}; filename="a.png"\r\n\r\nhalf`,
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'multipart/form-data; boundary=x' },
  });
  expect(answer.status).toBe(400);
});

test('the upload service keeps equal names apart, for people who are signed in', async () => {
  const send = async (token: string) => {
    const form = new FormData();
    form.append('bucketName', 'korvane*');
    for (const text of ['one', 'two']) form.append('files', new Blob([text]), 'photo.png');
    const headers = { Authorization: `Bearer ${token}` };
    return (await fetch(`${process.env.TEST_SERVER}/api/upload/`, { method: 'PUT', body: form, headers })).json();
  };
  expect(await send('x')).toEqual({ message: 'Sign in first' });
  const { message, locations } = await send((await signIn('asha@alderfinch.example')).token);
  expect(message).toBe('Success');
  expect(await Promise.all(locations.map(async (link: string) => (await fetch(link)).text()))).toEqual(['one', 'two']);
});
