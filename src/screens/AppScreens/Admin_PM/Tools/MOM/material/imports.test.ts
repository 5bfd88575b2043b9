import { newItem } from '@/domain/minutes/material';
import type { QuotationItem } from '@/domain/quotations/types';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { boqEntries, libraryEntries, sources, withImports } from './imports';

const boq = (...names: string[]) => names.map((boqItem) => ({ uuid: boqItem, texts: { boqItem } }));
const board = { uuid: 'b', texts: { materialType: 'Board', materialCode: 'B1', company: 'Oak' } };
const tile = { uuid: 't', texts: { materialType: 'Tile', materialCode: 'T1', company: 'Clay' } };

test.each([
  ['open items first, then new ones', ['', 'Own', ''], ['e1', 'e2', 'e3'], ['e1', 'Own', 'e2', 'e3']],
  ['new ones where none is open', ['Own'], ['e1', 'e2'], ['Own', 'e1', 'e2']],
  ['no more than were picked', ['', ''], ['e1'], ['e1', '']],
  ['equal texts each by themselves', [], ['e', 'e'], ['e', 'e']],
])('BOQ items fill %s', (_, items, picked, expected) => {
  const before = items.map((boqItem) => ({ ...newItem(), boqItem }));
  expect(withImports(before, boq(...picked), 'boq', '').map(({ boqItem }) => boqItem)).toEqual(expected);
});

test('materials go to the item where the library was opened, then to open ones below, and keep these items’ other texts', () => {
  const floor = { ...newItem(), boqItem: 'Floor' };
  const door = { ...newItem(), boqItem: 'Door', materialType: 'Veneer', company: 'Elm', remarks: 'Dark' };
  const wall = { ...newItem(), boqItem: 'Wall' };
  expect(withImports([floor, door, wall], [board, tile, tile], 'library', door.uuid)).toEqual([
    floor,
    { ...door, ...board.texts },
    { ...wall, ...tile.texts },
    { ...newItem(), ...tile.texts, uuid: expect.any(String) },
  ]);
});

test.each([
  ['boq', 'Fifteen letters', 'Item "Fifteen letters" doesn’t exist in BOQ', 'Add "Fifteen letters"'],
  ['boq', 'Sixteen letters!', 'Item "Sixteen letters..." doesn’t exist in BOQ', 'Add "Sixteen letters..."'],
  ['library', 'Oak', 'Item "Oak" doesn’t exist in item library', 'Add "Oak"'],
  ['library', 'Marble', 'Item "Marble" doesn’t exist in item library', 'Add "Marb..."'],
  ['library', 'Granite', 'Item "Gran..." doesn’t exist in item library', 'Add "Gran..."'],
] as const)('%s without entries, "%s" typed', (source, typed, text, add) => {
  expect(sources[source].missing(typed)).toEqual({ text, add });
});

test('entries come from every item of every work order, and from each record’s first material', () => {
  const order = (...texts: string[]) =>
    ({ categories: [{ catergoryData: texts.map((itemdesc) => ({ item: [{ itemdesc } as QuotationItem] })) }] }) as unknown as WorkOrderRecord;
  const entries = boqEntries([order('<p>Oak &amp; <b>elm</b></p>', 'Tiles'), order('Tiles'), order()]);
  expect(entries?.map(({ texts }) => texts.boqItem)).toEqual(['Oak & elm', 'Tiles', 'Tiles']);
  expect(new Set(entries?.map(({ uuid }) => uuid)).size).toBe(3);

  const material = { ...board.texts, companyBrand: 'Oak', image: '' };
  const entry = { ...board, uuid: expect.any(String), image: '' };
  const records = [{ items: [material, material] }, { items: [] }, { items: [{ ...material, companyBrand: '' }] }];
  expect(libraryEntries(records)).toEqual([entry, entry]);
  expect(libraryEntries('a page' as never)).toBeUndefined();
});
