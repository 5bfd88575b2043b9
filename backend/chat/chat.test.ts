/** @services */
import { io, type Socket } from 'socket.io-client';
import { ask, signIn } from '../testing';
import type { ChatMessage, RoomEntry } from '../../src/domain/chat/types';

type Person = Awaited<ReturnType<typeof signIn>>;
const sockets: Socket[] = [];
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

const person = (name: string) => signIn(`${name}@alderfinch.example`);

/** Connects a person to the chat and enters the room. `heard` collects all events that arrive. */
async function connect({ token }: Person, room?: string, extraHeaders = {}) {
  const socket = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token }, extraHeaders });
  sockets.push(socket);
  const heard: [string, ...unknown[]][] = [];
  socket.onAny((event, ...given) => heard.push([event, ...given]));
  await new Promise<void>((resolve) => socket.once('connect', () => resolve()));
  await socket.emitWithAck('setup', {});
  if (room) await socket.emitWithAck('joinChat', room);
  return { socket, heard, names: () => heard.map(([event]) => event) };
}

const as = async ({ token }: Person, path: string, body?: unknown, saveId?: string) => ask(path, { token, body, saveId, method: body === undefined ? 'GET' : 'POST' });
const post = ({ token }: Person, path: string) => ask(path, { token, method: 'POST' });
const entries = async (user: Person): Promise<RoomEntry[]> => (await as(user, `/rooms/unread-message-count-by-userId-app?userId=${user._id}`)).body;
const history = async (user: Person, roomId: string): Promise<ChatMessage[]> => (await as(user, `/rooms/getAllMessagesOfRoom?roomId=${roomId}`)).body;
const channelOf = async (user: Person) => (await entries(user)).find(({ roomName }) => roomName === 'Site')!;

test('a message sent again under its id is one message, told once to the others and again to its sender', async () => {
  const [meera, kabir] = await Promise.all([person('meera'), person('kabir')]);
  const { _id: roomId } = await channelOf(kabir);
  const [writer, reader] = [await connect(meera, roomId), await connect(kabir, roomId)];
  const message = { senderId: kabir._id, roomId, text: 'Tiles are missing' };
  await writer.socket.emitWithAck('newMessage', message, 'first');
  await writer.socket.emitWithAck('newMessage', message, 'first');
  await writer.socket.emitWithAck('newMessage', { ...message, text: 'and grout' }, 'second');
  // When this event is confirmed, all earlier events have arrived.
  await reader.socket.emitWithAck('leaveChat', roomId);
  expect(writer.names()).toEqual(['joined', 'newMessageSuccessful', 'newMessageSuccessful', 'newMessageSuccessful']);
  expect(reader.names()).toEqual(['joined', 'newMessageSuccessful', 'newMessageSuccessful']);
  // The sender is the signed-in user, whatever `senderId` came with the message.
  expect((await history(kabir, roomId)).slice(-2)).toMatchObject([
    { text: 'Tiles are missing', sender: meera._id, sendId: 'first', fileLink: [], attachedMom: [], attachedQuotation: [] },
    { text: 'and grout', sendId: 'second' },
  ]);
});

test('what somebody has sent counts, also when their connection ends before its turn comes', async () => {
  const [meera, kabir] = await Promise.all([person('meera'), person('kabir')]);
  const { _id: roomId } = await channelOf(kabir);
  const [writer, reader] = [await connect(meera, roomId), await connect(kabir, roomId)];
  const last = new Promise<void>((resolve) => {
    reader.socket.on('newMessageSuccessful', ({ text }: ChatMessage) => text === '49' && resolve());
  });
  const first = writer.socket.emitWithAck('newMessage', { roomId, text: '0' });
  for (let at = 1; at < 50; at++) writer.socket.emit('newMessage', { roomId, text: String(at) });
  await first;
  writer.socket.disconnect();
  await last;
});

test('what is wrong is refused with the id of what was sent, and the services go on', async () => {
  const [kabir, imran] = await Promise.all([person('kabir'), person('imran')]);
  const { _id: roomId } = await channelOf(kabir);
  const removed = await connect(imran, roomId);
  const before = await history(imran, roomId);
  const file = { link: 'https://x.example/a', name: 'a', id: 'a' };
  const tries: [string, ...unknown[]][] = [
    ['newMessage', { roomId, text: 'x' }, 'removed'],
    ['newReply', { roomId, text: 'x', messageReplyId: 'nothing' }, 'reply'],
    ['newFile', { roomId, text: '', fileLink: file }, 'no list'],
    ['newMessage'],
    ['newMessage', null, 'null'],
    ['joinChat', 'elsewhere'],
    ['changeRoom', { roomIdOfOtherRoom: 'elsewhere', index: 0 }],
    ['deleteMessage', before[0]._id],
    // The services ignore the next two events: neither the member nor the room was removed.
    ['removeMember', roomId, '', kabir._id],
    ['deleteRoom', roomId, ''],
  ];
  for (const [event, ...given] of tries) removed.socket.emit(event, ...given);
  await removed.socket.emitWithAck('setup', {});
  expect(removed.heard.slice(1, -1)).toEqual([
    ['newMessageError', 'removed'],
    ['newReplyError', 'reply'],
    ['newFileError', 'no list'],
    ['newMessageError', null],
    ['newMessageError', 'null'],
    ['error', null],
    ['changeRoomError', null],
    ['deleteMessageError', null],
  ]);
  expect(await history(kabir, roomId)).toEqual(before);
});

