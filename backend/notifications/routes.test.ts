/** @services */
import { io, type Socket } from 'socket.io-client';
import { ask, outbox, signIn } from '../testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const as = ({ token, _id }: Person) => ({
  get: async (name: string, query = '') =>
    (await ask(`/api/notifications/${name}?userId=${_id}${query}`, { token })).body,
  post: (name: string, body?: unknown, query = '') =>
    ask(`/api/notifications/${name}?userId=${_id}${query}`, { token, body, method: 'POST' }),
});
const feed = (person: Person) => as(person).get('get-notifications', '&limit=40&skip=1');
const unread = async (person: Person) => (await as(person).get('get-unread-notification-count')).unreadNotification;

const bell = {
  notification: 'Tiles have come',
  featureName: 'Task Manager',
  featureLink: '/tasks',
  extraUserIds: [] as string[],
};

test('a bell reaches its receivers within the firm, who read it each for themselves', async () => {
  const [asha, arjun, kabir, tara] = await Promise.all(
    ['asha@alderfinch', 'arjun@alderfinch', 'kabir@alderfinch', 'tara@boseinteriors'].map((name) =>
      signIn(`${name}.example`),
    ),
  );
  const before = await unread(arjun);
  const body = { ...bell, userId: tara._id, receiverId: arjun._id, extraUserIds: [kabir._id, tara._id] };
  expect((await as(asha).post('send-service', body, '&type=2')).status).toBe(200);

  const [newest] = await feed(arjun);
  // The services take the sender from the session, not from the request.
  expect(newest).toMatchObject({
    notification: bell.notification,
    userId: asha._id,
    extraUserIds: [kabir._id],
    readedBy: [],
  });
  expect((await feed(kabir))[0]._id).toBe(newest._id);
  expect(await feed(tara)).toEqual([]);

  expect(await unread(arjun)).toBe(before + 1);
  await as(arjun).post('add-readedBy', { ids: [newest._id], userId: arjun._id });
  expect(await unread(arjun)).toBe(before);
  expect((await feed(kabir))[0].readedBy).toEqual([arjun._id]);
  await as(tara).post('add-readedBy', { ids: [newest._id], userId: tara._id });
  expect((await feed(kabir))[0].readedBy).toEqual([arjun._id]);

  await as(kabir).post('read-all-notifications');
  expect(await unread(kabir)).toBe(0);
  expect((await as(kabir).post('search-notifications', { string: 'TILES have' })).body).toHaveLength(1);
});

test('pages follow each other without gaps', async () => {
  const asha = await signIn('asha@alderfinch.example');
  const ids = async (limit: number, skip: number): Promise<string[]> =>
    (await as(asha).get('get-notifications', `&limit=${limit}&skip=${skip}`)).map(({ _id }: { _id: string }) => _id);
  expect([...(await ids(5, 1)), ...(await ids(5, 2))]).toEqual(await ids(10, 1));
  expect(await ids(40, 1000)).toEqual([]);
});

test('a project’s list names the receiver to everybody else', async () => {
  const [asha, arjun, kabir] = await Promise.all(['asha', 'arjun', 'kabir'].map((name) => signIn(`${name}@alderfinch.example`)));
  const [project] = (await ask(`/api/projects/get-active-projects?userId=${asha._id}`, { token: asha.token })).body;
  const body = { ...bell, notification: 'Asha Menon assigned you “Call you back”', receiverId: arjun._id, projectId: project._id };
  await as(asha).post('send-service', body, '&type=2');
  const readBy = async (person: Person) =>
    (await as(person).get('get-notifications-By-ProjectID', `&projectId=${project._id}`)).at(-1).notification;
  expect(await readBy(arjun)).toBe(body.notification);
  expect(await readBy(kabir)).toBe('Asha Menon assigned Arjun Das “Call you back”');
});

test('mails go to the outbox, staff’s to anybody but themselves', async () => {
  const asha = await signIn('asha@alderfinch.example');
  const htmlContent = '<p>Tea &amp; <a href="https://x.example/cake">cake</a></p>';
  const mail = { companyName: 'A', subject: 'Hi\r\nBcc: b@x.example', htmlContent, replyTo: 'x@x.example' };
  const send = (person: Person, recieverEmails: string[]) =>
    as(person).post('send-service', { ...mail, recieverEmails }, '&type=1');
  await send(asha, ['', asha.email, 'vendor@x.example ', ' vendor@x.example', 'a@x.example\r\nBcc: b@x.example', 'a@x.example,b@x.example']);
  expect(outbox().at(-1)).toMatchObject({
    to: ['vendor@x.example'],
    subject: 'Hi Bcc: b@x.example',
    replyTo: asha.email,
    text: 'Tea & cake: https://x.example/cake',
  });
  expect((await as(asha).post('send-service', mail, '&type=1')).body.message).toContain('recieverEmails');
});

describe('push messages', () => {
  const sockets: Socket[] = [];
  afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));
  const open = async (token: string) => {
    const socket = io(process.env.TEST_SERVER ?? '', {
      auth: { token },
      transports: ['websocket'],
      reconnection: false,
    });
    sockets.push(socket);
    await new Promise((resolve) => socket.once('connect', () => resolve(undefined)));
    return socket;
  };
  const next = (socket: Socket, event: string) => new Promise((resolve) => socket.once(event, resolve));

  test('reach the open apps of their receivers until these sign out', async () => {
    const [asha, arjun] = [await signIn('asha@alderfinch.example'), await signIn('arjun@alderfinch.example')];
    const socket = await open(arjun.token);
    const message = next(socket, 'push');
    const push = { notification: 'Come to site', receiverIds: [arjun._id], projectName: 'Iyer Residence', roomId: asha._id };
    await as(asha).post('send-service', push, '&type=3');
    expect(await message).toEqual({ title: 'Iyer Residence', body: 'Come to site', roomId: push.roomId });
    const end = next(socket, 'disconnect');
    await as(arjun).post('delete-fcm-token');
    await end;
  });

  test('nobody listens without a token', async () => {
    const socket = await open('no such token');
    if (socket.connected) await next(socket, 'disconnect');
    expect(socket.connected).toBe(false);
  });
});
