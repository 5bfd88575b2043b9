import {
  enableTakeAction,
  getGrandTotal,
  getGst,
  getNetTotal,
  getPoStatus,
  getTotalMargin,
  poNumber,
  poStatusLine,
  poValue,
} from './rules';
import type { PurchaseOrderRecord } from './types';

const names = { asha: 'Asha', ravi: 'Ravi' };
const approvers = (...flags: boolean[]) =>
  flags.map((isApproved, at) => ({ userId: ['asha', 'me', 'ravi'][at], sequence: at + 1, isApproved }));

test.each<[Partial<PurchaseOrderRecord>, string, string]>([
  [{}, 'Approval Pending', 'Approval Pending with  -'],
  [{ isDraft: 'true', poStatus: 0 }, 'Draft', 'Draft'],
  [{ isDecline: true, poStatus: 3 }, 'Cancelled', 'Cancelled'],
  [{ poStatus: 3, assignedTo: 'asha' }, 'Issued', 'Issued by Asha'],
  [{ poStatus: 0, approvers: approvers(false, false) }, 'Approval pending', 'Approval Pending with Asha'],
  [{ poStatus: 0, approvers: approvers(true, false) }, 'Approval pending', 'Approval Pending with You\n(Approved by Asha)'],
  [{ poStatus: 0, companyId: 'ravi' }, 'Approval pending', 'Approval Pending with Ravi'],
  [{ poStatus: 1, approvers: approvers(true, true) }, 'Approved internally', 'Approved Internally by You'],
  [{ poStatus: 2, approvers: approvers(true, false) }, 'Not approved', ' Not Approved by You\n(Approved by Asha)'],
  [{ poStatus: 2, approvedBy: 'gone' }, 'Not approved', 'Not Approved by  -'],
])('how %j stands', (order, status, line) => {
  expect(getPoStatus(order)).toBe(status);
  expect(poStatusLine(order, 'me', names)).toBe(line);
});

const pending = { poStatus: 0, isDraft: false as const };
test.each<[Partial<PurchaseOrderRecord>, boolean]>([
  [{ ...pending, assignedTo: 'me', approvers: approvers(false) }, true],
  [{ ...pending, approvers: approvers(false, false) }, false],
  [{ ...pending, approvers: approvers(true, false) }, true],
  [{ ...pending, approvers: [{ userId: 'me', sequence: 1, isApproved: false }] }, true],
  [{ ...pending, approvers: [{ userId: 'me', sequence: 1, isApproved: true }] }, false],
  [{ ...pending, approvers: [...approvers(true), { userId: 'me', sequence: 3, isApproved: false }] }, false],
  [{ ...pending, poStatus: 1, assignedTo: 'me' }, false],
  [{ poStatus: 0, assignedTo: 'me' }, false],
  [{ poStatus: 0, isDraft: 'true', assignedTo: 'me' }, false],
])('whether it is my turn %#', (order, turn) => expect(enableTakeAction(order, 'me')).toBe(turn));

test.each([
  [{ poStatus: 3 }, '-'],
  [{ poStatus: 3, newPOId: 'N-7', po_number: 'P-7' }, 'N-7'],
  [{ poStatus: 2, newPOId: 'N-7', po_number: 'P-7' }, 'P-7'],
])('the number of %j', (order, text) => expect(poNumber(order)).toBe(text));

test.each([
  [{ grandTotal: 0, po_amount: 1500.5 }, undefined, undefined, '₹ 1,500.5'],
  [{ grandTotal: '1234567' }, {}, 'AED', 'AED 1,234,567'],
  [{ grandTotal: 5 }, { access: { view: true, edit: false, price: false } }, '₹', '-'],
  [{ grandTotal: 5 }, { access: { view: true, edit: false, price: true } }, '₹', '₹ 5'],
  [{ grandTotal: 5, isDraft: true }, undefined, '₹', '-'],
])('the worth of %j', (order, access, symbol, text) => expect(poValue(order, access, symbol)).toBe(text));

test('totals are exact', () => {
  const item = [{ vendor_rate: '1.1', quantity: 3, GST: 18 }, { vendor_rate: '', quantity: 2 }];
  const more = [{ vendor_rate: 0.1, quantity: 2, GST: 0 }];
  expect(getNetTotal(item, more).toFixed()).toBe('3.5');
  expect(getGst(item, more).toFixed()).toBe('0.594');
  expect(getGrandTotal(item, more, '10').toFixed()).toBe('14.094');
  expect(getTotalMargin([{ margin: 10 }, { margin: '10' }, { margin: 2.5 }, { margin: 0 }, {}]).toFixed()).toBe('20');
});
