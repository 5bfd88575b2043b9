import {
  challanName,
  faultInIssue,
  faultInReceipt,
  getItemsStatus,
  isReceipt,
  issuedEntries,
  type ItemToIssue,
  nameParts,
  type Receipt,
  receivedEntries,
} from './inventory';
import type { InventoryEntry } from './types';

const challan = { createdAt: '2026-12-01', itemsName: 'Tiles', challanNumber: 'C-1', challanFile: 'https://files/c1.png' };

test.each<[entry: Partial<InventoryEntry>, receipt: boolean]>([
  [{ ...challan, receivedQuantity: 3 }, true],
  [{ ...challan, assignedTo: 'Ravi' }, false],
  [{ ...challan, challanFile: '' }, false],
  [{ issuedQuantity: 2 }, false],
])('%o came in: %s', (entry, receipt) => expect(isReceipt(entry as InventoryEntry)).toBe(receipt));

test('a ledger is summed exactly, also where quantities are text or missing', () => {
  const issue = { createdAt: '2026-12-01', itemsName: 'Tiles', assignedTo: 'Ravi' };
  const entries = [{ ...challan, receivedQuantity: '0.1' }, { ...challan, receivedQuantity: 0.2 }, { ...issue, issuedQuantity: 2 }, issue];
  expect(getItemsStatus(entries)).toEqual({ netReceived: '0.3', totalUsed: '2' });
});

test('names', () => {
  expect(nameParts('Tiles:Matt, 60 × 60:left')).toEqual({ name: 'Tiles', description: 'Matt, 60 × 60' });
  expect(nameParts(':Matt', 'Tiles')).toEqual({ name: 'Tiles', description: 'Matt' });
  expect(nameParts(undefined)).toEqual({ name: '', description: '' });
  expect(challanName('https://files/pdfs/c1.png', 'C/1')).toBe('C/1.pdf');
  expect(challanName('https://files/c1.PDF', 'C-1')).toBe('C-1.png');
});

const tiles: ItemToIssue = { itemUid: 'u1', itemsName: 'Tiles', receivedQuantity: 10, issuedQuantity: 4, quantity: 6, QuantityToIssue: '3' };
const issue = (...quantities: string[]) => ({ memberId: 'ravi', items: quantities.map((QuantityToIssue) => ({ ...tiles, QuantityToIssue })) });

test.each<[given: Parameters<typeof faultInIssue>[0], told: string | undefined]>([
  [{ memberId: '', items: [] }, 'Please select member'],
  [issue(), 'Please Select Items'],
  [issue('1', '', '0'), 'Please enter issued qty'],
  [issue('-1'), "Issued Qty can't be 0"],
  [issue('0.5'), undefined],
  [issue('6'), undefined],
  [issue('1', '7'), 'Quantity Exceeded!'],
  // The stock lacks what was sent before. After a restart, which changes the save id, the user can only send the same again.
  [{ memberId: 'ravi', items: [{ ...tiles, QuantityToIssue: '8', sent: { quantity: '2', saveId: 'this' } }] }, undefined],
  [{ memberId: 'ravi', items: [{ ...tiles, QuantityToIssue: '8', sent: { quantity: '2', saveId: 'last' } }] }, 'Quantity Exceeded!'],
  [{ memberId: 'ravi', items: [{ ...tiles, QuantityToIssue: '8', sent: { quantity: '8', saveId: 'last' } }] }, undefined],
])('an issue of %o', (given, told) => expect(faultInIssue(given, 'this')).toBe(told));

test('an issue names the stock before it', () => {
  expect(issuedEntries(issue('3'), 'villa')).toEqual([
    { assignedTo: 'ravi', projectId: 'villa', itemUid: 'u1', quantity: 6, issuedQuantity: 3 },
  ]);
});

const row = { itemUid: 'u1', itemsName: 'Tiles:Matt', itemName: 'Tiles', quantity: '10', receivedQuantity: 6, issuedQuantity: '4', customRecevedQuantity: '2.5' };
const head = { vendorId: 'v1', poIds: ['o1', 'o2'], location: 'Godown', challanNumber: ' ', challanFile: 'https://files/c1.png' };
const receipt: Receipt = { ...head, items: [row, { ...row, customRecevedQuantity: '' }, { ...row, itemName: undefined }] };

test.each<[missing: Partial<Receipt>, told: string | undefined]>([
  [{ vendorId: '', items: [], location: '' }, 'Please select vendor'],
  [{ items: [], location: '' }, 'please select po'],
  [{ location: '', challanNumber: '' }, 'Please select location'],
  [{ challanNumber: '', challanFile: '' }, 'Please add challan no.'],
  [{ challanFile: '' }, 'Please upload challan'],
  [{ items: [{ ...row, customRecevedQuantity: '0' }] }, 'Please enter received qty'],
  [{ items: [{ ...row, customRecevedQuantity: '10.5' }] }, 'Quantity Exceeded!'],
  [{}, undefined],
])('a receipt with %o', (missing, told) => expect(faultInReceipt({ ...receipt, ...missing })).toBe(told));

test('a receipt has an entry for each item that came', () => {
  const entry = { ...head, itemUid: 'u1', projectId: 'villa', receivedQuantity: 2.5, quantity: 10, ActualQuantity: '4' };
  expect(receivedEntries(receipt, 'villa')).toEqual([{ ...entry, itemsName: 'Tiles' }, { ...entry, itemsName: '' }]);
});
