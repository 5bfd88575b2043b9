import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ask, signIn } from './testing';

let folder = '';
let services: ChildProcess | undefined;

beforeEach(() => (folder = mkdtempSync(join(tmpdir(), 'restart-'))));
afterEach(() => {
  services?.kill('SIGKILL');
  rmSync(folder, { recursive: true, force: true });
});

async function start(): Promise<string> {
  const started = spawn(process.execPath, ['backend/main.ts', '--port', '0', '--folder', folder, '--quiet']);
  services = started;
  return new Promise((resolve) => {
    started.stdout.on('data', (text) => {
      const port = /listening on (\d+)/.exec(String(text))?.[1];
      if (port) resolve(`http://127.0.0.1:${port}`);
    });
  });
}

/** As a power cut ends them. */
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
  // The last request may have been stored without its answer having left.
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
