import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { io, type Socket } from 'socket.io-client';
import { ask, outbox, signIn } from '@/backend/testing';
import { staffChat } from '@/components/chat/staffChat';
import type { ChatMessage, RoomEntry } from '@/domain/chat/types';
import { askApproval, getProjectFiles, uploadVersion } from '@/domain/drawings/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { announced } from '@/platform/announce.fake';
import { device as clipboard } from '@/platform/clipboard.fake';
import { setConnection } from '@/platform/connectivity.fake';
import { device } from '@/platform/download.fake';
import { shown } from '@/platform/localNotification.fake';
import { opened } from '@/platform/openAddress.fake';
import { pickNext, sampleFile } from '@/platform/pickers.fake';
import { receivePush } from '@/platform/push.fake';
import { DAY } from '@/services/days';
import { s3 } from '@/services/upload';
import { getState } from '@/store';
import { delayNext, failNext, goTo, holdNext, leaveAndReturn, openApp, openStaffRoute, passTime, people, press, settle, signInAs, type } from '@/testing/app';

const sockets: Socket[] = [];
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

/** Signs in another user, on a device of their own. */
async function other(email: string) {
  const { token, _id } = await signIn(email);
  const socket = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token } });
  sockets.push(socket);
  const heard: ChatMessage[] = [];
  for (const event of ['newMessageSuccessful', 'newReplySuccessful', 'newFileSuccessful']) socket.on(event, (message) => heard.push(message));
  await new Promise<void>((resolve) => socket.once('connect', () => resolve()));
  const rooms = async (): Promise<RoomEntry[]> => (await ask(`/rooms/unread-message-count-by-userId-app?userId=${_id}`, { token })).body;
  const bells = async (): Promise<string[]> =>
    (await ask(`/api/notifications/get-notifications?userId=${_id}&skip=1&limit=9`, { token })).body.map((one: { notification: string }) => one.notification);
  return { _id, token, rooms, socket, heard, bells, join: (room: string) => socket.emitWithAck('joinChat', room) };
}

/** Opens a project's "Site" channel as Kabir, while Meera listens to it. */
async function openSite() {
  const meera = await other(people.manager);
  const room = (await meera.rooms()).find(({ roomName }) => roomName === 'Site')!;
  await meera.join(room._id);
  await openStaffRoute('Single_Chat', { project: room }, people.designer);
  await screen.findAllByRole('button', { name: /^Message options/ });
  return { meera, room };
}

/** Opens a project's chat from the list, as Meera. The project has no channel at first. */
async function findDuplex() {
  await signInAs(people.manager);
  await openApp();
  await press(/^Chat/, 'tab');
  await press('Search chats');
  await type('Search', 'deshm');
  await press(/Deshmukh Duplex/);
}

const write = async (text: string) => {
  await type('Write Something', text);
  await press('Send');
};
const optionsOf = async (text: string) => {
  const bubble = (await screen.findByText(text)).parent!.parent!;
  const button = bubble.queryAll((part) => part.props.accessibilityLabel?.startsWith('Message options'))[0];
  await fireEvent.press(button);
};

test('a message reaches the others once, and theirs arrive while one is writing', async () => {
  const { meera, room } = await openSite();
  await write('  Tiles are missing');
  await waitFor(() => expect(meera.heard).toHaveLength(1));
  expect(meera.heard[0]).toMatchObject({ text: 'Tiles are missing', fileLink: [], room: room._id });
  expect(screen.getByLabelText('Write Something')).toHaveProp('value', '');
  const notice = `Kabir Sethi wrote to ${room.projectName}`;
  await waitFor(async () => expect(await meera.bells()).toContain(notice));
  await waitFor(() => expect(getState().chatReducer.unsent).toEqual([]));

  await type('Write Something', 'And');
  meera.socket.emit('newMessage', { roomId: room._id, text: 'Twelve boxes are on their way' });
  await screen.findByText('Twelve boxes are on their way');
  expect(screen.getByLabelText('Write Something')).toHaveProp('value', 'And');
  await waitFor(() => expect(announced).toEqual(['Meera Nair: Twelve boxes are on their way']));
  expect((await meera.bells()).filter((text) => text === notice)).toHaveLength(1);
});

