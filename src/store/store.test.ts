/*
 * Tests the slices together in a persisted store, from the dispatched action to the resulting
 * state. The tests cover what a reducer alone can't show, such as one action reaching two slices,
 * and also the member list, timeline dates and the name tree. The last test uses a tree without a
 * store.
 */
import { storage } from '@/platform/storage';
import { setFooterTab as setHomeOwnerTab, updateMembersList, updateSingleMember } from './homeOwner/actions';
import { createPersistedStore } from './persistence';
import { saveUserNameInBST, setFooterTab } from './pmApp/actions';
import { BST } from './pmApp/nameTree';
import { initializeTasksArr } from './taskManager/actions';
import { updateEditTimelineObj } from './timeline/actions';

/**
 * Each call creates a new store on the same `storage` and hands it out after `restored` has
 * settled.
 */
const open = async () => {
  const { store, persistor } = createPersistedStore(storage);
  await persistor.restored;
  return store;
};

test('an action that no slice handles leaves the state the same record', async () => {
  const store = await open();
  const before = store.getState();
  store.dispatch({ type: 'setproid', payload: 'villa' });
  // `toBe` compares identity: a slice that returned a new object for an unknown action would fail
  // here, even with equal contents.
  expect(store.getState()).toBe(before);
});

test.each([setHomeOwnerTab, setFooterTab])('a tab is set for both portals', async (action) => {
  const store = await open();
  store.dispatch(action('task'));
  expect(store.getState().PMAppReducer.footerTab).toBe('task');
  expect(store.getState().homeOwnerOnboarding.footerTab).toBe('task');
});

test('callers go on editing a list that they stored', async () => {
  const store = await open();
  const tasks = [{ _id: 'b' }, { _id: 'a' }];
  store.dispatch(initializeTasksArr(tasks));
  store.dispatch(setFooterTab('home'));
  // Sorting and `Object.assign` write to the caller's own array and records. They would throw if
  // the store had frozen its payloads, as Immer does by default.
  expect(tasks.sort((a, b) => a._id.localeCompare(b._id))).toEqual([{ _id: 'a' }, { _id: 'b' }]);
  expect(Object.assign(tasks[0], { taskName: 'Tiles' }).taskName).toBe('Tiles');
});

test('a member is replaced or removed by its place', async () => {
  const store = await open();
  for (const name of ['Asha', 'Vikram']) store.dispatch(updateMembersList({ name }));
  // The second argument is the index. Meera replaces Vikram at 1, then Asha at 0 is removed, which
  // leaves Meera alone.
  store.dispatch(updateSingleMember({ name: 'Meera' }, 1));
  store.dispatch(updateSingleMember('remove', 0));
  expect(store.getState().homeOwnerOnboarding.membersList).toEqual([{ name: 'Meera' }]);
});

test('a pending timeline date is held as text after the next edit', async () => {
  const store = await open();
  const start = new Date(2024, 2, 5);
  store.dispatch(updateEditTimelineObj({ key: 'MT#timeline#task#SD', value: start }));
  // This second edit is what turns the date into text, since the reducer converts the values it
  // already holds. The expected text is computed from `start` and so fits any time zone.
  store.dispatch(updateEditTimelineObj({ key: 'MT#timeline#task#TN', value: 'Tiles' }));
  expect(store.getState().timelineReducer.editTimelineObj).toEqual({
    'MT#timeline#task#SD': start.toISOString(),
    'MT#timeline#task#TN': 'Tiles',
  });
});

test('the name tree orders ids, keeps first names and tells a missing name from a missing id', async () => {
  const store = await open();
  // Reading the tree once is enough, because the reducer changes this same object in place.
  const { bst } = store.getState().PMAppReducer;
  const save = (userId: string, name?: string) => store.dispatch(saveUserNameInBST({ userId, name }));
  expect(bst.getName(bst.getRootNode(), 'b')).toBeNull();
  save('b', 'Bina');
  save('a', 'Asha');
  save('c');
  save('a', 'Another');
  // The id "c" already has a node, though without a name, so "Late" is dropped just as "Another"
  // was for "a".
  save('c', 'Late');
  expect(bst.getRootNode()).toMatchObject({ userId: 'b', left: { name: 'Asha' }, right: { userId: 'c' } });
  expect(bst.getName(bst.getRootNode(), 'c')).toBeUndefined();
  expect(bst.getName(bst.getRootNode(), 'd')).toBeNull();
});

test('the name tree searches and grows below a chain of 20,000 ids', () => {
  const bst = new BST();
  // Puts each smaller id on top with the rest as its right branch, from user29999 down to
  // user10000. That takes one step per id, whereas `insert` would walk the growing chain each
  // time. All ids have five digits, so their text order is their numeric order.
  for (let id = 30000; id-- > 10000; ) bst.root = { userId: `user${id}`, right: bst.root };
  bst.insert('user30000', 'Asha');
  expect(bst.getName(bst.getRootNode(), 'user30000')).toBe('Asha');
});
