import type { IconName } from '@/components/Icon';
import { type FileState, getStatus } from '@/domain/drawings/status';
import type { FileObj } from '@/domain/drawings/types';
import { isClient, useRight } from '@/services/signedInUser';

export type FileAct =
  | 'askApproval'
  | 'sendForExecution'
  | 'showVersions'
  | 'rename'
  | 'delete'
  | 'newVersion'
  | 'showDetails'
  | 'showFeedback'
  | 'share'
  // A client's, at once: the first goes to whoever sees to it, the second only changes the client's own list.
  | 'sendToAdmin'
  | 'takeOff';

/** What can be done with a file, in which states; in every one without `states`. */
export type FileMenuRow = { label: string; icon: IconName; act: FileAct; states?: readonly FileState[] };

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
const withoutExecution = fileMenu.filter(({ act }) => act !== 'sendForExecution');

const forClients: Partial<Record<FileAct, Partial<FileMenuRow>>> = {
  askApproval: { states: ['', 'pending'] },
  sendForExecution: { act: 'sendToAdmin' },
  delete: { act: 'takeOff' },
};
export const clientFileMenu = fileMenu.map((row) => ({ ...row, ...forClients[row.act] }));

export function useFileMenu() {
  const canBuild = useRight('fileManager', 'canSendForExecution');
  return isClient() ? clientFileMenu : canBuild ? fileMenu : withoutExecution;
}

export const rowsFor = (menu: readonly FileMenuRow[], file: FileObj) =>
  menu.filter(({ states }) => !states || states.includes(getStatus(file)));
