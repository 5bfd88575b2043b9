import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { io, type Socket } from 'socket.io-client';
import { ask, signIn } from '@/backend/testing';
import type { ChatMessage, RoomEntry } from '@/domain/chat/types';
import { device as clipboard } from '@/platform/clipboard';
import { pressBackKey } from '@/platform/backKey';
import { getState } from '@/store';
import { failNext, openApp, openStaffRoute, people, press, settle, signInAs, type } from '@/testing/app';

const sockets: Socket[] = [];
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

/** Somebody else, on a device of their own. */
async function other(email: string) {
  const { token, _id } = await signIn(email);
  const rooms: RoomEntry[] = (await ask(`/rooms/unread-message-count-by-userId-app?userId=${_id}`, { token })).body;
  const socket = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token } });
  sockets.push(socket);
  const heard: ChatMessage[] = [];
  for (const event of ['newMessageSuccessful', 'newReplySuccessful', 'newFileSuccessful']) socket.on(event, (message) => heard.push(message));
  await new Promise<void>((resolve) => socket.once('connect', () => resolve()));
  const bells = async (): Promise<string[]> =>
    (await ask(`/api/notifications/get-notifications?userId=${_id}&skip=1&limit=5`, { token })).body.map((one: { notification: string }) => one.notification);
  return { _id, token, rooms, socket, heard, bells, join: (room: string) => socket.emitWithAck('joinChat', room) };
}

const bubble = async (text: string) => within((await screen.findByText(text)).parent!.parent!);

test('a message reaches the others once, and theirs arrive while it is open', async () => {
  const meera = await other(people.manager);
  const room = meera.rooms.find(({ roomName }) => roomName === 'Site')!;
  await meera.join(room._id);
  await openStaffRoute('Single_Chat', { project: room }, people.designer);
  await screen.findByText('The tiles were sent off this morning. They arrive tomorrow before noon.');
  await type('Write Something', '  Tiles are missing');
  await press('Send');
  await waitFor(() => expect(meera.heard).toHaveLength(1));
  expect(meera.heard[0]).toMatchObject({ text: 'Tiles are missing', fileLink: [], room: room._id });
  expect(screen.getByLabelText('Write Something')).toHaveProp('value', '');
  await waitFor(async () => expect(await meera.bells()).toContain(`Kabir Sethi wrote to ${room.projectName}`));
  await waitFor(() => expect(getState().chatReducer.unsent).toEqual([]));

  // What somebody else says leaves alone what is being typed.
  await type('Write Something', 'And');
  meera.socket.emit('newMessage', { roomId: room._id, text: 'Twelve boxes are on their way' });
  await screen.findByText('Twelve boxes are on their way');
  expect(screen.getByLabelText('Write Something')).toHaveProp('value', 'And');
  expect((await meera.bells()).filter((text) => text.startsWith('Kabir'))).toHaveLength(1);
});