test('a message is answered, copied and deleted', async () => {
  const { meera } = await openSite();
  await optionsOf('The tiles were sent off this morning. They arrive tomorrow before noon.');
  await press('Reply');
  await write('Good');
  await waitFor(() => expect(meera.heard.at(-1)).toMatchObject({ text: 'Good', messageReplyId: expect.any(String) }));
  await optionsOf('Good');
  await press('Copy Text');
  expect(clipboard.clipboard).toBe('Good');
  await optionsOf('Good');
  await press('Delete');
  await screen.findByText('This message will be permanently deleted from this chat?');
  await press('Delete');
  await screen.findByText('You deleted this message.');
  expect(screen.queryByText('This message will be permanently deleted from this chat?')).toBeNull();
});

test('a phone whose clock is slow says that an old message can’t be deleted', async () => {
  passTime(-DAY);
  await openSite();
  await optionsOf('Can somebody measure the niche beside the fridge? I need width and depth.');
  await press('Delete');
  await press('Delete');
  await screen.findByText('could not delete message !!!');
});

test('what is refused comes back to be written again', async () => {
  const { meera, room } = await openSite();
  await type('Write Something', 'Still there?');
  // The services remove Kabir from the channel; his screen doesn't know it yet.
  const { _id } = getState().userInfoReducer.userInfo.data!;
  const members = (ids: string[]) => ask(`/rooms/addNewMembers?roomId=${room._id}`, { token: meera.token, body: { members: ids } });
  await ask(`/rooms/removed-members?roomId=${room._id}`, { token: meera.token, body: [{ userId: _id }] });
  await press('Send');
  await screen.findByText('could not send message !!!');
  expect(screen.getByLabelText('Write Something')).toHaveProp('value', 'Still there?');
  meera.socket.emit('removeMember', room._id, room.projectId, _id);
  await screen.findByText(/^You were removed from this channel/);
  expect(screen.getByLabelText('Write Something')).toBeDisabled();
  await members([_id]);
});

test('files of the device and of the project are sent; when none could be stored, nothing is', async () => {
  const { meera, room } = await openSite();
  pickNext([sampleFile('Plan.pdf'), sampleFile('List.csv', 'text/csv')]);
  await press('Attach');
  await press('File');
  await press('New Upload');
  await waitFor(() => expect(meera.heard.at(-1)?.fileLink.map(({ name }) => name)).toEqual(['Plan.pdf', 'List.csv']));
  await screen.findByRole('button', { name: 'Open Plan.pdf' });
  // The app can't show a list itself.
  await press('Open List.csv');
  await press('Open');
  expect(opened.at(-1)).toMatch(/List\.csv$/);
  await press('Close file');

  const count = meera.heard.length;
  pickNext([sampleFile('Lost.pdf')]);
  failNext(`/storage/${s3.bucket}`);
  await press('Attach');
  await press('File');
  await press('New Upload');
  await screen.findByText('File not uploaded!!');
  await press('Cancel');
  await settle();
  expect(meera.heard).toHaveLength(count);
  expect(getState().chatReducer.unsent).toEqual([]);

  const { projectId = '' } = room;
  const folder = (await getProjectFiles(projectId)).data!.find(({ folderName }) => folderName === 'Photos of the first visits')!;
  const pair = { id: folder._id, fileId: folder.fileDetails[0]._id };
  await askApproval(pair, projectId, meera._id);
  await uploadVersion(pair, { name: 'Today.png', type: 'image/png', size: 7, link: folder.fileDetails[0].fileLink }, 'new');
  await press('Attach');
  await press('Images');
  await press('Select From Files');
  await press('Photos of the first visits');
  await screen.findByRole('checkbox', { name: 'Today.png' });
  // Nobody sends a replaced version by mistake.
  expect(screen.queryByRole('checkbox', { name: /old V1/ })).toBeNull();
  const [first] = await screen.findAllByRole('checkbox');
  await fireEvent.press(first);
  await press('Preview chosen files');
  expect(await screen.findByRole('button', { name: 'Send files' })).toBeDisabled();
  await type('Add a caption', 'As of today');
  await press('Send files');
  await screen.findByText('As of today');
  await waitFor(() => expect(meera.heard.at(-1)).toMatchObject({ text: 'As of today', fileLink: [{ name: expect.any(String) }] }));
  expect(screen.getByLabelText('Write Something')).toBeOnTheScreen();
});

