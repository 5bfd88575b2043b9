/** @services */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { waitFor } from '@testing-library/react-native';
import type { ChatMessage } from './types';

// A room with 250 messages. The services answer the app's requests for a part of them.
const stored = Array.from({ length: 250 }, (_, at): Partial<ChatMessage> => ({ _id: `${at}`, createdAt: new Date(at * 1000).toISOString() }));
let fails = 0;
const http = createServer(({ headers }, answer) => {
  const end = headers['x-before'] === undefined ? stored.length : Number(headers['x-before']);
  if (headers['x-before'] !== undefined && fails-- > 0) answer.statusCode = 503;
  answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(stored.slice(Math.max(0, end - 100), end)));
});
afterAll(() => http.close());

test('a reader who reaches the oldest loaded message several times, or without a connection, gets to the room’s first one', async () => {
  await new Promise<void>((done) => void http.listen(0, done));
  process.env.TEST_SERVER = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const { createChat } = await import('./connection');
  const chat = createChat({ onStored: async () => true, onRefused: () => {} });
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
