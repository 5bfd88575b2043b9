import { getStatus } from './status.ts';
import type { FileObj } from './types.ts';

type StoredFile = Omit<FileObj, 'feedBack'>;

/** Returns the name of a version that a new one replaces. It begins with "old", as lists cut long names at the end. */
export const replacedName = ({ fileName, fileVersion }: StoredFile) => `(old ${fileVersion}) ${fileName}`;

/**
 * Returns whether a newer version has replaced this file. Once somebody renames or shares the old version, or sends it to a
 * colleague, it counts as a current file again. Older records have "(old V1)" at the end of their names.
 */
export const isReplaced = (file: StoredFile) =>
  /\(old V\d+\)/.test(file.fileName) && getStatus(file) === '' && file.isSharedWithClient !== 1;
