import type { ApproverType } from './reviews.ts';
import type { IssuePriority } from './siteIssues.ts';
import type { Reason } from './transmittals.ts';

/** The fields that a project's folders and files share. */
type Entry = {
  _id: string;
  projectId: { _id: string; name: string };
  /** The id of the user who added the folder or file. */
  userId: string;
  description?: string;
  createdAt: string;
  updatedAt: string;
  shareWith: string[];
  approvalRequestTo?: string;
  executionRequestTo?: string;
};

/** The tabs beside the folders. Each lists something that was done with a project's files. */
export type FileTab = 'Approval Status' | 'Transmittals' | 'Site Issues' | 'Archive';

/** Root folders have level 1. Folders of level 3 can hold files, but no folders. */
export type FolderLevel = 1 | 2 | 3;

export type FolderRecord = Entry & { folderName: string; folderlevel: FolderLevel; parentFolderId: string | null };

/** 0 pending, 2 approved, 3 in execution, 4 not approved. */
export type FileStatus = 0 | 2 | 3 | 4;

/** What has happened to a file. Several of these can be true at once. */
export type FileMarks = {
  isApproved?: boolean;
  isSelfApproved?: boolean;
  isSendForApproval?: boolean;
  isSendForExecution?: boolean;
};

export type FileRecord = Entry &
  FileMarks & {
    folderName?: undefined;
    parentFolderId: string;
    fileName: string;
    fileLink: string;
    /** The media type, such as "image/png". */
    fileType: string;
    /** In bytes. */
    fileSize: number;
    status: FileStatus;
  };

export type FolderEntry = FolderRecord | FileRecord;

export const isFolder = (entry: FolderEntry): entry is FolderRecord => Boolean(entry.folderName);

/** A file that the user has chosen in a form. */
export type SelectedFileEntry = {
  id: string;
  fileName: string;
  /** Set by the picker that returns one file. */
  link?: string;
  /** Set by the picker that returns several files, like `status`. */
  updatedAt?: string;
  status?: FileStatus;
};

/** A request to approve files. */
export type FileReview = {
  _id: string;
  reviewName: string;
  fileIds: string[];
  fileIdsDetails: FileRecord[];
  description: string;
  dueDate: string;
  /** The approvers in the order of `sequence`, which begins at 1. */
  approvers: { userId: string; sequence: number; approverType: ApproverType; isApproved?: boolean }[];
  watchers: string[];
  projectId: string;
  submitterId: string;
  submitterName: string;
  createdAt: string;
};

/** Records which files were issued to whom, and why. */
export type FileTransmittal = {
  _id: string;
  name: string;
  projectId: string;
  summary: string;
  /** The ids of the issued files. */
  attachments: string[];
  /** The issued files, without those that were archived since. */
  fileIdsDetails: FileRecord[];
  /** A list that holds only the reason. */
  issue: [Reason];
  transmitTo: string[];
  notify: string[];
  /** Such as "TR: 004". */
  transmittalNumber: string;
  /** The id of the sender. */
  userId: string;
  createdAt: string;
};

/** An issue that a user has raised because the site differs from a file, such as a drawing. */
export type FileSiteIssue = {
  _id: string;
  issueName: string;
  issueType: IssuePriority;
  description: string;
  /** 0 open, 1 closed. */
  status: 0 | 1;
  location: string;
  dueDate: string;
  images?: string[];
  /** The link of the file from which the site differs. */
  refrenceFile: string;
  /** A list that holds the id of one user. */
  assignedTo: [string];
  notifyTo: string[];
  projectId: string;
  /** The id of the user who raised the issue. */
  userId: string;
  createdAt: string;
};
