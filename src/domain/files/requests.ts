import { constants } from '@/services/constants';
import { getReq, logFailure } from '@/services/requests';
import { url } from '@/services/url';
import type { FolderEntry, FolderRecord } from './types';

async function getList<T>(address: string, failure: string): Promise<T[]> {
  const { data, error } = await getReq<T[]>(address);
  if (Array.isArray(data)) return data;
  logFailure(failure, error ?? new Error('The answer is no list'));
  return [];
}

/** The project's root folders; none when they can't be had. */
export const getAllRootFolders2 = (projectId: string, userId: string) =>
  getList<FolderRecord>(
    url(constants.PMT_BASE, '/api/file/get-default-folders', { userId, projectId }),
    'error from getProjects : ',
  );

/** A folder's sub-folders and files; none when they can't be had. */
export const getAllFileFolders = (folderId: string, projectId: string, userId: string) =>
  getList<FolderEntry>(
    url(constants.PMT_BASE, '/api/file/get-folder-files', { folderId, userId, projectId }),
    'error from getAllFileFolders : ',
  );
