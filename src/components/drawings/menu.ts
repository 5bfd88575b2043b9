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
  // Only for clients, and without a confirmation: `sendToAdmin` sends the file to the firm for execution, `takeOff` only
  // removes it from the client's own list.
  | 'sendToAdmin'
  | 'takeOff';

/** An action for a file, and the states of the file in which the menu offers it; without `states` in all. */
export type FileMenuRow = { label: string; icon: IconName; act: FileAct; states?: readonly FileState[] };

/** The actions that the firm's staff have for a file. */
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

/** The menu for staff whose role doesn't allow sending files for execution. */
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
