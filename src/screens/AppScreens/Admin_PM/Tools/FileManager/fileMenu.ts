import type { FileMenuRow } from '@/components/files/menu';

/** What the firm's staff can do with a file. */
export const fileMenu: readonly FileMenuRow[] = [
  { label: 'Ask for Approval', icon: 'check-decagram-outline', act: 'askApproval', states: [''] },
  { label: 'Send For Execution', icon: 'hammer-wrench', act: 'sendForExecution', states: ['', 'Approved'] },
  { label: 'Version History', icon: 'history', act: 'showVersions' },
  { label: 'Rename', icon: 'pencil-outline', act: 'rename', states: [''] },
  { label: 'Delete', icon: 'delete-outline', act: 'delete', states: [''] },
  { label: 'Upload new Version', icon: 'file-upload-outline', act: 'newVersion', states: ['inExecution', 'pending'] },
  { label: 'File Details', icon: 'information-outline', act: 'showDetails' },
  { label: 'View Feedback', icon: 'comment-text-outline', act: 'showFeedback' },
  { label: 'Share', icon: 'share-variant-outline', act: 'share' },
];

/** The same for those whose role lets nobody build from a file. */
export const withoutExecution = fileMenu.filter(({ act }) => act !== 'sendForExecution');