test('all pictures of a message can be looked at and downloaded', async () => {
  await openSite();
  await press('Design decision...', 'tab');
  // The third picture also says how many more there are.
  await press('Open Family room.png, +1');
  await screen.findByRole('header', { name: 'Family room.png' });
  await press('Next picture');
  await screen.findByRole('header', { name: 'Meeting corner.png' });
  await press('Download picture');
  await waitFor(() => expect(Object.keys(device.downloads)).toEqual(['Meeting corner.png']));
});

test('a first channel is made from the list; people join it, leave it, and hear of it', async () => {
  await findDuplex();
  await press('Create Channel');
  await type('Channel Name', 'Joinery');
  await type('Channel Description', 'Doors and cupboards');
  expect(screen.getByRole('button', { name: 'Create' })).toBeDisabled();
  await press('Imran Ansari', 'checkbox');
  await press('Create');
  await screen.findByText('Channel has been created');
  await press('Go Back');
  await screen.findByText('No Discussion has been Done');

  await press('Channel options');
  await press('Add Member');
  await press(/ \(client\)$/, 'checkbox');
  await type('Enter member name', 'qur');
  await press('Farhan Qureshi', 'checkbox');
  await press('Add Member');
  await screen.findByText('Selected Members has been added');
  await press('Go Back');

  await press('Channel options');
  await press('Channel info');
  await screen.findByText('Farhan Qureshi');
  expect(screen.getByRole('button', { name: 'Delete Group' })).toBeDisabled();
  await press('Edit');
  await type('Channel Name', 'Doors');
  await press('Save');
  await screen.findByText('Created by: Meera Nair');
  expect(screen.getByText('Doors')).toBeOnTheScreen();
  await press('Edit');
  await press('Remove Farhan Qureshi');
  await press('Confirm');
  await waitFor(() => expect(screen.queryByText('Farhan Qureshi')).toBeNull());
  const farhan = await other('farhan@alderfinch.example');
  await waitFor(async () =>
    expect(await farhan.bells()).toEqual(
      expect.arrayContaining(['Farhan Qureshi joined the channel Joinery', 'Meera Nair removed Farhan Qureshi from the channel Doors']),
    ),
  );
  const imran = await other('imran@alderfinch.example');
  expect(await imran.bells()).toContain('Meera Nair opened a channel in Deshmukh Duplex');
  const greetings = () => outbox().flatMap(({ text }) => /Hello (.*),\s+you were added/.exec(text)?.[1] ?? []);
  await waitFor(() => expect(greetings().toSorted()).toEqual(['Anjali Deshmukh', 'Farhan Qureshi']));
});

test('a channel that is created while the user is on another screen is there on their return', async () => {
  await findDuplex();
  await press('Channel options');
  await press('Create Channel');
  await type('Channel Name', 'Painting');
  await type('Channel Description', 'Walls and doors');
  await press('Imran Ansari', 'checkbox');
  const release = holdNext('/rooms/createRoom');
  await press('Create');
  await goTo({ screen: 'Notification', params: { featuresList: [] } });
  await act(async () => release());
  await settle();
  await act(async () => navigationRef.goBack());
  expect(await screen.findByText('Channel has been created')).toBeOnTheScreen();
  expect(screen.queryByLabelText('Channel Name')).toBeNull();
});

test('two people talk by themselves, from the list of colleagues or from a message', async () => {
  const { meera } = await openSite();
  await optionsOf('The tiles were sent off this morning. They arrive tomorrow before noon.');
  await press('Chat Privately');
  await screen.findByText('No Discussion has been Done');
  await screen.findByRole('header', { name: 'Harpreet Gill' });
  const harpreet = await other('harpreet@alderfinch.example');
  await write('Thank you!');
  await waitFor(async () => expect(await harpreet.bells()).toContain('Kabir Sethi wrote to Harpreet Gill'));
  expect((await harpreet.rooms())[0]).toMatchObject({ unReadCount: 1, latestMessage: { text: 'Thank you!' } });
  expect(meera.heard.map(({ text }) => text)).not.toContain('Thank you!');

  const { token } = await signIn(people.owner);
  await ask('/api/enterprise/edit-member', { token, body: { userId: harpreet._id, isDeactivated: true, isDeleted: false } });
  await press('Go back');
  await optionsOf('The tiles were sent off this morning. They arrive tomorrow before noon.');
  await press('Chat Privately');
  expect(await screen.findByText(/^Harpreet Gill can’t sign in any more/)).toBeOnTheScreen();
});

