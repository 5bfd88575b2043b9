import { changesOfDecision, effectiveVerdict, verdicts } from './decisions';
import { getQuotationStatus, getQuotationStatusMessage, showsApprovals } from './status';
import { calculateDiscount, calculateTotal2, itemsOf, totalsOf, withItemValue } from './totals';
import type { QuotationItem } from './types';

const categories = (...item: Partial<QuotationItem>[]) => [
  { _id: 'c', categoryName: 'Kitchen', catergoryData: [{ name: 'Base', item: item as QuotationItem[] }, { name: 'Wall' }] },
  { _id: 'd', categoryName: 'Bath' },
];
const related = [{ itemUid: 'r', relatedToQuantity: 3, rate: '10' }];

test.each([
  [[{ quantity: 2, price: 100, relatedTo: related }], '230.00'],
  [[{ quantity: 2, price: '', relatedTo: related }], '0.00'],
  [[{ quantity: 0, price: 100 }, { quantity: '1.5', price: '14.35' }], '21.53'],
  [[], '0.00'],
])('the worth of items %#', (items, worth) => expect(calculateTotal2(categories(...items))).toBe(worth));

const percentOf1000 = { type: 'by percentage', amount: '10', total: 1000 };
test.each([
  [{ category: [{ type: 'by value', amount: 100 }, percentOf1000], lumpsum: 5 }, '200'],
  [{ category: [], lumpsum: '75.5' }, '75.5'],
  [{ lumpsum: '' }, '0'],
  [undefined, '0'],
])('a discount %#', (discount, amount) => expect(calculateDiscount({ discount }).toFixed()).toBe(amount));

test('totals take the discount, then the charges, then the tax; without items they are 0', () => {
  const rest = { discount: { lumpsum: 100 }, packagingCharges: { amount: '50' } };
  const worth1000 = categories({ quantity: 10, price: 100 });
  expect(totalsOf({ ...rest, categories: worth1000 })).toEqual({ netTotal: '950.00', gstAmount: '171.00', total: '1121.00' });
  expect(totalsOf({ ...rest, categories: [] })).toEqual({ netTotal: '0.00', gstAmount: '0.00', total: '0.00' });
});

test('a typed value changes its item alone, and the totals', () => {
  const record = { categories: categories({ _uid: 'a', quantity: 2, price: 100, relatedTo: related }, { _uid: 'b', quantity: 1, price: 1 }) };
  const typed = withItemValue(record, 'a', 'rate', '20', 'r');
  expect(itemsOf(typed.categories)).toEqual([
    { _uid: 'a', quantity: 2, price: 100, relatedTo: [{ ...related[0], rate: '20' }] },
    { _uid: 'b', quantity: 1, price: 1 },
  ]);
  expect(typed.netTotal).toBe('261.00');
  expect(itemsOf(record.categories)[0].relatedTo).toEqual(related);
});

const approvers = (...flags: boolean[]) => flags.map((isApproved, at) => ({ userId: ['asha', 'me'][at], isApproved }));

test.each([
  [{ isDraft: 'true', clientId: 'c' }, 'Draft', 'Draft'],
  [{ clientId: 'c', isApproved: 3 }, undefined, 'Approval Pending with You'],
  [{ clientId: 'c', isApproved: 0 }, 'Sent to client', 'Sent to Client'],
  [{ clientId: 'c', isApproved: 0, isApprovedByTM: 1, approverId: 'asha' }, 'Sent to client', 'Approved Internally by Asha \n (Sent to Client)'],
  // Shared with the client after a colleague's approval.
  [{ clientId: 'c', isApproved: 1, isApprovedByTM: 1, approverId: '' }, 'Part Approved', 'Approval Pending with You'],
  [{ clientId: 'c', isApproved: 2, isApprovedByTM: 1, approverId: 'asha' }, 'Approved for Execution', 'Approved for Execution by Client'],
  [{ clientId: 'c', isApproved: 2, isApprovedByTM: 3, approverId: 'asha' }, 'Approved for Execution', 'Approved for Execution by Asha'],
  [{}, 'Published', 'Published by You'],
  [{ isApprovedByTM: '0' as never }, 'Published', 'Published by You'],
  [{ isApprovedByTM: 3, approverId: 'asha' }, 'Approved for Execution', 'Approved for Execution by Asha'],
  [{ isApprovedByTM: 0, approvers: approvers(false, false) }, 'Approval pending', 'Approval Pending with Asha'],
  [{ isApprovedByTM: 0, approvers: approvers(true, false) }, 'Approval pending', 'Approval Pending with You \n (Approved by Asha)'],
  [{ isApprovedByTM: 1, approvers: approvers(true, true) }, 'Approved internally', 'Approved Internally by You'],
  [{ isApprovedByTM: 2, approvers: approvers(true, false) }, 'Not approved', 'Not Approved by You \n (Approved by Asha)'],
  [{ isApprovedByTM: 2, assignToId: 'asha' }, 'Not approved', 'Not Approved by Asha'],
] as const)('how %j stands', async (given, status, message) => {
  const record = { initiatorId: 'me', ...given } as Parameters<typeof getQuotationStatusMessage>[0];
  expect(getQuotationStatus(record)).toBe(status);
  const nameOf = async (id?: string) => (id === 'asha' ? 'Asha' : '-');
  expect(await getQuotationStatusMessage(record, 'me', nameOf)).toBe(message);
});

test('marks on items don’t count as the client’s once a firm’s own services have marked all of them for execution', () => {
  const sent = { clientId: 'c', isApproved: 1 };
  expect([showsApprovals(sent), showsApprovals({ ...sent, isApprovedByTM: 3 })]).toEqual([true, false]);
});

const { approve, decline, execute } = verdicts;
const passedOn = { approvers: approvers(true, false), assignToId: 'me', isApprovedByTM: 0 };
const settled = (approverId: string, isApprovedByTM: number) => ({ approvers: [], approverId, isApprovedByTM, clientId: '' });
test.each([
  ['asha', execute, [false, false], approve, passedOn],
  ['asha', approve, [false, false], approve, passedOn],
  ['asha', execute, [true, false], approve, passedOn],
  ['asha', decline, [false, false], decline, { ...settled('asha', decline), approvers: approvers(false, false) }],
  ['me', execute, [true, false], execute, settled('me', execute)],
  ['asha', execute, [false], execute, settled('asha', execute)],
  ['meera', execute, [false, false], execute, settled('meera', execute)],
] as const)('what comes of it when %s decides %d after %j', (userId, verdict, flags, counted, outcome) => {
  const quotation = { approvers: approvers(...flags) };
  expect(effectiveVerdict(quotation, verdict, userId)).toBe(counted);
  expect(changesOfDecision(quotation, verdict, userId)).toEqual(outcome);
});

test('a draft that names a client doesn’t reach them when its author approves it', () => {
  expect(changesOfDecision({ clientId: 'c', isDraft: true }, approve, 'me')).toEqual(settled('me', approve));
});
