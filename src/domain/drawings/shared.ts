import type { FileContainer } from './types';

/** Of a folder it is the first file that counts. */
export const isShared = ({ fileDetails: [first] }: FileContainer) => Number(first?.isSharedWithClient) === 1;

/** What the client sees of a project's list, in the services' own order. */
export const sharedWithClient = (filesArr: readonly FileContainer[]) => filesArr.filter(isShared).toReversed();

/** A file that stands alone is its entry's only one; without it there is nothing to show. */
export const hasContent = ({ folderName, fileDetails }: FileContainer) => Boolean(folderName) || fileDetails.length > 0;
