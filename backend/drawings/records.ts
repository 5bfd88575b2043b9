import type { FileLog, FileObj } from '../../src/domain/drawings/types.ts';

/** What people say about a file is kept among the comments of its project. */
export type DrawingFile = Omit<FileObj, 'feedBack'>;

/** In "drawings": a folder with its files, or one file that stands alone. */
export type Drawing = {
  projectId: string;
  userId: string;
  folderName?: string;
  fileDetails: DrawingFile[];
};

/** In "fileLogs". */
export type FileLogRecord = Omit<FileLog, '_id' | 'updatedAt'> & { uuId: string; userId: string; versionName?: string | number };
