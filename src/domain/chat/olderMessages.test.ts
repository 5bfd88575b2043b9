/** @services */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { waitFor } from '@testing-library/react-native';
import { setPace, wait } from '@/services/timing';
import type { Chat } from './connection';
import type { ChatMessage } from './types';

// A room with 250 messages. The services answer the app's requests for a part of them.
const stored = Array.from({ length: 250 }, (_, at): Partial<ChatMessage> => ({ _id: `${at}`, createdAt: new Date(at * 1000).toISOString() }));
let fails = 0;
let failed = 0;
let chat: Chat;
const http = createServer(({ headers }, answer) => {
  const end = headers['x-before'] === undefined ? stored.length : Number(headers['x-before']);
  if (headers['x-before'] !== undefined && fails-- > 0) {
    answer.statusCode = 503;
    failed += 1;
  }
  answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(stored.slice(Math.max(0, end - 100), end)));
});
beforeAll(async () => {
  await new Promise<void>((done) => void http.listen(0, done));
  process.env.TEST_SERVER = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const { createChat } = await import('./connection');
  chat = createChat({ onStored: async () => true, onRefused: () => {} });
});
afterAll(() => http.close());

test('a reader who reaches the oldest loaded message several times, or without a connection, gets to the room’s first one', async () => {
  const close = chat.open('room');
  const count = () => chat.roomOf('room').get().history?.messages.length;
  await waitFor(() => expect(count()).toBe(100));
  chat.loadOlder('room');
  chat.loadOlder('room');
  await waitFor(() => expect(count()).toBe(200));
  fails = 1;
  chat.loadOlder('room');
  await waitFor(() => expect(count()).toBe(250));
  close();
});

test('while older messages can’t be loaded, scrolling doesn’t send more requests', async () => {
  // The app waits for 300 ms before it tries again.
  setPace(0.1);
  const close = chat.open('other');
  await waitFor(() => expect(chat.roomOf('other').get().history).toBeDefined());
  [fails, failed] = [Infinity, 0];
  for (let scrolls = 0; scrolls < 10; scrolls++) {
    chat.loadOlder('other');
    await wait(200);
  }
  close();
  expect(failed).toBeLessThan(4);
});
