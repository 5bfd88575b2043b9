/** @services */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { waitFor } from '@testing-library/react-native';
import { Server } from 'socket.io';
import type { SendEvent } from '@/store/chat/types';
import type { ChatMessage, ChatMessagePayload } from './types';

// A firm's own services: they know the agreed requests and answers, and nothing that those in `backend/` add.
const stored: Partial<ChatMessage>[] = [];
/** How far the clock of the services is ahead of the device's. */
const AHEAD = 86_400_000;
let saysJoined: string[] = [];
/** For each of the next messages: whether the connection breaks before it is stored, or before its sender gets the confirmation. */
let breaks: ('before' | 'after')[] = [];
let refuses = false;
let joins = 0;
const http = createServer((_, answer) => answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(stored)));
const sockets = new Server(http);
sockets.on('connection', (socket) => {
  socket.onAny((event: string) => void (saysJoined.includes(event) && socket.emit('joined')));
  socket.on('joinChat', (room: string) => void (socket.join(room), joins++));
  socket.on('leaveChat', (room: string) => void socket.leave(room));
  for (const event of ['newMessage', 'newReply'] satisfies SendEvent[]) {
    socket.on(event, ({ senderId, roomId: room, text }: ChatMessagePayload) => {
      if (refuses) return socket.emit(`${event}Error`, { message: 'Not now' });
      const broken = breaks.shift();
      if (broken) socket.conn.close();
      if (broken === 'before') return;
      const createdAt = new Date(Date.now() + AHEAD + 10 * stored.length).toISOString();
      const message = { _id: `${stored.length}`, room, sender: senderId, text, isDeleted: false, createdAt };
      stored.push(message);
      sockets.to(room).emit(`${event}Successful`, message);
    });
  }
  socket.on('deleteMessage', (id: string) => {
    const message = stored.find(({ _id }) => _id === id)!;
    message.isDeleted = true;
    sockets.to(message.room!).emit('messageDeletedSuccessfully', { room: message.room });
  });
});
afterAll(() => sockets.close());

const texts = () => stored.map(({ text }) => text);

/** Signs in at these services, and returns functions that start the app's chat and read what it keeps. */
async function signIn() {
  if (!http.listening) await new Promise<void>((done) => void http.listen(0, done));
  process.env.TEST_SERVER = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const { getPersistor, getStore, getState } = await import('@/store');
  const { storeUserInfo } = await import('@/store/userInfo/actions');
  const { createChat } = await import('./connection');
  await getPersistor().restored;
  getStore().dispatch(storeUserInfo({ data: { _id: 'me', accessToken: 'x' } }));
  stored.length = joins = 0;
  return {
    unsent: () => getState().chatReducer.unsent,
    startChat() {
      const chat = createChat({ onStored: async () => true, onRefused: () => {} });
      return { chat, stop: chat.start() };
    },
  };
}

test.each([[['setup']], [['joinChat']], [['setup', 'joinChat']]])('services that answer %j with "joined" store each message once', async (events) => {
  saysJoined = events;
  const { startChat, unsent } = await signIn();
  const { chat, stop } = startChat();
  const roomId = events.join();
  const close = chat.open(roomId);
  const send = (text: string) => chat.send('newMessage', { roomId, text });

  await send('one');
  breaks = ['after'];
  await Promise.all([send('two'), send('two')]);
  const last = send('three');
  // The user leaves the room right after sending. The message must still be confirmed.
  close();
  await last;
  expect(texts()).toEqual(['one', 'two', 'two', 'three']);

  const closeAgain = chat.open(roomId);
  const shown = () => chat.roomOf(roomId).get().history?.messages ?? [];
  await waitFor(() => expect([chat.isReady.get(), shown().length]).toEqual([true, 4]));
  chat.emit('deleteMessage', '0');
  await waitFor(() => expect(shown().at(-1)?.isDeleted).toBe(true));
  expect(shown().map(({ text }) => text)).toEqual(['three', 'two', 'two', 'one']);
  expect(joins).toBeLessThan(10);
  closeAgain();
  stop();
  expect(unsent()).toEqual([]);
});

test('a message whose confirmation got lost is stored once, though the app was closed meanwhile and the next has the same text', async () => {
  saysJoined = ['joinChat'];
  const { startChat, unsent } = await signIn();
  const before = startChat();
  const send = (text: string) => void before.chat.send('newMessage', { roomId: 'restart', text });
  breaks = ['after', 'before'];
  send('Ok');
  await waitFor(() => expect(stored).toHaveLength(1));
  before.stop();
  send('Ok');
  send('Bye');

  const { stop } = startChat();
  await waitFor(() => expect(unsent()).toEqual([]));
  expect(texts()).toEqual(['Ok', 'Ok', 'Bye']);
  stop();
});

test('refused texts return to the field in their order, with their names and the message that they reply to', async () => {
  saysJoined = ['setup'];
  const { startChat, unsent } = await signIn();
  const { chat, stop } = startChat();
  const replyTo = { _id: 'question', text: 'When?' } as ChatMessage;
  refuses = true;
  void chat.send('newReply', { roomId: 'refused', text: 'Today', messageReplyId: 'question' }, { text: 'Today', replyTo });
  const tagged = [{ _id: 'om', fullName: 'Om' }];
  void chat.send('newMessage', { roomId: 'refused', text: 'At noon, @', userIds: ['om'] }, { text: 'At noon, @Om', tagged });
  chat.draftOf('refused').set({ text: 'Or' });
  await waitFor(() => expect(unsent()).toEqual([]));
  refuses = false;
  expect(chat.draftOf('refused').get()).toMatchObject({ text: 'Today\nAt noon, @Om\nOr', replyTo, tagged });
  stop();
});
