/** @services */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Server } from 'socket.io';
import type { ChatMessage } from './types';

// Services that know the agreed requests and answers, and nothing that our own services add.
const stored: Partial<ChatMessage>[] = [];
let saysJoined: string[] = [];
/** Whether the connection breaks after the next message is stored, before its sender gets the confirmation. */
let breaks = false;
let joins = 0;
const http = createServer((_, answer) => answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(stored)));
const sockets = new Server(http);
sockets.on('connection', (socket) => {
  socket.onAny((event: string) => void (saysJoined.includes(event) && socket.emit('joined')));
  socket.on('joinChat', (room: string) => void (socket.join(room), joins++));
  socket.on('leaveChat', (room: string) => void socket.leave(room));
  socket.on('newMessage', ({ senderId, roomId: room, text }) => {
    const message = { _id: `${stored.length}`, room, sender: senderId, text, isDeleted: false, createdAt: new Date(Date.now() + 10 * stored.length).toISOString() };
    stored.push(message);
    if (breaks) socket.conn.close();
    else sockets.to(room).emit('newMessageSuccessful', message);
    breaks = false;
  });
  socket.on('deleteMessage', (id: string) => {
    const message = stored.find(({ _id }) => _id === id)!;
    message.isDeleted = true;
    sockets.to(message.room!).emit('messageDeletedSuccessfully', { room: message.room });
  });
});
afterAll(() => sockets.close());

const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise((resolve) => setTimeout(resolve, 20));
};

test.each([[['setup']], [['joinChat']], [['setup', 'joinChat']]])('services that answer %j with "joined" store each message once', async (events) => {
  saysJoined = events;
  if (!http.listening) await new Promise<void>((done) => void http.listen(0, done));
  process.env.TEST_SERVER = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const { getPersistor, getStore, getState } = await import('@/store');
  const { storeUserInfo } = await import('@/store/userInfo/actions');
  const { createChat } = await import('./connection');
  await getPersistor().restored;
  getStore().dispatch(storeUserInfo({ data: { _id: 'me', accessToken: 'x' } }));
  const chat = createChat({ onStored: async () => true, onRefused: () => {} });
  const stop = chat.start();
  const roomId = events.join();
  stored.length = joins = 0;
  const close = chat.open(roomId);
  const send = (text: string) => chat.send('newMessage', { roomId, text });

  await send('one');
  breaks = true;
  await Promise.all([send('two'), send('two')]);
  const last = send('three');
  // The user leaves the room right after sending. The message must still be confirmed.
  close();
  await last;
  expect(stored.map(({ text }) => text)).toEqual(['one', 'two', 'two', 'three']);

  const closeAgain = chat.open(roomId);
  const shown = () => chat.roomOf(roomId).get().history?.messages ?? [];
  await until(() => chat.isReady.get() && shown().length === 4);
  chat.emit('deleteMessage', '0');
  await until(() => shown().at(-1)?.isDeleted === true);
  expect(shown().map(({ text }) => text)).toEqual(['three', 'two', 'two', 'one']);
  expect(joins).toBeLessThan(6);
  closeAgain();
  stop();
  expect(getState().chatReducer.unsent).toEqual([]);
}, 15_000);
