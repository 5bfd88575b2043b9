import type { FileStatus } from '../../src/domain/files/types.ts';

/** In "folders"; three levels deep at most. */
export type Folder = {
  projectId: string;
  userId: string;
  folderName: string;
  description: string;
  folderlevel: 1 | 2 | 3;
  parentFolderId: string | null;
  shareWith: string[];
};

/** In "files". */
export type File = {
  projectId: string;
  userId: string;
  parentFolderId: string;
  fileName: string;
  fileLink: string;
  fileType: string;
  fileSize: number;
  status: FileStatus;
  isSendForApproval: boolean;
  /** Who is asked to approve it; empty when nobody is. */
  approvalRequestTo: string;
  shareWith: string[];
};
