import type { FileMarks, FileReview, FileSiteIssue, FileStatus, FileTransmittal, FolderLevel } from '../../src/domain/files/types.ts';

type Entry = {
  projectId: string;
  userId: string;
  description?: string;
  shareWith: string[];
  /** What is archived is out of sight with all that lies in it. */
  isArchived?: boolean;
};

/** In "folders"; three levels deep at most. */
export type Folder = Entry & {
  folderName: string;
  folderlevel: FolderLevel;
  parentFolderId: string | null;
};

/** In "files". */
export type File = Entry &
  FileMarks & {
    parentFolderId: string;
    fileName: string;
    fileLink: string;
    fileType: string;
    fileSize: number;
    status: FileStatus;
    /** Who is asked to approve it; empty when nobody is. */
    approvalRequestTo: string;
    executionRequestTo?: string;
  };

type Added = '_id' | 'createdAt';

/** In "fileReviews". */
export type Review = Omit<FileReview, Added | 'fileIdsDetails' | 'submitterName'>;

/** In "transmittals". */
export type Transmittal = Omit<FileTransmittal, Added | 'fileIdsDetails'>;

/** In "fileIssues". */
export type SiteIssue = Omit<FileSiteIssue, Added>;
