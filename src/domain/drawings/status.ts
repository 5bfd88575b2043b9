import type { FileObj } from './types';

export type FileState = 'Approved' | 'inExecution' | 'pending' | 'selfApproved' | '';

type Marks = Pick<FileObj, 'status' | 'isSendForApproval' | 'isSendForExecution' | 'isSelfApproved'>;

/** Returns the state of a file. An approval overrides all earlier steps. */
export function getStatus(file: Marks | undefined): FileState {
  if (!file) return '';
  if (file.status === 2) return 'Approved';
  if (file.isSendForExecution === true) return 'inExecution';
  if (file.isSendForApproval === true) return 'pending';
  return file.isSelfApproved === true ? 'selfApproved' : '';
}

/** Returns whether a file waits for this user's approval. */
export const isAwaitingApprovalBy = ({ approvalRequestTo, status }: Pick<FileObj, 'approvalRequestTo' | 'status'>, userId: string) =>
  approvalRequestTo === userId && status === 0;
