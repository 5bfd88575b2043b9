import { getState, getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { createLog, encodeFileLinkArr, saveFileLogs } from './logs';
import { updateSignedInUser } from './signedInUser';
import { fetchDPR, fetchFilesArr, fetchTasks, getUnreadMsgCountFunction } from './storeLoaders';
import { getClientDetails, getNameByUserId, getUserNameById } from './userLookup';

type Sent = { method: string; path: string; body?: Record<string, unknown> };
let sent: Sent[] = [];
/** The answers of the fake services, by path. A request to any other path fails. */
let answers: Record<string, unknown> = {};

beforeEach(() => {
  sent = [];
  answers = {};
  getStore().dispatch(storeUserInfo({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha' } }));
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method = 'GET', body } = {}) => {
    const { pathname, search } = new URL(String(address));
    sent.push({ method, path: pathname + search, body: body ? JSON.parse(String(body)) : undefined });
    return pathname in answers ? Response.json(answers[pathname]) : new Response('', { status: 500 });
  });
});
afterEach(() => jest.restoreAllMocks());

describe('activity logs', () => {
  const READ = '/api/timelines2/get-specific-task';
  const WRITE = '/api/timelines2/save-task-logs';
  const task = { _id: 'tiles', __v: 3, createdAt: 'then', updatedAt: 'now', taskName: 'Tiles', fileLink: ['old'] };
  const entry = { taskId: 'tiles', taskName: 'Tiles', logCreatedBy: 'asha', logText: 'created "Tiles"' };

  test.each([
    ['its own files', [], { ...entry, isNewAdded: false, fileLink: ['old'] }],
    ['given files', [true, [{ link: 'new' }]] as const, { ...entry, isNewAdded: true, fileLink: [{ link: 'new' }] }],
  ])('a task is logged with %s', async (_, [isNew, files], body) => {
    answers = { [READ]: task, [WRITE]: {} };
    const result = await createLog('tiles', 'created "Tiles"', isNew, files && [...files]);
    expect(result?.error).toBeUndefined();
    expect(sent).toEqual([
      { method: 'GET', path: `${READ}?id=tiles&userId=asha` },
      { method: 'POST', path: WRITE, body },
    ]);
  });

  test.each([['that is gone', { [READ]: null }], ['that fails to load', {}]])('a task %s gets no entry', async (_, given) => {
    answers = given;
    expect(await createLog('tiles', 'created "Tiles"')).toBeUndefined();
    expect(sent).toHaveLength(1);
  });

  test('a file entry leaves out what is not given', async () => {
    await saveFileLogs({ file: { uuId: 'u', fileVersion: '2', fileName: 'plan.pdf' }, text: 'has been uploaded', feedback: [] });
    const body = { uuId: 'u', versionName: '2', updationText: 'has been uploaded', fileName: 'plan.pdf', feedback: [] };
    expect(sent).toEqual([{ method: 'POST', path: '/api/file-manager/save-file-logs', body }]);
  });

  test('links are joined so that they can be parted again', () => {
    expect(encodeFileLinkArr([{ link: 'https://a/~b.png' }, { link: 'https://c' }])).toBe('https://a/%7Eb.png~https://c');
  });
});

describe('store loaders', () => {
  test('tabs choose the task list; an unknown one and a failure leave it', async () => {
    answers = { '/api/timelines2/get-all-tasks': [{ _id: 'all' }], '/api/timelines2/get-my-tasks': null };
    const tasks = () => getState().taskManagerReducer.tasksArr;
    await fetchTasks();
    expect(tasks()).toEqual([{ _id: 'all' }]);
    await fetchTasks(4);
    await fetchTasks(3);
    expect(tasks()).toEqual([{ _id: 'all' }]);
    await fetchTasks(2);
    expect(tasks()).toEqual([]);
    expect(sent.map(({ path }) => path)).toEqual([
      '/api/timelines2/get-all-tasks?userId=asha',
      '/api/timelines2/get-assigned-tasks?userId=asha',
      '/api/timelines2/get-my-tasks?userId=asha',
    ]);
  });

  test('files are stored latest first', async () => {
    answers = { '/files': [{ _id: 'a' }, { _id: 'b' }, { _id: 'c' }] };
    await fetchFilesArr('http://services/files');
    expect(getState().fileManagerReducer.filesArr).toEqual([{ _id: 'c' }, { _id: 'b' }, { _id: 'a' }]);
  });

  test('the list asked for last is kept, whichever answers last', async () => {
    const slow = Promise.withResolvers<Response>();
    jest.mocked(fetch).mockReturnValueOnce(slow.promise);
    const first = fetchFilesArr('http://services/villa');
    answers = { '/office': [{ _id: 'office' }] };
    await fetchFilesArr('http://services/office');
    slow.resolve(Response.json([{ _id: 'villa' }]));
    await first;
    expect(getState().fileManagerReducer.filesArr).toEqual([{ _id: 'office' }]);
  });

  test("an answer to another user's question is dropped", async () => {
    answers = { '/api/daily-report/get-daily-report': [{ _id: 'report of Asha' }] };
    const loading = fetchDPR();
    getStore().dispatch(storeUserInfo({ data: { _id: 'vikram', accessToken: 'token' } }));
    await loading;
    expect(getState().dprReducer.DPRArr).toEqual([]);
  });

  test('unread chat messages are counted over all rooms', async () => {
    answers = { '/rooms/unread-message-count-by-userId-app': [{ unReadCount: '2' }, { unReadCount: 3 }, {}] };
    await getUnreadMsgCountFunction('');
    expect(sent).toEqual([]);
    await getUnreadMsgCountFunction('asha');
    answers = {};
    await getUnreadMsgCountFunction('asha');
    expect(getState().chatReducer.unReadMessageCount).toBe(5);
  });
});

describe('names', () => {
  test('a name is asked for once, also when nobody has it; a failure is asked for again', async () => {
    expect(await getNameByUserId('meera')).toBeUndefined();
    answers = { '/api/listDesigners': { data: { data: [{ fullName: 'Meera Nair' }] } } };
    const rows = Promise.all([getNameByUserId('meera'), getNameByUserId('meera')]);
    expect(await rows).toEqual(['Meera Nair', 'Meera Nair']);
    answers = { '/api/listDesigners': { data: { data: [] } } };
    expect([await getNameByUserId('nobody'), await getNameByUserId('nobody')]).toEqual([undefined, undefined]);
    expect(sent).toHaveLength(3);
    expect(sent[0].path).toMatch(/^\/api\/listDesigners\?apitoken=\w{35}&designerId=meera&designerId=meera$/);
  });

  test.each([
    ['a known user', { data: { fullName: 'Rohan Iyer', isClient: true } }, { name: 'Rohan Iyer', isClient: true }],
    ['an unknown user', { data: null }, { name: '-', isClient: false }],
    ['a failure', undefined, { name: '-', isClient: false }],
  ])('the look-up of %s', async (userId, answer, expected) => {
    if (answer) answers = { '/user/getUserById': answer };
    expect(await getUserNameById(userId)).toEqual(expected);
    expect(await getClientDetails(userId)).toEqual(answer?.data ?? 'error');
  });
});

test('the signed-in user changes only while signed in, and keeps the token', () => {
  const user = () => getState().userInfoReducer.userInfo.data;
  updateSignedInUser('asha', { fullName: 'Asha Menon', accessToken: undefined });
  expect(getState().userInfoReducer.userInfo).toEqual({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha Menon' } });
  getStore().dispatch(storeUserInfo({}));
  updateSignedInUser('asha', { getStarted: true });
  expect(user()).toBeUndefined();
  getStore().dispatch(storeUserInfo({ data: { _id: 'vikram', accessToken: 'other' } }));
  updateSignedInUser('asha', { getStarted: true });
  expect(user()).toEqual({ _id: 'vikram', accessToken: 'other' });
});
