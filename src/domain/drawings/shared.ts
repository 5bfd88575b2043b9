import type { FileContainer } from './types';

/** What the client sees of a project's list, in the services' own order: of a folder it is the first file that counts. */
export const sharedWithClient = (filesArr: readonly FileContainer[]) =>
  filesArr.filter(({ fileDetails: [first] }) => Number(first?.isSharedWithClient) === 1).toReversed();
