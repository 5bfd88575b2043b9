import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ask, signIn } from '@/backend/testing';
import type { RoomEntry } from './types';

const folder = mkdtempSync(join(tmpdir(), 'chat-'));
let services: ChildProcess | undefined;
let port = 0;
const ends: (() => void)[] = [];

afterAll(() => {
  ends.forEach((end) => end());
  services?.kill('SIGKILL');
  rmSync(folder, { recursive: true, force: true });
});

const freePort = () =>
  new Promise<number>((resolve) => {
    const server = createServer().listen(0, () => {
      const { port: free } = server.address() as { port: number };
      server.close(() => resolve(free));
    });
  });

/** Starts the services, on the same port each time. */
async function start() {
  const started = spawn(process.execPath, ['backend/main.ts', '--port', String(port), '--folder', folder, '--quiet']);
  services = started;
  await new Promise<void>((resolve) => started.stdout.on('data', (text) => String(text).includes('listening') && resolve()));
}

const kill = () =>
  new Promise((resolve) => {
    services?.once('exit', resolve);
    services?.kill('SIGKILL');
  });

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test('whenever the services are killed, each message arrives once, in order, and rings once', async () => {
  port = await freePort();
  await start();
  const server = `http://127.0.0.1:${port}`;
  process.env.TEST_SERVER = server;
  const [kabir, meera] = await Promise.all(['kabir', 'meera'].map((name) => signIn(`${name}@alderfinch.example`, undefined, server)));
  const rooms: RoomEntry[] = (await ask(`/rooms/unread-message-count-by-userId-app?userId=${kabir._id}`, { token: kabir.token, server })).body;
  const { _id: roomId } = rooms.find(({ roomName }) => roomName === 'Site')!;

  const { getPersistor, getStore, getState } = await import('@/store');
  const { storeUserInfo } = await import('@/store/userInfo/actions');
  const { createChat } = await import('./connection');
  const { notifyMessage } = await import('./notices');
  await getPersistor().restored;
  getStore().dispatch(storeUserInfo({ data: { _id: kabir._id, accessToken: kabir.token, fullName: 'Kabir' } }));
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const chat = createChat({ onStored: notifyMessage, onRefused: () => {} });
  ends.push(chat.start());

  const texts = Array.from({ length: 40 }, (_, at) => `message ${at}`);
  const sending = (async () => {
    for (const text of texts) {
      void chat.send('newMessage', { roomId, text });
      await pause(40);
    }
  })();
  for (const life of [130, 10, 350, 60]) {
    await pause(life);
    await kill();
    await start();
  }
  await sending;
  for (let tries = 0; getState().chatReducer.unsent.length > 0 && tries < 300; tries++) await pause(100);

  const { body: history } = await ask(`/rooms/getAllMessagesOfRoom?roomId=${roomId}`, { token: kabir.token, server });
  expect(history.map(({ text }: { text: string }) => text).filter((text: string) => text.startsWith('message'))).toEqual(texts);
  const path = `/api/notifications/get-notifications?userId=${meera._id}&skip=1&limit=200`;
  const { body: bells } = await ask(path, { token: meera.token, server });
  expect(bells.filter(({ notification }: { notification: string }) => notification.startsWith('Kabir wrote'))).toHaveLength(texts.length);
  // On a busy machine, each of the five starts takes long.
}, 180_000);
