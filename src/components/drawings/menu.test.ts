import type { FileObj } from '@/domain/drawings/types';
import { clientFileMenu, fileMenu, rowsFor } from './menu';

const always = ['Version History', 'File Details', 'View Feedback', 'Share'];
const versions = ['Version History', 'Upload new Version', 'File Details', 'View Feedback', 'Share'];
const all = ['Ask for Approval', 'Send For Execution', 'Version History', 'Rename', 'Delete', 'File Details', 'View Feedback', 'Share'];

test.each([
  [{ status: 0 }, all, all],
  [{ status: 2 }, ['Send For Execution', ...always], ['Send For Execution', ...always]],
  [{ status: 0, isSelfApproved: true }, always, always],
  [{ status: 0, isSendForApproval: true }, versions, ['Ask for Approval', ...versions]],
  [{ status: 3, isSendForExecution: true }, versions, versions],
])('a file with %j offers staff %j, and clients %j', (marks, toStaff, toClients) => {
  const labels = [fileMenu, clientFileMenu].map((menu) => rowsFor(menu, marks as FileObj).map(({ label }) => label));
  expect(labels).toEqual([toStaff, toClients]);
});
