import { changesOfDecision } from './decisions';
import { poStatusLine } from './rules';
import type { PoApprover, PurchaseOrderRecord } from './types';

const names = { first: 'Asha', second: 'Vikram', buyer: 'Harpreet' };
const approvers = (...flags: boolean[]): PoApprover[] =>
  flags.map((isApproved, at) => ({ userId: ['first', 'second'][at], sequence: at + 1, isApproved }));

test.each([
  [approvers(false, false), true, 'first', 'Approval Pending with Vikram\n(Approved by Asha)'],
  [approvers(true, false), true, 'second', 'Approved Internally by Vikram'],
  [approvers(true, false), false, 'second', ' Not Approved by Vikram\n(Approved by Asha)'],
  [approvers(false, false), false, 'first', 'Not Approved by Asha'],
  // A single approver decides alone.
  [approvers(false), true, 'first', 'Approved Internally by Asha'],
  // The assignee may decide without being an approver.
  [approvers(false, false), true, 'buyer', 'Approved Internally by Harpreet'],
  [[], true, 'buyer', 'Approved Internally by Harpreet'],
])('%j: %s by %s', (before, isApproved, userId, line) => {
  const order: PurchaseOrderRecord = { _id: 'order', poStatus: 0, isDraft: false, approvers: before, assignedTo: 'buyer' };
  expect(poStatusLine({ ...order, ...changesOfDecision(order, isApproved, userId) }, undefined, names)).toBe(line);
});