test('what is said while the history is on its way stays, and what was sent is no draft any more', async () => {
  const { room } = await openSite();
  await type('Write Something', 'Half a sent');
  await press('Go back');
  await settle();
  expect(getState().chatReducer.drafts[room._id]).toMatchObject({ text: 'Half a sent' });

  const { rooms } = await other(people.designer);
  const decisions = (await rooms()).find(({ roomName }) => roomName === 'Design decisions')!;
  const answer = delayNext('/rooms/getAllMessagesOfRoom');
  await openStaffRoute('Single_Chat', { project: decisions }, people.designer);
  await write('Anybody there?');
  await waitFor(() => expect(getState().chatReducer.unsent).toEqual([]));
  answer();
  await screen.findByText('Anybody there?');

  await openStaffRoute('Single_Chat', { project: room }, people.designer);
  expect(await screen.findByLabelText('Write Something')).toHaveProp('value', 'Half a sent');
  await press('Send');
  // Sending clears the draft at once, not only when the user leaves the chat: the app may end before that.
  expect(getState().chatReducer.drafts).toEqual({});
});

test('the tab counts what another device has read, and its list shows what arrives', async () => {
  const { meera, room } = await openSite();
  await press('Go back');
  await settle();
  await meera.socket.emitWithAck('newMessage', { roomId: room._id, text: 'Read this' });
  await openApp();
  await waitFor(() => expect(getState().chatReducer.unReadMessageCount).toBeGreaterThan(0));
  const before = getState().chatReducer.unReadMessageCount;
  const { _id, accessToken } = getState().userInfoReducer.userInfo.data!;
  await ask(`/rooms/add-to-read-users-array?roomId=${room._id}&userId=${_id}`, { token: accessToken, method: 'POST' });
  await press(/^Chat/, 'tab');
  await waitFor(() => expect(getState().chatReducer.unReadMessageCount).toBe(before - 1));

  await screen.findByText('Meera Nair: Read this');
  await meera.socket.emitWithAck('newMessage', { roomId: room._id, text: 'And this' });
  await act(async () => receivePush({ notification: { body: 'Meera Nair wrote' } }));
  await screen.findByText('Meera Nair: And this');
  // A message that goes out after the user has left the room.
  await act(() => staffChat.send('newMessage', { roomId: room._id, text: 'On my way' }));
  await screen.findByText('Kabir Sethi: On my way');
});

test('minutes are shared once, however often "Send" is pressed, and open before the chat has loaded them', async () => {
  const { meera } = await openSite();
  await press('Attach');
  await press('MOM');
  const [first] = await screen.findAllByRole('checkbox');
  await fireEvent.press(first);
  const send = screen.getAllByRole('button', { name: 'Send' }).at(-1)!;
  const answer = holdNext('/api/mom2/get-specific-mom');
  await fireEvent.press(send);
  await fireEvent.press(send);
  await waitFor(() => expect(meera.heard.at(-1)?.attachedMom).toHaveLength(1));
  await settle();
  expect(meera.heard).toHaveLength(1);
  await press(meera.heard[0].attachedMom[0].name);
  expect(await screen.findByRole('header', { name: 'MOM' })).toBeOnTheScreen();
  answer();
});

test('another channel opens over the same connection', async () => {
  await openSite();
  await waitFor(() => expect(staffChat.isReady.get()).toBe(true));
  const breaks = jest.fn();
  const unsubscribe = staffChat.isReady.subscribe(breaks);
  await press('Design decision...', 'tab');
  await screen.findByText(/^Good choice/);
  await settle();
  unsubscribe();
  expect(breaks).not.toHaveBeenCalled();
});

test('what was read counts as read when the app is closed in a chat, and what was written stays', async () => {
  const { meera, room } = await openSite();
  const { rooms } = await other(people.designer);
  const unread = async () => (await rooms()).find(({ _id }) => _id === room._id)?.unReadCount;
  await meera.socket.emitWithAck('newMessage', { roomId: room._id, text: 'Read before closing' });
  await screen.findByText('Read before closing');
  expect(await unread()).toBe(1);
  await type('Write Something', 'Half a sent');
  await leaveAndReturn();
  expect(getState().chatReducer.drafts[room._id]).toMatchObject({ text: 'Half a sent' });
  await waitFor(async () => expect(await unread()).toBe(0));
});

