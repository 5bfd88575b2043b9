/** 0 in discussion, 2 approved, 3 in execution. */
export type DrawingStatus = 0 | 2 | 3;

export type FileFeedbackEntry = {
  _id: string;
  /** The id of the user who wrote it. */
  sendBy: string;
  message: string;
  dateTime: string;
};

export type FileObj = {
  _id: string;
  /** Stays the same across the file's versions. Its log is stored under this id. */
  uuId: string;
  fileName: string;
  fileLink: string;
  /** In whole megabytes, such as "2 MB"; empty if unknown. */
  fileSize: string;
  /** The media type, such as "image/png". */
  fileType: string;
  type: 1;
  /** Such as "V2". */
  fileVersion: string;
  status: DrawingStatus;
  isSendForApproval?: boolean;
  approvalRequestTo?: string;
  isSendForExecution?: boolean;
  executionRequestTo?: string;
  isSelfApproved?: boolean;
  isSharedWithClient?: 0 | 1;
  /** Ids of users. */
  shareWith: string[];
  /** The comments on the file, oldest first. */
  feedBack: FileFeedbackEntry[];
  /** The room or part of the site that the file shows. */
  spaceName?: string;
  createdDateTime: string;
  updateTime: string;
};

/** An entry in a project's list of files: a folder, or a single file outside folders, which has no `folderName`. */
export type FileContainer = {
  _id: string;
  folderName?: string;
  fileDetails: FileObj[];
  /** The id of the user who added the entry. Missing for clients, and in the answers of a firm's own services. */
  userId?: string;
  updatedAt: string;
};

/** An event in a file's log. `updationText` says what happened, and so which of the details are set. */
export type FileLog = {
  _id: string;
  updationText: string;
  fileName: string;
  updatedAt: string;
  /** Each message holds a comment's text and its author, joined by "~-+-~". */
  feedback: { message: string }[];
  memberName?: string;
  approvedBy?: string;
  renamed?: string;
  forExecution?: string;
  forApproval?: string;
};

/** Identifies a file in a request: the id of its entry in the list, and its own. */
export type FilePair = { id: string; fileId: string };

/** Somebody to whom a file can be sent. */
export type FilePerson = { _id: string; fullName: string; /** False if they may see files, but not approve them. */ approval?: false };
