import { blankItem, checkEmptyFielsForMR, draftName, faultsIn, historyOf, itemsToSend, splitByCompleteness } from './draft';
import { bomPartsOf, isExhausted, type Offer, pickedItem, withHistoryCounts } from './picking';
import type { MaterialPart, MaterialRequestDraft, MaterialRequestItem, WorkOrderItem } from './types';

const wall: WorkOrderItem = { _id: 'w1', _uid: 'w1', itemUid: 'u1', itemName: 'Wall', itemdesc: 'Brick', unit: 'sqft', quantity: 40, price: 12 };
const offer = (changes: Partial<Offer> = {}): Offer => ({ item: wall, bomItems: [], myParts: [], ordered: 0, ...changes });
const line = (changes: Partial<MaterialPart> = {}): MaterialPart => ({ partName: 'Sand', unit: 'kg', quantity: '5', costPrice: 0, ...changes });
const outside = (changes: Partial<MaterialRequestItem> = {}) => ({ ...blankItem(), itemName: 'Ladder', itemdesc: 'Tall', unit: 'nos', quantity: '1', ...changes });

const bricks = { _id: 'p1', itemUid: 'u2', partName: 'Bricks', unit: 'nos', quantity: 100 };
const cement = { _id: 'p2', itemUid: 'u3', partName: 'Cement', unit: 'kg', quantity: 20 };
const bom = (ordered: number) => bomPartsOf([bricks, cement], [{ itemUid: 'u2', totalQuantity: String(ordered), poArr: [] }]);

const billWith = (...quantities: string[]) => {
  const item = pickedItem(offer({ bomItems: bom(0) }));
  return { ...item, part: item.part.map((part, at) => ({ ...part, quantity: quantities[at] })) };
};

const COMPLETE = { taskName: 'Bricks', assigneeId: 'ravi', dueDate: new Date() };
const NONE = 'Atleast One Item From Quotation / Outside Quotation Required!';

test.each<[what: string, head: object, items: MaterialRequestItem[], told: string[]]>([
  ['nothing is filled in', { taskName: '', assigneeId: '', dueDate: undefined }, [], ['Task Name Required!']],
  ['no assignee', { assigneeId: '' }, [outside()], ['Assigned To Required!']],
  ['no day', { dueDate: undefined }, [outside()], ['Due Date Required!']],
  ['no item', {}, [], [NONE]],
  ['a nameless material is told of before all else', { taskName: '' }, [outside({ part: [line({ partName: '' })] })], ['Material Name Required!', 'Task Name Required!']],
  ['no unit', {}, [outside({ part: [line({ unit: '' }), line({ quantity: '' })] })], ['Unit Required!']],
  ['a quantity of 0', {}, [outside({ quantity: '0' })], ['Quantity Required!']],
  ['a work order’s item without a quantity beside another', {}, itemsToSend([pickedItem(offer())], [outside()]), ['Quantity Required!']],
  ['such an item alone', {}, itemsToSend([pickedItem(offer())], []), [NONE]],
  ['a bill of materials with nothing asked for', {}, itemsToSend([pickedItem(offer({ bomItems: bom(0) }))], []), ['Quantity Required!']],
  ['one material of it', {}, itemsToSend([billWith('5', '0')], []), []],
  ['something unreadable beside it', {}, itemsToSend([billWith('5', '3 kg')], []), ['Quantity Required!']],
  ['all is there', {}, itemsToSend([{ ...pickedItem(offer()), requestedQuantity: '2' }], [outside({ part: [line()] })]), []],
])('what keeps a request back: %s', (_, head, items, told) => {
  expect(faultsIn({ ...COMPLETE, ...head }, items)).toEqual(told);
});