test('strangers reach nothing, however much they send', async () => {
  const kabir = await person('kabir');
  const stranger = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token: 'x'.repeat(100_000) } });
  sockets.push(stranger);
  await new Promise<void>((resolve) => (stranger.once('connect_error', () => resolve()), stranger.once('disconnect', () => resolve())));
  expect(stranger.connected).toBe(false);
  const { _id: roomId } = await channelOf(kabir);
  const known = await connect(kabir, roomId);
  await known.socket.emitWithAck('newMessage', { roomId, text: '€'.repeat(20_000) }, 'long');
  expect(known.names()).toContain('newMessageSuccessful');
});

test('who names no real address for the services spoils nothing that the others are told', async () => {
  const [meera, kabir] = await Promise.all([person('meera'), person('kabir')]);
  const odd = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token: kabir.token }, extraHeaders: { Host: 'a"b' } });
  sockets.push(odd);
  await new Promise<void>((resolve) => (odd.once('connect_error', () => resolve()), odd.once('connect', () => resolve())));
  expect(odd.connected).toBe(false);
  const { _id: roomId } = await channelOf(kabir);
  const { socket, names } = await connect(meera, roomId);
  const link = `${process.env.TEST_SERVER}/files/a.png`;
  await socket.emitWithAck('newFile', { roomId, text: '', fileLink: [{ link, name: 'a', id: link }] });
  expect(names()).toContain('newFileSuccessful');
});

