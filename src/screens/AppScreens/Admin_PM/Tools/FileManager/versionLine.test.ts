import type { FileLog } from '@/domain/drawings/types';
import { versionLine } from './versionLine';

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
