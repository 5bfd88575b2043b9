import { get } from '@/services/operations';
import { logFailure, type RequestResult } from '@/services/requests';

async function getList<T>(request: Promise<RequestResult<T[]>>, failure: string): Promise<T[]> {
  const { data, error } = await request;
  if (Array.isArray(data)) return data;
  logFailure(failure, error ?? new Error('The answer is no list'));
  return [];
}

/** The project's root folders; none when they can't be had. */
export const getAllRootFolders2 = (projectId: string, userId: string) =>
  getList(get('/api/file/get-default-folders', { userId, projectId }), 'error from getProjects : ');

/** A folder's sub-folders and files; none when they can't be had. */
export const getAllFileFolders = (folderId: string, projectId: string, userId: string) =>
  getList(get('/api/file/get-folder-files', { folderId, userId, projectId }), 'error from getAllFileFolders : ');
