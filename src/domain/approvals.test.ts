import { findIndexWithFalse, responsibleUserOf } from './approvals';

const list = (...flags: (boolean | undefined)[]) => flags.map((isApproved, at) => ({ userId: 'ABC'[at], isApproved }));

test.each([
  [list(false, false), 0],
  [list(true, false), 1],
  [list(false, true), 0],
  [list(true, true), -1],
  [list(true, false, false), 2],
  [list(undefined, false), 1],
  [[], -1],
  [undefined, -1],
])('the approver in turn %#', (approvers, at) => expect(findIndexWithFalse(approvers)).toBe(at));

test.each([
  [list(true, false), ['x'], 'B'],
  [list(true, true), ['x'], undefined],
  [[], ['', undefined, 'x', 'y'], 'x'],
])('who holds a record %#', (approvers, others, holder) => expect(responsibleUserOf(approvers, others)).toBe(holder));
