import { decimal } from '@/domain/money/decimal';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { logLine, paymentDone, sentTo } from './texts';

const order = (more: Partial<PurchaseOrderRecord>): PurchaseOrderRecord => ({ _id: '1', isDraft: false, poStatus: 0, ...more });
const viewer = { access: { view: true, edit: false, price: false } };

test.each([
  [order({}), undefined, 1500.5, '₹ 1,500.5'],
  [order({}), undefined, 0, 'Not Received'],
  [order({}), undefined, undefined, '-'],
  [order({}), viewer, 1500, '-'],
  [order({ isDraft: true }), undefined, 0, '-'],
  [order({ isDraft: undefined }), undefined, 0, '-'],
])('what was paid %#', (data, access, paid, text) =>
  expect(paymentDone(data, access, paid === undefined ? undefined : decimal(paid), undefined)).toBe(text),
);

const approvers = (...flags: boolean[]) => flags.map((isApproved, at) => ({ userId: ['asha', 'me'][at], sequence: at + 1, isApproved }));
test.each([
  [order({ approvers: approvers(false, false) }), 'Asha'],
  [order({ approvers: approvers(true, true), poStatus: 1 }), 'You'],
  [order({ approvers: approvers(true), poStatus: 1 }), ' -'],
  [order({ isDecline: true, assignedTo: 'asha' }), '-'],
  [order({ isDraft: 'true', assignedTo: 'asha' }), '-'],
])('with whom it lies %#', (data, text) => expect(sentTo(data, 'me', { asha: 'Asha' })).toBe(text));

test.each([
  [{ logText: 'was Approved', assignedTo: 'asha' }, 'P-7  was Approved Asha'],
  [{ logText: 'was Approved' }, 'P-7  was Approved '],
  [{ logText: 'Feedback was added by~Two boxes', assignedTo: 'asha' }, 'P-7  Feedback was added by Asha'],
  [{ logText: 'moved~to the workshop' }, 'P-7  moved~to the workshop '],
])('%j', (entry, line) => expect(logLine({ ...entry, createdAt: '' }, 'P-7', { asha: 'Asha' })).toBe(line));
