import type { FileEntry, TaskRecord } from '@/domain/tasks/types';

/** One answer to a request for information. */
export type RfiReply = { text: string; userId: string; replyDate: string; attachedFiles: FileEntry[]; rfiId: string };

/** The fields that only requests for information have. */
export type RfiFacts = {
  /** The request's number, given by the services. */
  RFINO: string;
  /** 1 to 4: the keys of `natures`. */
  natureOfInfo: number;
  /** The text of the question. */
  details: string;
  rfiAttachments: FileEntry[];
  isCostImpact: boolean;
  isTimeImpact: boolean;
  /** The ids of the watchers. */
  notifyTo: string[];
  reply: RfiReply[];
};

/** A request for information as the services return it. */
export type RfiRecord = TaskRecord &
  Partial<RfiFacts> & {
    subject?: string;
    /** The id of the user who raised the request. */
    userId?: string;
  };

/** A request for information as the app sends it. */
export type NewRfi = Omit<RfiFacts, 'RFINO' | 'reply'> & {
  assignee: string;
  dueDate: string;
  projectId: string;
  subject: string;
  userId: string;
};
