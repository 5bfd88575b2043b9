import { partsOfName, sizeText } from './names';
import { sharedWithClient } from './shared';
import { getStatus, isAwaitingApprovalBy } from './status';
import type { FileContainer, FileObj } from './types';
import { isReplaced } from './versions';

const asked = { isSendForApproval: true };
const sent = { isSendForExecution: true };

test.each([
  [{ status: 2, ...asked, ...sent, isSelfApproved: true }, 'Approved'],
  [{ status: 3, ...asked, ...sent }, 'inExecution'],
  [{ status: 0, ...asked, isSelfApproved: true }, 'pending'],
  [{ status: 0, isSelfApproved: true }, 'selfApproved'],
  [{ status: 0 }, ''],
  // Only `true` counts as set, not 1.
  [{ status: 0, isSendForApproval: 1 as unknown as boolean }, ''],
] as [Partial<FileObj>, string][])('%j is "%s"', (marks, state) => {
  expect(getStatus(marks as FileObj)).toBe(state);
});

test.each([
  ['me', 0, true],
  ['me', 2, false],
  ['me', 3, false],
  ['another', 0, false],
] as const)('asked of %s with status %s, it waits for me: %s', (approvalRequestTo, status, expected) => {
  expect(isAwaitingApprovalBy({ approvalRequestTo, status }, 'me')).toBe(expected);
});

test.each([
  [0, '0 MB'],
  [1, '1 MB'],
  [1_048_576, '1 MB'],
  [1_048_577, '2 MB'],
  [undefined, ''],
])('%s bytes are "%s"', (bytes, text) => expect(sizeText(bytes)).toBe(text));

test.each([
  ['photo.jpg', 'photo', '.jpg'],
  ['Plan v1.2.pdf', 'Plan v1.2', '.pdf'],
  ['README', 'README', ''],
  ['.profile', '.profile', ''],
])('%s is called %s and ends in "%s"', (name, ...parts) => expect(partsOfName(name)).toEqual(parts));

test.each([
  ['(old V1) Plan.pdf', {}, true],
  // The services once put it at the end of the name.
  ['Plan (old V12).pdf', {}, true],
  ['Plan V1.pdf', {}, false],
  ['(old V1) Plan.pdf', { isSharedWithClient: 1 }, false],
  ['(old V1) Plan.pdf', asked, false],
] as [string, Partial<FileObj>, boolean][])('%s with %j is replaced: %s', (fileName, marks, expected) => {
  expect(isReplaced({ fileName, status: 0, ...marks } as FileObj)).toBe(expected);
});

test('the client sees entries whose first file is shared, the oldest first', () => {
  const entry = (_id: string, ...shared: unknown[]) =>
    ({ _id, fileDetails: shared.map((isSharedWithClient) => ({ isSharedWithClient })) }) as FileContainer;
  const entries = [entry('c', 1), entry('later', 0, 1), entry('empty'), entry('b', '1', 0), entry('a', true)];
  expect(sharedWithClient(entries).map(({ _id }) => _id)).toEqual(['a', 'b', 'c']);
});
