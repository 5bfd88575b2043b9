import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { io, type Socket } from 'socket.io-client';
import { ask, signIn } from '@/backend/testing';
import { notifyMessage } from '@/domain/chat/notices';
import { getChannels } from '@/domain/chat/requests';
import type { Channel, ChatAttachment, ChatMessage } from '@/domain/chat/types';
import { getActiveProjects } from '@/domain/projects/requests';
import { device as clipboard } from '@/platform/clipboard.fake';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { storage } from '@/platform/storage';
import { s3 } from '@/services/upload';
import { getState } from '@/store';
import { answer } from '@/testing/answers';
import { failNext, openApp, press, people, settle, signInAs, type } from '@/testing/app';

const sockets: Socket[] = [];
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

/** Opens the channel "Site" as the client Rohan, and signs in a colleague of the firm who reads it too. */
async function openSite() {
  await signInAs(people.client);
  await openApp();
  await press('Chat', 'tab');
  await press(/Site/);
  await screen.findByText(/^The tiles were sent off this morning/);
  const { token } = await signIn('joseph@alderfinch.example');
  const projects: { _id: string; name: string }[] = (await ask('/api/projects/get-active-projects', { token })).body;
  const { _id: projectId } = projects.find(({ name }) => name === 'Iyer Weekend House')!;
  const channels: Channel[] = (await ask(`/rooms/get-room-by-projectId?projectId=${projectId}`, { token })).body;
  const [{ _id: roomId }, { _id: otherId }] = ['Site', 'Design decisions'].map((name) => channels.find(({ roomName }) => roomName === name)!);
  const latest = async (): Promise<ChatMessage> => (await ask(`/rooms/getAllMessagesOfRoom?roomId=${roomId}`, { token })).body.at(-1);
  return { token, roomId, otherId, latest };
}
const write = async (text: string) => {
  await type('Write Something', text);
  await press('Send');
};
const hold = async (text: string | RegExp) => fireEvent(await screen.findByText(text), 'longPress');
const field = () => screen.getByLabelText('Write Something');

test('a held message is copied or answered; what is written after the answer is none', async () => {
  const { latest } = await openSite();
  await hold('This message was deleted.');
  expect(screen.queryByRole('button', { name: 'Reply' })).toBeNull();
  await hold('The painters start upstairs on Monday.');
  await press('Copy text');
  expect(clipboard.clipboard).toBe('The painters start upstairs on Monday.');

  await hold('The painters start upstairs on Monday.');
  await press('Reply');
  await type('Write Something', '@');
  expect(screen.queryByRole('button', { name: 'Arjun Das' })).toBeNull();
  await press('Cancel reply');
  await write('At eight?');
  await screen.findByRole('header', { name: 'Site' });
  await waitFor(async () => expect(await latest()).toMatchObject({ text: 'At eight?', messageReplyId: expect.any(String), userIds: [] }));
  await write('Or at nine?');
  await waitFor(async () => expect(await latest()).toMatchObject({ text: 'Or at nine?' }));
  expect(await latest()).not.toHaveProperty('messageReplyId');
  // Clients may send a message of spaces only.
  await write('  ');
  await waitFor(async () => expect(await latest()).toMatchObject({ text: '  ' }));
  await type('Write Something', 'Thank you @');
  expect(screen.queryByRole('button', { name: 'Arjun Das' })).toBeNull();
  await type('Write Something', 'Thank you ');
  await type('Write Something', 'Thank you @');
  await press('Arjun Das');
  expect(field()).toHaveProp('value', 'Thank you @Arjun Das ');
});

test('minutes in a message open as the client has them', async () => {
  await openSite();
  await press('Handover of the wet areas');
  await screen.findByRole('header', { name: 'Minutes of Meeting' });
  await screen.findByText(/^Attendees/);
});

test('files that could be stored are sent, the others not; who chooses shared files sees them first', async () => {
  const { latest } = await openSite();
  const upload = async () => {
    await press('Attach');
    await press('File');
    await press('New Upload');
  };
  pickNext([sampleFile('Lost.pdf'), sampleFile('Plan.pdf')]);
  failNext(`/storage/${s3.bucket}`);
  await upload();
  await press('Cancel');
  await screen.findByText('Attached 1 File(s)');
  expect((await latest()).fileLink.map(({ name }) => name)).toEqual(['Plan.pdf']);
  pickNext([sampleFile('Lost.pdf')]);
  failNext(`/storage/${s3.bucket}`);
  await upload();
  await press('Cancel');
  await screen.findByText('could not send message !!!');
  await settle();
  expect(getState().chatReducer.unsent).toEqual([]);

  await press('Attach');
  await press('File');
  await press('Select From Files');
  for (const name of ['Agreement.pdf', 'Material schedule.pdf', 'Mood board.pdf']) await press(name, 'checkbox');
  await press('Preview chosen files');
  await press('Remove Mood board.pdf');
  await type('Write Something', 'Are these the last ones?');
  await press('Send files');
  await screen.findByText('Are these the last ones?');
  expect((await latest()).fileLink.map(({ name }) => name)).toEqual(['Agreement.pdf', 'Material schedule.pdf']);
});

test('an update about a message leads to its project, also when the portal shows another one', async () => {
  const { _id } = await signInAs(people.designer);
  const { _id: projectId } = (await answer(getActiveProjects(_id))).find(({ name }) => name === 'Iyer Residence')!;
  const [{ _id: room }] = await answer(getChannels(projectId));
  await notifyMessage({ room, fileLink: [] as ChatAttachment[] } as ChatMessage, 'one');
  await storage.removeItem('@accessTokenDesigner');
  await signInAs(people.client);
  await openApp();
  await press('Updates', 'tab');
  await press(/Kabir Sethi wrote to Iyer Residence/);
  await screen.findByLabelText('Project: Iyer Residence');
  // A second press on the same update must open the project again.
  await press('Updates', 'tab');
  await press(/Kabir Sethi wrote to Iyer Residence/);
  await press(/Site/);
  expect(await screen.findByText(/^Can somebody measure the niche/)).toBeOnTheScreen();
  expect(screen.getByLabelText('Project: Iyer Residence')).toBeOnTheScreen();
});

test('who is signed out elsewhere while a channel is open is asked to sign in again', async () => {
  await openSite();
  const { accessToken: token } = getState().userInfoReducer.userInfo.data!;
  await ask('/api/notifications/delete-fcm-token', { token, method: 'POST' });
  expect(await screen.findByText('Please sign in again')).toBeOnTheScreen();
});

test('what is refused comes back; who is removed, or whose channel is deleted, is told so, also while it is open', async () => {
  const { token, roomId, otherId } = await openSite();
  const { _id } = getState().userInfoReducer.userInfo.data!;
  for (const id of [roomId, otherId]) await ask(`/rooms/removed-members?roomId=${id}`, { token, body: [{ userId: _id }] });
  await write('Still there?');
  await screen.findByText('could not send message !!!');
  expect(field()).toHaveProp('value', 'Still there?');

  const manager = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token } });
  sockets.push(manager);
  manager.emit('removeMember', roomId, '', _id);
  await screen.findByText(/^You were removed from this channel/);
  expect(field()).toBeDisabled();
  await ask(`/rooms/delete-room?roomId=${roomId}`, { token, method: 'POST' });
  manager.emit('deleteRoom', roomId, '');
  await screen.findByText('This channel was deleted.');

  await press('Go back');
  await settle();
  await press(/Design decisions/);
  await screen.findByText(/^You were removed from this channel/);
  expect(field()).toBeDisabled();
});
