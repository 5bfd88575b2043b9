import { isClient } from '@/services/signedInUser';
import type { FileContainer, FileObj } from './types';

export const isSharedFile = (file: FileObj | undefined) => Number(file?.isSharedWithClient) === 1;

/** Returns whether an entry is shared with the client. For a folder, its first file decides. */
export const isShared = ({ fileDetails: [first] }: FileContainer) => isSharedFile(first);

/**
 * Returns those files of a folder that the signed-in user may see. A firm's own services also send clients the files that
 * aren't shared with them.
 */
export const visibleFiles = (files: FileObj[]) => (isClient() ? files.filter(isSharedFile) : files);

/** Returns the entries that are shared with the client, oldest first as the services sent them. */
export const sharedWithClient = (filesArr: readonly FileContainer[]) => filesArr.filter(isShared).toReversed();

/** Returns whether there is something to show. An entry that isn't a folder is empty once its only file is deleted. */
export const hasContent = ({ folderName, fileDetails }: FileContainer) => Boolean(folderName) || fileDetails.length > 0;
