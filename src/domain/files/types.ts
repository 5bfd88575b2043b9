import type { ApproverType } from './reviews.ts';
import type { IssuePriority } from './siteIssues.ts';
import type { Reason } from './transmittals.ts';

/** What folders and files of a project have in common. */
type Entry = {
  _id: string;
  projectId: { _id: string; name: string };
  /** Who added it. */
  userId: string;
  description?: string;
  createdAt: string;
  updatedAt: string;
  shareWith: string[];
  approvalRequestTo?: string;
  executionRequestTo?: string;
};

/** What was done with a project's files, each in a tab beside the folders. */
export type FileTab = 'Approval Status' | 'Transmittals' | 'Site Issues' | 'Archive';

/** Root folders are of level 1. Level 3 holds files alone. */
export type FolderLevel = 1 | 2 | 3;

export type FolderRecord = Entry & { folderName: string; folderlevel: FolderLevel; parentFolderId: string | null };

/** 0 pending, 2 approved, 3 in execution, 4 not approved. */
export type FileStatus = 0 | 2 | 3 | 4;

/** What has happened to a file; any of it can be true beside the others. */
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
    /** Its media type, such as "image/png". */
    fileType: string;
    /** In bytes. */
    fileSize: number;
    status: FileStatus;
  };

/** What a folder holds, in one list. */
export type FolderEntry = FolderRecord | FileRecord;

export const isFolder = (entry: FolderEntry): entry is FolderRecord => Boolean(entry.folderName);

/** A chosen file in the list of a form. */
export type SelectedFileEntry = {
  id: string;
  fileName: string;
  /** From a picker of one file. */
  link?: string;
  /** From a picker of several. */
  updatedAt?: string;
  status?: FileStatus;
};

/** Asks people to approve files. */
export type FileReview = {
  _id: string;
  reviewName: string;
  fileIds: string[];
  fileIdsDetails: FileRecord[];
  description: string;
  dueDate: string;
  /** Their order is that of `sequence`, from 1 on. */
  approvers: { userId: string; sequence: number; approverType: ApproverType; isApproved?: boolean }[];
  watchers: string[];
  projectId: string;
  submitterId: string;
  submitterName: string;
  createdAt: string;
};

/** Says which files were issued to whom, and why. */
export type FileTransmittal = {
  _id: string;
  name: string;
  projectId: string;
  summary: string;
  /** Ids of files. */
  attachments: string[];
  /** Those that nobody has archived since. */
  fileIdsDetails: FileRecord[];
  /** The reason, alone in its list. */
  issue: [Reason];
  transmitTo: string[];
  notify: string[];
  /** Such as "TR: 004". */
  transmittalNumber: string;
  /** Who sent it. */
  userId: string;
  createdAt: string;
};

/** What is wrong on site, beside the file that says how it should be. */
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
  /** The link of that file. */
  refrenceFile: string;
  /** One user's id, alone in its list. */
  assignedTo: [string];
  notifyTo: string[];
  projectId: string;
  /** Who raised it. */
  userId: string;
  createdAt: string;
};
