import { rowsFor } from '@/components/files/menu';
import type { FileLog, FileObj } from '@/domain/drawings/types';
import { fileMenu } from './fileMenu';
import { versionLine } from './versionLine';

const always = ['Version History', 'File Details', 'View Feedback', 'Share'];

test.each([
  [{ status: 0 }, ['Ask for Approval', 'Send For Execution', 'Version History', 'Rename', 'Delete', 'File Details', 'View Feedback', 'Share']],
  [{ status: 2 }, ['Send For Execution', ...always]],
  [{ status: 0, isSelfApproved: true }, always],
  [{ status: 0, isSendForApproval: true }, ['Version History', 'Upload new Version', 'File Details', 'View Feedback', 'Share']],
  [{ status: 3, isSendForExecution: true }, ['Version History', 'Upload new Version', 'File Details', 'View Feedback', 'Share']],
])('a file with %j offers %j', (marks, labels) => {
  expect(rowsFor(fileMenu, marks as FileObj).map(({ label }) => label)).toEqual(labels);
});

test.each([
  [{ updationText: 'New Version Updated ' }, { line: 'is the new version' }],
  [{ updationText: 'New Version Updated' }, undefined],
  [{ updationText: 'has been uploaded.' }, { line: 'has been uploaded.' }],
  [{ updationText: 'toString' }, undefined],
  [{ updationText: 'file shared', memberName: 'Rohan' }, { line: 'File has been Shared with  Rohan' }],
  [
    { updationText: 'Reply on File', feedback: [{ message: 'Too dark~-+-~Rohan' }] },
    { line: ' feedback received from   Rohan', reply: 'Too dark' },
  ],
  [{ updationText: 'Reply on File', feedback: [{ message: 'Too dark' }] }, { line: ' feedback received from   ', reply: 'Too dark' }],
  [{ updationText: 'Reply on File' }, { line: ' feedback received from   ', reply: '' }],
])('%j reads %j', (log, shown) => {
  expect(versionLine({ feedback: [], ...log } as unknown as FileLog)).toEqual(shown);
});
