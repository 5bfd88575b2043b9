import { storage } from '@/platform/storage';
import { getUnreadMessagesCount } from './chat/actions';
import { saveEmail, savePassword } from './homeOwner/actions';
import { setNotiCount, setProID } from './loader/actions';
import { createPersistedStore } from './persistence';
import { saveUserNameInBST, setFooterTab } from './pmApp/actions';
import { setTaskData } from './taskMan/actions';
import { updateTask } from './taskManager/actions';
import { storeUserInfo } from './userInfo/actions';

const start = async () => {
  const { store, persistor } = createPersistedStore(storage);
  await persistor.restored;
  return store;
};
const written = () => new Promise((resolve) => setTimeout(resolve, 5));
const user = (_id: string) => storeUserInfo({ data: { _id, accessToken: `token of ${_id}` } });

beforeEach(() => storage.removeItem('persist:root'));

test('a restart finds the persisted slices and starts the others afresh', async () => {
  const first = await start();
  first.dispatch(user('asha'));
  first.dispatch(setProID('villa'));
  first.dispatch(setTaskData({ _id: 'tiles' }));
  first.dispatch(saveEmail('rohan@clients.example'));
  first.dispatch(savePassword('a secret'));
  first.dispatch(setFooterTab('chat'));
  first.dispatch(updateTask({ key: 'MT#tiles#P', value: '40%' }));
  await written();
  expect(await storage.getItem('persist:root')).not.toContain('a secret');

  const state = (await start()).getState();
  expect(state.userInfoReducer.userInfo.data?.accessToken).toBe('token of asha');
  expect(state.LoaderReducer.proID).toBe('villa');
  expect(state.TaskManReducer.taskData).toEqual({ _id: 'tiles' });
  expect(state.homeOwnerOnboarding).toMatchObject({
    homeOwnerEmail: 'rohan@clients.example',
    homeOwnerPassword: '',
    footerTab: 'chat',
  });
  expect(state.PMAppReducer.footerTab).toBe('home');
  expect(state.taskManagerReducer.updateTaskObj).toEqual({});
});

test('each user of a device finds the own project, also after a restart', async () => {
  let store = await start();
  const project = () => store.getState().LoaderReducer.proID;
  store.dispatch(user('asha'));
  store.dispatch(setProID('villa'));
  store.dispatch(updateTask({ key: 'MT#tiles#N', value: 'Blue ones' }));
  store.dispatch(saveUserNameInBST({ userId: 'asha', name: 'Asha Menon' }));
  store.dispatch(storeUserInfo({}));
  expect(project()).toBe('villa');

  store.dispatch(user('vikram'));
  expect(project()).toBe('');
  expect(store.getState().taskManagerReducer.updateTaskObj).toEqual({});
  expect(store.getState().PMAppReducer.bst.getRootNode()?.name).toBe('Asha Menon');
  store.dispatch(setProID('office'));
  store.dispatch(storeUserInfo({}));
  await written();

  store = await start();
  store.dispatch(user('asha'));
  expect(project()).toBe('villa');
  expect(store.getState().userInfoReducer.userInfo.data?._id).toBe('asha');
  store.dispatch(user('vikram'));
  expect(project()).toBe('office');
  await written();
  expect(await storage.getItem('persist:root')).not.toContain('token of asha');
});

test.each([
  ['no JSON', '{"LoaderReducer":', ''],
  ['no record', '["LoaderReducer"]', ''],
  ['a slice that is none', '{"LoaderReducer":7}', ''],
  ['an older record', '{"LoaderReducer":{"proID":"villa"}}', 'villa'],
  ['fields of other kinds', '{"LoaderReducer":{"proID":"villa","notiCount":{}},"userInfoReducer":{"userInfo":null}}', 'villa'],
  ['nothing of other users', '{"lastUser":"asha","others":null}', ''],
])('a stored text that holds %s', async (_, text, proID) => {
  await storage.setItem('persist:root', text);
  const store = await start();
  const { LoaderReducer, chatReducer, userInfoReducer } = store.getState();
  expect(LoaderReducer).toMatchObject({ proID, notiCount: 0 });
  expect(chatReducer.unReadMessageCount).toBe(0);
  expect(userInfoReducer.userInfo).toEqual({});
  store.dispatch(user('vikram'));
  expect(store.getState().userInfoReducer.userInfo.data?._id).toBe('vikram');
});

test('slow and failing writes leave the last state stored', async () => {
  const store = await start();
  const write = jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('The storage is full'));
  store.dispatch(setNotiCount(1));
  await written();
  write.mockImplementationOnce(async (key, value) => {
    await written();
    write.mockRestore();
    await storage.setItem(key, value);
  });
  store.dispatch(setNotiCount(2));
  await Promise.resolve();
  store.dispatch(setNotiCount(3));
  store.dispatch(getUnreadMessagesCount(4));
  await written();
  await written();
  const state = (await start()).getState();
  expect(state.LoaderReducer.notiCount).toBe(3);
  expect(state.chatReducer.unReadMessageCount).toBe(4);
});