test('whoever comes through a proxy with https gets links with https, in the chat and in answers', async () => {
  const [meera, kabir] = await Promise.all([person('meera'), person('kabir')]);
  const { _id: roomId } = await channelOf(kabir);
  const [outside, inside] = [await connect(meera, roomId, { 'X-Forwarded-Proto': 'wss' }), await connect(kabir, roomId)];
  const link = `${process.env.TEST_SERVER}/files/plan.png`;
  const secure = link.replace('http:', 'https:');
  await outside.socket.emitWithAck('newFile', { roomId, text: '', fileLink: [{ link: secure, name: 'a', id: 'a' }] });
  await inside.socket.emitWithAck('leaveChat', roomId);
  const headers = { Authorization: `Bearer ${meera.token}`, 'X-Forwarded-Proto': 'https' };
  const answer = await fetch(`${process.env.TEST_SERVER}/rooms/getAllMessagesOfRoom?roomId=${roomId}`, { headers });
  const linkIn = (text: string) => /http[^"]*plan\.png/.exec(text)?.[0];
  expect([JSON.stringify(outside.heard), await answer.text(), JSON.stringify(inside.heard)].map(linkIn)).toEqual([secure, secure, link]);
});

test('a deleted message loses its content for everybody, and unread ones count until the room is read', async () => {
  const [meera, kabir] = await Promise.all([person('meera'), person('kabir')]);
  const { _id: roomId } = await channelOf(kabir);
  const { socket } = await connect(meera, roomId);
  await post(kabir, `/rooms/add-to-read-users-array?roomId=${roomId}&userId=${kabir._id}`);
  await socket.emitWithAck('newMessage', { roomId, text: 'one' });
  await socket.emitWithAck('newMessage', { roomId, text: 'two' });
  expect((await entries(kabir))[0]).toMatchObject({ _id: roomId, unReadCount: 2, latestMessage: { text: 'two', sender: meera._id } });
  await socket.emitWithAck('deleteMessage', (await history(meera, roomId)).at(-1)?._id);
  expect((await history(kabir, roomId)).at(-1)).toMatchObject({ text: '', isDeleted: true });
  expect((await entries(kabir))[0].unReadCount).toBe(1);
  // What has stood there for hours stays.
  const old = (await history(meera, roomId)).find(({ sender }) => sender === meera._id)!;
  await socket.emitWithAck('deleteMessage', old._id);
  expect(await history(meera, roomId)).toContainEqual(old);
  await post(kabir, `/rooms/add-to-read-users-array?roomId=${roomId}&userId=${kabir._id}`);
  expect((await entries(kabir))[0].unReadCount).toBe(0);
});

test('two people have one room, also when both create it; clients have none', async () => {
  const [kabir, imran] = await Promise.all([person('kabir'), person('imran')]);
  const members = [kabir._id, imran._id];
  const find = async () => (await as(imran, `/message/get-private/room?m1=${imran._id}&m2=${kabir._id}`)).body;
  expect(await find()).toEqual([]);
  const create = (user: Person, ids: string[]) => as(user, '/rooms/createRoom?type=1', { members: ids, roomName: 'x' });
  const [first, second] = await Promise.all([create(kabir, members), create(imran, members.toReversed())]);
  expect(second.body._id).toBe(first.body._id);
  expect(await find()).toMatchObject([{ _id: first.body._id }]);
  const client = await signIn('rohan@clients.example');
  expect((await create(kabir, [kabir._id, client._id])).status).toBe(400);
});

test('who is removed reads on and writes nothing, and can be added again', async () => {
  const [meera, arjun] = await Promise.all([person('meera'), person('arjun')]);
  const { _id: roomId, projectId } = await channelOf(arjun);
  const data = async () => (await as(meera, `/rooms/getRoomData?roomId=${roomId}`)).body;
  expect((await as(meera, `/rooms/removed-members?roomId=${roomId}`, [{ userId: arjun._id }])).status).toBe(200);
  expect((await data()).members).not.toContain(arjun._id);
  expect((await data()).memberDetails.map(({ _id }: { _id: string }) => _id)).toContain(arjun._id);
  expect((await history(arjun, roomId)).length).toBeGreaterThan(5);
  expect((await as(arjun, `/rooms/edit-room?roomId=${roomId}`, { roomName: 'Mine', description: '' })).status).toBe(403);
  await as(meera, `/rooms/addNewMembers?roomId=${roomId}`, { members: [arjun._id], projectId });
  expect(await data()).toMatchObject({ removedMembers: expect.not.arrayContaining([{ userId: arjun._id }]), members: expect.arrayContaining([arjun._id]) });
});

test('clients read only what was written while a client was in the channel', async () => {
  const [meera, kabir, rohan] = [await person('meera'), await person('kabir'), await signIn('rohan@clients.example')];
  const { projectId } = (await entries(rohan))[0];
  const { _id: roomId } = (await as(meera, '/rooms/createRoom?type=1', { projectId, members: [kabir._id], roomName: 'Costs' })).body;
  const staff = await connect(meera, roomId);
  const write = (text: string) => staff.socket.emitWithAck('newMessage', { roomId, text });
  await write('before');
  await as(meera, `/rooms/addNewMembers?roomId=${roomId}`, { members: [rohan._id], projectId });
  await write('during');
  const client = await connect(rohan, roomId);
  await as(meera, `/rooms/removed-members?roomId=${roomId}`, [{ userId: rohan._id }, { userId: kabir._id }]);
  await write('after');
  const all = await history(kabir, roomId);
  expect(all.map(({ text }) => text)).toEqual(['before', 'during', 'after']);
  await staff.socket.emitWithAck('deleteMessage', all[2]._id);

  expect((await history(rohan, roomId)).map(({ text }) => text)).toEqual(['during']);
  expect((await entries(rohan)).find(({ _id }) => _id === roomId)).toMatchObject({ unReadCount: 1, latestMessage: { text: 'during' } });
  expect((await as(rohan, `/User/getMessageById?id=${all[0]._id}`)).status).toBe(404);
  expect(await client.socket.emitWithAck('joinChat', roomId)).toBe(all[1]._id);
  expect(client.names()).toEqual(['joined']);
});

test('a photo is announced once to the client, or to the team if the client has sent it', async () => {
  const [meera, kabir, rohan] = [await person('meera'), await person('kabir'), await signIn('rohan@clients.example')];
  const { projectId } = (await entries(rohan))[0];
  const { _id: roomId } = (await as(meera, '/rooms/createRoom?type=1', { projectId, members: [kabir._id, rohan._id], roomName: 'Marble' })).body;
  const told = async (user: Person): Promise<number> => {
    const list = user === rohan ? 'client-side-notifications?clientId' : 'get-notifications?limit=200&skip=1&userId';
    const { body } = await as(user, `/api/notifications/${list}=${user._id}`);
    return body.filter(({ notification }: { notification: string }) => notification.includes(' wrote to ')).length;
  };
  const all = () => Promise.all([meera, kabir, rohan].map(told));
  const before = await all();
  const send = async (user: Person) => {
    const { socket } = await connect(user, roomId);
    await socket.emitWithAck('newFile', { roomId, text: 'Which one?', fileLink: [{ link: 'https://x.example/a.png', name: 'a', id: 'a' }] });
    return (await all()).map((count, at) => count - before[at]);
  };
  expect(await send(meera)).toEqual([0, 0, 1]);
  expect(await send(rohan)).toEqual([1, 1, 1]);
});

test('a long history comes in parts to who asks for them', async () => {
  const kabir = await person('kabir');
  const { _id: roomId } = await channelOf(kabir);
  const all = await history(kabir, roomId);
  const part = async (headers: Record<string, string>) => {
    const answer = await fetch(`${process.env.TEST_SERVER}/rooms/getAllMessagesOfRoom?roomId=${roomId}`, {
      headers: { Authorization: `Bearer ${kabir.token}`, ...headers },
    });
    return (await answer.json()) as ChatMessage[];
  };
  expect(await part({ 'X-Latest': '3' })).toEqual(all.slice(-3));
  expect(await part({ 'X-Latest': '3', 'X-Before': all[4]._id })).toEqual(all.slice(1, 4));
  expect(await part({ 'X-Latest': '3', 'X-Before': all[0]._id })).toEqual([]);
});
