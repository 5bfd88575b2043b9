import { isWithinLimit, type Limit, limitOfItem, limitOfPart, limitOfReceipt, stockOf } from './quantities';
import type { BomPart } from './types';

const part = (copyQuantity: number | string, pendingQuantity: number) => limitOfPart({ copyQuantity, pendingQuantity } as BomPart);
const stock = (receivedQuantity: number, issuedQuantity?: number) => ({
  most: stockOf({ itemUid: 'a', itemsName: 'Tiles', quantity: 0, receivedQuantity, issuedQuantity }),
});

test.each<[what: string, limit: Limit, taken: string[], refused: string[]]>([
  ['a material with 3 of 10 left', part(10, 7), ['', '3', '2.5', '3 kg'], ['5', 'kg']],
  ['one of which more was ordered than planned', part(4, 6), ['-2'], ['', '0', '1']],
  ['an item is counted in whole units', limitOfItem({ quantity: 10.5, pending: 2 }), ['', '8', '2.5', '0.'], ['8.5', '1,5', '8 kg']],
  ['an item that was never ordered', limitOfItem({ quantity: '10' }), ['10'], ['11']],
  ['an item without a quantity', limitOfItem({ quantity: '' }), [], ['', '0', '1']],
  ['stock, as exact as it is', stock(0.3, 0.1), ['', '0.2'], ['0.21', '.']],
  ['stock below zero', stock(1, 3), [], ['', '0']],
  ['a receipt, whatever came before', limitOfReceipt({ itemUid: 'a', quantity: 10, receivedQuantity: 6 }), ['10'], ['11']],
])('%s', (_, limit, taken, refused) => {
  expect(taken.filter((text) => !isWithinLimit(text, limit))).toEqual([]);
  expect(refused.filter((text) => isWithinLimit(text, limit))).toEqual([]);
});
