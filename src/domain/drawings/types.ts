/** 0 in discussion, 2 approved, 3 in execution. */
export type DrawingStatus = 0 | 2 | 3;

export type FileFeedbackEntry = {
  _id: string;
  /** A user's id. */
  sendBy: string;
  message: string;
  dateTime: string;
};

export type FileObj = {
  _id: string;
  /** Names the file across its versions: its log is kept by it. */
  uuId: string;
  fileName: string;
  fileLink: string;
  /** In whole megabytes, such as "2 MB"; empty when nobody knew it. */
  fileSize: string;
  /** Its media type, such as "image/png". */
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
  /** The latest last. */
  feedBack: FileFeedbackEntry[];
  /** The room or part of the site that it shows. */
  spaceName?: string;
  createdDateTime: string;
  updateTime: string;
};

/** An entry of a project's list: a folder with its files, or one file that stands alone and has no `folderName`. */
export type FileContainer = {
  _id: string;
  folderName?: string;
  fileDetails: FileObj[];
  updatedAt: string;
};

/** What happened to a file. Which of the details it has depends on its `updationText`. */
export type FileLog = {
  _id: string;
  updationText: string;
  fileName: string;
  updatedAt: string;
  /** The text and who wrote it in one message, joined by "~-+-~". */
  feedback: { message: string }[];
  memberName?: string;
  approvedBy?: string;
  renamed?: string;
  forExecution?: string;
  forApproval?: string;
};

/** Names a file in a request: its entry and its own id. */
export type FilePair = { id: string; fileId: string };

/** Whom a file can be sent to. */
export type FilePerson = { _id: string; fullName: string; /** Sees files, but can't approve them. */ approval?: false };
