import type { FileContainer } from './types';

/** Of a folder it is the first file that counts. */
export const isShared = ({ fileDetails: [first] }: FileContainer) => Number(first?.isSharedWithClient) === 1;

/** What the client sees of a project's list, in the services' own order. */
export const sharedWithClient = (filesArr: readonly FileContainer[]) => filesArr.filter(isShared).toReversed();
