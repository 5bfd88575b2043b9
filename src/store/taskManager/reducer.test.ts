/*
 * Tests `taskManagerReducer` without a store, by replaying actions on a fresh state and checking
 * the part of the state concerned. Each table row holds a title, the actions and the expected
 * result. The tables cover pending edits and work-order items; the tests after them cover items
 * outside the quotation and the clearing of a request.
 */
import * as actions from './actions';
import { taskManagerReducer } from './reducer';
import type { MaterialItem, TickedItem } from './types';

type Action = Parameters<typeof taskManagerReducer>[1];
/**
 * An unknown action on an undefined state yields the initial state, on which the steps run from
 * left to right. `reduce` also passes an index and the array, which the reducer ignores.
 */
const after = (...steps: Action[]) => steps.reduce(taskManagerReducer, taskManagerReducer(undefined, { type: 'START' }));

const tiles: TickedItem = { _id: 'wo1', itemUid: 'U1', itemdesc: 'Floor tiles', unit: 'sqft', price: 90 };
/**
 * The price 0 is falsy, so the confirmed item gets the text "0", whereas the tiles keep the number
 * 90.
 */
const paint: TickedItem = { _id: 'wo2', itemUid: 'U2', itemdesc: 'Paint', unit: 'gn', price: 0 };
const blankPart = { partName: '', quantity: '', unit: '', costPrice: '0' };
/**
 * What confirming makes of `tiles`: `_id` becomes `itemId`, `itemdesc` becomes `itemName`, the
 * unit is dropped and two blank parts are added.
 */
const confirmedTiles: MaterialItem = {
  itemId: 'wo1',
  itemUid: 'U1',
  itemName: 'Floor tiles',
  itemdesc: '',
  costPrice: 90,
  part: [blankPart, blankPart],
};
const pick = actions.updateCreateTaskObjMRSelectedWO;
/**
 * Copies the confirmed items back into the selection, which confirming has emptied. Without this
 * step a second confirm would lose them.
 */
const openPicker = actions.clearCreateTaskObjMRSelectedWO();
const confirm = actions.updateCreateTaskObjMRFinalSelectedWO();
const editPart = actions.updateCreateTaskObjMRFinalSelectedWOMaterialInfo;
const editOutside = actions.updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo;

test.each<[string, Action[], object]>([
  ['a progress', [actions.updateTask({ key: 'MT#t#P', value: '40%' })], { 'MT#t#P': '40%' }],
  [
    'a progress taken back',
    [actions.updateTask({ key: 'MT#t#P', value: '40%' }), actions.updateTask({ key: 'MT#t#P', value: 'delete' })],
    {},
  ],
  ['a note that says "delete"', [actions.updateTask({ key: 'MT#t#N', value: 'delete' })], { 'MT#t#N': 'delete' }],
  ['cleared edits', [actions.updateTask({ key: 'MT#t#S', value: 2 }), actions.clearUpdateTask()], {}],
])('pending task edits: %s', (_, steps, expected) => {
  expect(after(...steps).updateTaskObj).toEqual(expected);
});

// In the row about typed parts, the reopened selection is [tiles]. Paint is appended, then the
// tiles are removed by their `itemId` and ticked again, which gives [paint, tiles]. Confirming
// finds the tiles among the items confirmed before, so "Corner" survives at the new place.
test.each<[string, Action[], object[]]>([
  ['an item ticked', [pick(tiles), confirm], [confirmedTiles]],
  ['an item without a price', [pick(paint), confirm], [{ ...confirmedTiles, itemId: 'wo2', itemUid: 'U2', itemName: 'Paint', costPrice: '0' }]],
  ['an item ticked twice', [pick(tiles), pick(tiles), confirm], []],
  ['one of two unticked later', [pick(paint), pick(tiles), confirm, openPicker, pick(paint), confirm], [confirmedTiles]],
  [
    'typed parts after confirming again',
    [
      pick(tiles),
      confirm,
      editPart({ parentIndex: 0, childIndex: 1, key: 'partName', value: 'Corner' }),
      openPicker,
      pick(paint),
      pick(tiles),
      pick(tiles),
      confirm,
    ],
    [{ itemName: 'Paint' }, { itemName: 'Floor tiles', costPrice: 90, part: [blankPart, { ...blankPart, partName: 'Corner' }] }],
  ],
  [
    'the middle one of three parts removed',
    [
      pick(tiles),
      confirm,
      actions.updateCreateTaskObjMRFinalSelectedWOAddMaterial(0),
      editPart({ parentIndex: 0, childIndex: 0, key: 'unit', value: 'first' }),
      editPart({ parentIndex: 0, childIndex: 2, key: 'unit', value: 'third' }),
      editPart({ parentIndex: 0, childIndex: 1, key: 'removeMaterial' }),
    ],
    [{ part: [{ ...blankPart, unit: 'first' }, { ...blankPart, unit: 'third' }] }],
  ],
])('work-order items of a material request: %s', (_, steps, expected) => {
  const state = after(...steps);
  // The partial match lets a row name just the fields that matter to it; the length is checked
  // apart.
  expect(state.createTaskObjMRFinalSelectedWO).toMatchObject(expected);
  expect(state.createTaskObjMRFinalSelectedWO).toHaveLength(expected.length);
});

test('an outside item is renamed itself, its parts apart, and another taken out', () => {
  const rug: MaterialItem = { itemId: '', itemName: 'Rug', itemdesc: '', costPrice: 0, part: [blankPart] };
  // Removing the first item moves the rug from index 1 to 0, where the later steps address it. The
  // added part has index 1.
  const state = after(
    actions.updateCreateTaskObjMRAddItemOutsideQuo([{ ...rug, itemName: '' }, rug]),
    editOutside({ parentIndex: 0, key: 'removeItem' }),
    actions.updateCreateTaskObjMRAddItemOutsideQuoAddMaterial(0),
    editOutside({ parentIndex: 0, key: 'itemName', value: 'Carpet' }),
    editOutside({ parentIndex: 0, childIndex: 1, key: 'quantity', value: '2' }),
  );
  expect(state.createTaskObjMRWOOutQuo).toEqual([
    { ...rug, itemName: 'Carpet', part: [blankPart, { ...blankPart, quantity: '2' }] },
  ]);
});

test('a cleared draft carries the day on which it was cleared', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 23, 50) });
  const before = after(pick(tiles), actions.updateCreateTaskObjMR({ key: 'taskName', value: 'Tiles' }));
  expect(before.createTaskObjMR).toMatchObject({ taskName: 'Tiles', dueDate: new Date(2024, 2, 5) });
  // The clock passes midnight between making the draft and clearing it. A blank draft that was
  // built only once would still carry 5 March.
  jest.setSystemTime(new Date(2024, 2, 6, 0, 10));
  const cleared = taskManagerReducer(before, actions.clearCreateTaskObjMR());
  expect(cleared.createTaskObjMR).toMatchObject({ taskName: '', dueDate: new Date(2024, 2, 6) });
  expect(cleared.createTaskObjMRSelectedWO).toEqual([]);
  jest.useRealTimers();
});
