import type { IconName } from '@/components/Icon';
import { type FileState, getStatus } from '@/domain/drawings/status';
import type { FileObj } from '@/domain/drawings/types';

export type FileAct =
  | 'askApproval'
  | 'sendForExecution'
  | 'showVersions'
  | 'rename'
  | 'delete'
  | 'newVersion'
  | 'showDetails'
  | 'showFeedback'
  | 'share';

/** What can be done with a file, in which states; in every one without `states`. */
export type FileMenuRow = { label: string; icon: IconName; act: FileAct; states?: readonly FileState[] };

export const rowsFor = (menu: readonly FileMenuRow[], file: FileObj) =>
  menu.filter(({ states }) => !states || states.includes(getStatus(file)));
