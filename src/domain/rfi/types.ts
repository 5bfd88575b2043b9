import type { FileEntry, TaskRecord } from '@/domain/tasks/types';

/** One answer to a request for information. */
export type RfiReply = { text: string; userId: string; replyDate: string; attachedFiles: FileEntry[]; rfiId: string };

/** What only a request for information has. */
export type RfiFacts = {
  /** Its number, given by the service. */
  RFINO: string;
  /** 1 to 4. */
  natureOfInfo: number;
  /** The question. */
  details: string;
  rfiAttachments: FileEntry[];
  isCostImpact: boolean;
  isTimeImpact: boolean;
  /** Watchers' ids. */
  notifyTo: string[];
  reply: RfiReply[];
};

/** As the services answer it. */
export type RfiRecord = TaskRecord &
  Partial<RfiFacts> & {
    subject?: string;
    /** Whoever raised it. */
    userId?: string;
  };

/** As it is sent. */
export type NewRfi = Omit<RfiFacts, 'RFINO' | 'reply'> & {
  assignee: string;
  dueDate: string;
  projectId: string;
  subject: string;
  userId: string;
};
