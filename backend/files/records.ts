import type { FileMarks, FileReview, FileSiteIssue, FileStatus, FileTransmittal, FolderLevel } from '../../src/domain/files/types.ts';

type Entry = {
  projectId: string;
  userId: string;
  description?: string;
  shareWith: string[];
  /** An archived folder or file is hidden, with everything in it. */
  isArchived?: boolean;
};

/** A record of "folders". Folders are at most three levels deep. */
export type Folder = Entry & {
  folderName: string;
  folderlevel: FolderLevel;
  parentFolderId: string | null;
};

/** A record of "files". */
export type File = Entry &
  FileMarks & {
    parentFolderId: string;
    fileName: string;
    fileLink: string;
    fileType: string;
    fileSize: number;
    status: FileStatus;
    /** The id of the user who is asked to approve the file; empty if nobody is. */
    approvalRequestTo: string;
    executionRequestTo?: string;
  };

type Added = '_id' | 'createdAt';

/** A record of "fileReviews": a request to approve some files. */
export type Review = Omit<FileReview, Added | 'fileIdsDetails' | 'submitterName'>;

/** A record of "transmittals". */
export type Transmittal = Omit<FileTransmittal, Added | 'fileIdsDetails'>;

/** A record of "fileIssues". */
export type SiteIssue = Omit<FileSiteIssue, Added>;
