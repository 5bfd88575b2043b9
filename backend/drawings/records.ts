import type { FileLog, FileObj } from '../../src/domain/drawings/types.ts';

/** A stored file. The feedback on it is stored in "comments". */
export type DrawingFile = Omit<FileObj, 'feedBack'> & {
  /** The id of the colleague who asked for the approval. Missing in older records, and if a client asked. */
  approvalRequestBy?: string;
};

/** A record of "drawings": a folder with its files, or a single file outside any folder. */
export type Drawing = {
  projectId: string;
  userId: string;
  folderName?: string;
  fileDetails: DrawingFile[];
};

/** A record of "fileLogs". */
export type FileLogRecord = Omit<FileLog, '_id' | 'updatedAt'> & { uuId: string; userId: string; versionName?: string | number };
