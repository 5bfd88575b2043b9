export type FolderRecord = { _id: string; folderName: string };

/** 0 pending, 2 approved, 3 in execution, 4 not approved. */
export type FileStatus = 0 | 2 | 3 | 4;

export type FileRecord = {
  _id: string;
  folderName?: undefined;
  fileName: string;
  fileLink: string;
  updatedAt: string;
  status: FileStatus;
};

/** What a folder holds, in one list. */
export type FolderEntry = FolderRecord | FileRecord;

export const isFolder = (entry: FolderEntry): entry is FolderRecord => Boolean(entry.folderName);