test('whoever has a chat in sight gets no banner for it', async () => {
  const { meera, room } = await openSite();
  const wrote = (body: string) => act(async () => receivePush({ notification: { title: room.projectName, body }, roomId: room._id }));
  await waitFor(() => expect(staffChat.isReady.get()).toBe(true));
  await settle();
  shown.length = 0;
  // Kabir's connection gets no more messages, as if it were dead.
  staffChat.emit('leaveChat', room._id);
  await settle();
  await meera.socket.emitWithAck('newMessage', { roomId: room._id, text: 'Look here' });
  await wrote('Seen');
  await screen.findByText('Look here');
  await press('Channel options');
  await press('Channel info');
  await screen.findByText(/^Created by/);
  await wrote('Behind another screen');
  await press('Go back');
  await settle();
  await wrote('Seen again');
  await press('Go back');
  await wrote('Left');
  expect(shown.map(({ body }) => body)).toEqual(['Behind another screen', 'Left']);
});

test('a message that never came on the screen stays unread, though the room was read before', async () => {
  const { meera, room } = await openSite();
  await press('Go back');
  await settle();
  const { rooms } = await other(people.designer);
  await meera.socket.emitWithAck('newMessage', { roomId: room._id, text: 'Said meanwhile' });
  const answer = delayNext('/rooms/getAllMessagesOfRoom');
  await goTo({ screen: 'Single_Chat', params: { project: room } });
  await screen.findAllByRole('button', { name: /^Message options/ });
  await press('Go back');
  await settle();
  answer();
  await settle();
  expect((await rooms()).find(({ _id }) => _id === room._id)?.unReadCount).toBe(1);
});

test('a chat that opened without its channels gets them soon, and others’ new ones with their notice', async () => {
  const { _id, rooms } = await other(people.manager);
  const room = (await rooms()).find(({ roomName }) => roomName === 'Site')!;
  failNext('/rooms/get-room-by-projectId');
  await openStaffRoute('Single_Chat', { project: room }, people.manager);
  await screen.findByRole('tab', { name: 'Design decision...' });

  const kabir = await other(people.designer);
  const { projectId, projectName } = room;
  const painters = { projectId, projectName, roomName: 'Painters', description: '', members: [_id, kabir._id] };
  await ask('/rooms/createRoom?type=1', { token: kabir.token, saveId: 'painters', body: painters });
  await act(async () => receivePush({ notification: { body: 'Kabir Sethi opened a channel' } }));
  await screen.findByRole('tab', { name: 'Painters' });
});

test('without a connection people write on; elsewhere they read that it is gone', async () => {
  await openSite();
  await act(async () => setConnection(false));
  await write('Written in the basement');
  await screen.findByText('Written in the basement');
  expect(screen.queryByText('No Internet Connection')).toBeNull();
  await press('Go back');
  expect(await screen.findByText('No Internet Connection')).toBeOnTheScreen();
  await act(async () => setConnection(true));
});

test('the room in which one has just written is on top before the list is loaded again', async () => {
  await signInAs(people.designer);
  await openApp();
  await press(/^Chat/, 'tab');
  const lines = async () => (await screen.findAllByText(/^[A-Z]\w+ [A-Z]\w+: /)).map(({ props }) => props.children as string);
  const last = (await lines()).at(-1)!;
  await fireEvent.press(screen.getByText(last));
  await write('Moved up');
  await waitFor(() => expect(getState().chatReducer.unsent).toEqual([]));
  const answer = delayNext('/rooms/unread-message-count-by-userId-app');
  await press('Go back');
  const shown = await lines();
  expect(shown[0]).toBe('Kabir Sethi: Moved up');
  expect(shown).not.toContain(last);
  answer();
  await settle();
  expect(await lines()).toEqual(shown);

  await press('New chat');
  await press(/Latha Krishnan/);
  await write('Hello Latha');
  await waitFor(() => expect(getState().chatReducer.unsent).toEqual([]));
  await settle();
  // The list and the number at the tab both load from here.
  for (let time = 0; time < 2; time++) delayNext('/rooms/unread-message-count-by-userId-app');
  await press('Go back');
  expect(await screen.findByRole('button', { name: /Latha Krishnan.*Hello Latha/s })).toBeOnTheScreen();
});