test('a request carries what is asked for, and its history one entry for each material', () => {
  const built = pickedItem(offer({ bomItems: bom(60), ordered: 3 }));
  const plastered = { ...pickedItem(offer({ item: { ...wall, _id: 'w2', itemUid: 'u9', itemName: '' } })), requestedQuantity: '2.5' };
  const asked = [{ ...built, part: built.part.map((part) => ({ ...part, quantity: '7' })) }, plastered];
  const items = itemsToSend(asked, [outside({ part: [line()] }), outside()]);
  expect(items).toMatchObject([
    { ...wall, itemId: 'w1', isBOM: true, isOnlyItem: false, isFromBOQ: true, info: { pendingQuantity: 3, bomItems: [{ quantity: '0' }, {}] } },
    { itemId: 'w2', isBOM: false, isOnlyItem: true, quantity: '2.5', part: [] },
    { itemId: '', isFromBOQ: false, costPrice: 0 },
    { itemName: 'Ladder', isFromBOQ: false },
  ]);
  expect(items[0].part[0]).toMatchObject({ itemId: 'p1', isBOM: true, copyQuantity: 100, pendingQuantity: 60, quantity: '7' });
  const entry = { orderedBy: 'asha' };
  expect(historyOf(items, 'asha')).toEqual([
    { ...entry, itemUid: 'u2', materialName: 'Bricks', unit: 'nos', total: '7' },
    { ...entry, itemUid: 'u3', materialName: 'Cement', unit: 'kg', total: '7' },
    { ...entry, itemUid: 'u9', materialName: 'Brick', unit: 'sqft', total: '2.5' },
    { ...entry, materialName: 'Sand', unit: 'kg', total: '5' },
    { ...entry, materialName: 'Ladder', unit: 'nos', total: '1' },
  ]);
});

test('of a bill of materials only what is asked for is sent', () =>
  expect(itemsToSend([billWith('', '2')], [])[0].part).toMatchObject([{ partName: 'Cement', quantity: '2' }]));

test.each<[what: string, offer: Offer, exhausted: boolean]>([
  ['all was ordered', offer({ ordered: 40 }), true],
  ['more than all', offer({ ordered: 42.5 }), true],
  ['some is left', offer({ ordered: 39.9 }), false],
  ['no quantity', offer({ item: { ...wall, quantity: '' } }), true],
  ['one of two materials is used up', offer({ bomItems: bom(100), ordered: 40 }), false],
  ['all materials are used up', offer({ bomItems: bom(100).slice(0, 1) }), true],
  ['earlier materials can be asked for again', offer({ myParts: [line()], ordered: 40 }), false],
])('whether an item can’t be picked: %s', (_, given, exhausted) => expect(isExhausted(given)).toBe(exhausted));

test('an item without a count stays in the request', () => {
  const items = [pickedItem(offer()), pickedItem(offer({ item: { ...wall, itemUid: 'u5' } }))];
  expect(withHistoryCounts(items, [{ itemUid: 'u5', historyCount: 3 }]).map(({ pending }) => pending)).toEqual([0, 3]);
});

test('only named and described items are taken over, without their nameless materials', () => {
  const begun = outside({ itemdesc: '' });
  const { complete, begun: left } = splitByCompleteness([begun, blankItem(), outside({ part: [line(), line({ partName: '' })] })]);
  expect(complete.map(({ part }) => part)).toEqual([[line()]]);
  expect(left).toEqual([begun]);
});

test.each<[what: string, head: Partial<MaterialRequestDraft>, own: MaterialRequestItem[], outside: MaterialRequestItem[], empty: boolean]>([
  ['nothing is missing', {}, [outside({ part: [line()] })], [outside({ part: [line()] })], false],
  ['no items at all', {}, [], [], false],
  ['no project', { projectId: '' }, [], [], true],
  ['no assignee', { assignee: { userId: '', name: '' } }, [], [], true],
  ['a material without a quantity', {}, [outside({ part: [line(), line({ quantity: '' })] })], [], true],
  ['a nameless outside item', {}, [], [outside({ itemName: '', part: [line()] })], true],
])('empty fields of a draft: %s', (_, head, own, others, empty) => {
  const draft = { projectId: 'p', taskName: 'Sand', dueDate: new Date(), userId: 'asha', assignee: { userId: 'r', name: 'Ravi' }, items: [] };
  expect(checkEmptyFielsForMR({ ...draft, ...head }, own, others)).toBe(empty);
});

test('a draft is named by its day and number', () =>
  expect(draftName(new Date(2024, 2, 5), 7)).toBe('Material Request_5-3-2024/8'));
