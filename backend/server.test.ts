import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { request } from 'node:http';
import { signedFields } from '../src/services/storageForm';
import { storage } from './settings';
import { ask, outbox, signIn } from './testing';

let folder = '';
let services: ChildProcess | undefined;

beforeEach(() => (folder = mkdtempSync(join(tmpdir(), 'restart-'))));
afterEach(() => {
  services?.kill('SIGKILL');
  rmSync(folder, { recursive: true, force: true });
});

const command = () => [process.execPath, 'backend/main.ts', '--port', '0', '--folder', folder, '--quiet'];

async function start([program, ...given] = command()): Promise<string> {
  const started = spawn(program, given);
  services = started;
  return new Promise((resolve) => {
    started.stdout.on('data', (text) => {
      const port = /listening on (\d+)/.exec(String(text))?.[1];
      if (port) resolve(`http://127.0.0.1:${port}`);
    });
  });
}

/** Kills the services at once, like a power cut. */
const kill = () =>
  new Promise((resolve) => {
    services?.once('exit', resolve);
    services?.kill('SIGKILL');
  });

test('a kill in the midst of requests loses no answered change, and keeps people signed in', async () => {
  let server = await start();
  const { token, _id } = await signIn('asha@alderfinch.example', undefined, server);
  const path = `/user/edit-user-details?userId=${_id}`;
  let answered = 0;
  let running = true;
  const work = (async () => {
    for (let next = 1; running; next++) {
      const { status } = await ask(path, { token, server, body: { firstName: `Asha ${next}` } });
      if (status === 200) answered = next;
    }
  })().catch(() => undefined);
  while (answered < 20) await new Promise((resolve) => setTimeout(resolve, 5));
  await kill();
  running = false;
  await work;

  server = await start();
  const { body } = await ask('/user/profile', { token, server });
  // The services may have stored the last change without having sent the answer.
  expect([answered, answered + 1]).toContain(Number(body.data.firstName.slice(5)));
});

test('bad requests are refused with a reason, and the services go on', async () => {
  const server = await start();
  const { token, _id } = await signIn('asha@alderfinch.example', undefined, server);
  const send = (path: string, body: string, type = 'application/json') =>
    fetch(server + path, { method: 'POST', body, headers: { 'Content-Type': type, Authorization: `Bearer ${token}` } });
  const edit = `/user/edit-user-details?userId=${_id}`;
  const deep = '['.repeat(5000) + ']'.repeat(5000);
  const answers = await Promise.all([
    send(edit, '{"firstName":'),
    send(edit, '{"__proto__":{"isSuperAdmin":true}}'),
    send(edit, '[]'),
    send(edit, 'a=b', 'text/strange'),
    send('/api/file-manager/save-file-logs', `{"uuId":"x","updationText":"","fileName":"","feedback":${deep}}`),
    send('/api/upload/', 'no form', 'multipart/form-data; boundary=x'),
    send('/storage/korvane', 'no form', 'multipart/form-data; boundary=x'),
    send('/api/updatePassword', '{"email":{"$ne":1},"password":"x"}'),
    fetch(`${server}/storage/korvane/..%2f..%2frecords.sqlite`),
    fetch(`${server}/outside/tiles/1/2/x`),
    fetch(`${server}/%ff`),
  ]);
  const statuses = answers.map(({ status }) => status);
  expect(statuses.filter((status) => status < 400 || status >= 500)).toEqual([]);
  expect((await ask('/user/profile', { token, server })).body.data.isSuperAdmin).toBe(true);
});

test('whoever isn’t signed in can send little, wherever it goes and however it comes', async () => {
  const server = await start();
  const { token } = await signIn('asha@alderfinch.example', undefined, server);
  const send = async (path: string, size: number, { inParts = false, signedIn = false } = {}) => {
    const text = JSON.stringify({ email: 'x'.repeat(size) });
    const body = inParts ? new Blob([text]).stream() : text;
    const headers = { 'Content-Type': 'application/json', ...(signedIn && { Authorization: `Bearer ${token}` }) };
    const sent = fetch(server + path, { method: 'POST', body, headers, duplex: 'half' } as RequestInit);
    // The services may close the connection before the whole body is sent. Then fetch fails without an answer.
    return sent.then(({ status }) => status, () => 413);
  };
  const path = '/api/timelines2/add-task';
  const [little, much] = [10_000, 4_000_000];
  expect([await send(path, little), await send(path, much), await send(path, much, { inParts: true })]).toEqual([401, 413, 413]);
  expect([await send('/user/login', much, { inParts: true }), await send('/nowhere', much, { inParts: true })]).toEqual([413, 413]);
  expect([await send(path, much, { signedIn: true }), await send(path, much, { signedIn: true, inParts: true })]).toEqual([400, 400]);
});

