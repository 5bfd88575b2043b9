import type { FileContainer } from './types';

/** Returns whether an entry is shared with the client. For a folder, its first file decides. */
export const isShared = ({ fileDetails: [first] }: FileContainer) => Number(first?.isSharedWithClient) === 1;

/** Returns the entries that are shared with the client, oldest first as the services sent them. */
export const sharedWithClient = (filesArr: readonly FileContainer[]) => filesArr.filter(isShared).toReversed();

/** Returns whether there is something to show. An entry that isn't a folder is empty once its only file is deleted. */
export const hasContent = ({ folderName, fileDetails }: FileContainer) => Boolean(folderName) || fileDetails.length > 0;