test('another host in a request reaches no mail, and makes nothing longer', async () => {
  const server = await start();
  const { token, _id } = await signIn('asha@alderfinch.example', undefined, server);
  const invitation = { firstName: 'Ila', lastName: 'Roy', role: '', designation: '', email: 'ila@x.example' };
  const invite = (host: string) =>
    new Promise((resolve) => {
      const headers = { Host: host, Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' };
      const path = `${server}/user/add-company-teamMembers?userId=${_id}`;
      const sent = request(path, { method: 'POST', headers }, ({ statusCode }) => resolve(statusCode));
      sent.end(JSON.stringify({ teamMembers: [invitation] }));
    });
  expect(await invite("x$'$'$'")).toBe(400);
  expect(await invite('evil.example')).toBe(200);
  expect(outbox(folder).at(-1)?.html).toContain(`href="http://localhost:${new URL(server).port}"`);
});

test('browsers may use the services from the firm’s own address, and from no other', async () => {
  const server = await start(['env', 'PUBLIC_ADDRESS=https://App.firm.example/', ...command()]);
  const allowed = async (origin: string) =>
    (await fetch(`${server}/user/login`, { method: 'OPTIONS', headers: { Origin: origin, 'Access-Control-Request-Method': 'POST' } })).headers.get('Access-Control-Allow-Origin');
  expect([await allowed('https://app.firm.example'), await allowed('https://other.example')]).toEqual(['https://app.firm.example', null]);
});

test('a second start on the same folder says that it is in use, and ends', async () => {
  const server = await start();
  const [program, ...given] = command();
  const second = spawn(program, given);
  let said = '';
  second.stderr.on('data', (text) => (said += text));
  expect(await new Promise((resolve) => second.once('exit', resolve))).toBe(1);
  expect(said).toMatch(/^\S+ is in use: .*\n$/);
  expect((await signIn('asha@alderfinch.example', undefined, server)).status).toBe(200);
});

test('an uploaded file is there after a restart', async () => {
  let server = await start();
  const form = new FormData();
  const object = { key: 'uploads/one/Plan.pdf', 'Content-Type': 'application/pdf', success_action_status: '201' };
  for (const [name, value] of Object.entries(signedFields(object, storage))) form.append(name, value);
  form.append('file', new Blob(['a plan']), 'Plan.pdf');
  const { headers } = await fetch(`${server}/storage/${storage.bucket}`, { method: 'POST', body: form });
  await signIn('asha@alderfinch.example', undefined, server);
  await kill();
  server = await start();
  expect(await (await fetch(server + new URL(headers.get('Location') ?? '').pathname)).text()).toBe('a plan');
});

test('what a full disk refuses is gone at once, and what was answered is there after a restart', async () => {
  // Simulates a full disk: no file can grow beyond 8 MB. "ulimit" counts in blocks of 512 bytes.
  let server = await start(['sh', '-c', 'trap "" XFSZ; ulimit -f 16384; exec "$@"', 'sh', ...command()]);
  const { token } = await signIn('asha@alderfinch.example', undefined, server);
  const { token: hers, _id } = await signIn('meera@alderfinch.example', undefined, server);
  const ring = async (notification: string) => {
    const body = { notification, featureName: '', extraUserIds: [], receiverId: _id };
    return (await ask('/api/notifications/send-service?type=2', { token, server, body })).status;
  };
  const received = async (): Promise<string[]> => {
    const path = `/api/notifications/get-notifications?userId=${_id}&skip=1&limit=200`;
    return (await ask(path, { token: hers, server })).body.map((one: { notification: string }) => one.notification[0]);
  };
  const long = 'x'.repeat(19_000);
  while ((await ring(`1${long}`)) === 200);
  const small = await Promise.all(['2', '3', '4'].map(ring));
  const listed = await received();
  expect(listed.filter((sign) => '234'.includes(sign))).toHaveLength(small.filter((status) => status === 200).length);
  await kill();
  server = await start();
  expect(await received()).toEqual(listed);
  expect(await ring('5')).toBe(200);
});
