import { getRandomBytes, randomUUID } from 'expo-crypto';
import { v1 } from 'uuid';
import type { StoredFile } from '@/platform/pickedFile';
import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';
import type { FileReview, FileSiteIssue, FileTransmittal, FolderLevel } from './types';

export const getAllRootFolders = (projectId: string) => get('/api/file/get-default-folders', { ...userIdParam(), projectId });

export const getAllFileFolders = (folderId: string, projectId: string) =>
  get('/api/file/get-folder-files', { folderId, ...userIdParam(), projectId });

export const getAllRootArchive = (projectId: string) => get('/api/file/get-archive-folder-files', { ...userIdParam(), projectId });
export const getAllRootReviews = (projectId: string) => get('/api/file/get-reviews', { ...userIdParam(), flag: 1, projectId });

/** Loads transmittals: with `flag` 1 those that the user has sent, with 2 those that they have received. */
export const getAllRootTransmittor = (projectId: string, flag: 1 | 2) =>
  get('/api/file/get-file-transmittor', { ...userIdParam(), flag, projectId });

/** Loads site issues: with `status` 0 the open ones, with 1 the closed ones. */
export const getAllSiteIssues = (projectId: string, status: 0 | 1) =>
  get('/api/file/get-issueByStatus', { ...userIdParam(), status, projectId });

/** Returns an id that is based on the time. Without `random`, the package would use the global `crypto`, which phones lack. */
const timeId = () => v1({ random: getRandomBytes(16) });

export type FolderDraft = { folderName: string; description: string };

export const createRootFolders = (projectId: string, drafts: FolderDraft[], saveId: string) =>
  post(
    '/api/file/create-new-folders',
    {
      ...userIdParam(),
      folders: drafts.map((draft) => ({ ...draft, folderDepth: timeId(), isDefault: true, parentFolderId: null, ...userIdParam() })),
    },
    { projectId },
    saveId,
  );

/** Creates the default root folders. The services choose their names. */
export const createUsualFolders = (projectId: string) => post('/api/file/create-default-folders', {}, { ...userIdParam(), projectId }, randomUUID());

/** Where to create a folder. Without a `parent` it becomes a root folder. */
type FolderPlace = { projectId: string; parent?: { _id: string; folderlevel: FolderLevel } };

export const createFolder = ({ projectId, parent }: FolderPlace, draft: FolderDraft, saveId: string) =>
  post(
    '/api/file/create-folder',
    {
      ...userIdParam(),
      ...draft,
      folderlevel: ((parent?.folderlevel ?? 0) + 1) as FolderLevel,
      folderDepth: timeId(),
      parentFolderId: parent?._id ?? null,
    },
    { projectId },
    saveId,
  );

export const renameFolder = (folderId: string, folderName: string) => post('/api/file/edit-folder', { folderName }, { folderId });
export const renameFile = (fileId: string, fileName: string) => post('/api/file/edit-file', { fileName }, { fileId });
export const moveFile = (fileId: string, parentFolderId: string) =>
  post('/api/file/edit-file', { parentFolderId }, { fileId });

export const archiveEntries = (ids: string[]) => post('/api/file/archive-files-folders', { ids });
export const restoreEntries = (ids: string[]) => post('/api/file/restore-folder-files', { ids });
export const deleteEntries = (ids: string[]) => post('/api/file/delete-folder-files', { ids });

/** Returns the record that adds an uploaded file to a folder. */
export const newFile = ({ name, type, size = 0, link }: StoredFile, folderId: string, projectId: string) => ({
  uuId: timeId(),
  parentFolderId: folderId,
  fileName: name,
  fileLink: link,
  fileType: type,
  fileSize: size,
  type: 1,
  ...userIdParam(),
  projectId,
  uuId2: '',
  title: name,
  location: '',
  description: '',
  Version: 'new',
});

export type FileDraft = ReturnType<typeof newFile>;

/** Adds a file to its folder. Repeated with the same draft, the request adds it only once. */
export const saveFile = (draft: FileDraft) => post('/api/file/save-file', draft, {}, draft.uuId);

/** Fields that the services set. */
type Added = '_id' | 'createdAt' | 'userId' | 'submitterId' | 'submitterName' | 'fileIdsDetails';

export const createReview = (review: Omit<FileReview, Added>, saveId: string) =>
  post('/api/file/create-review', review, { submitterId: userIdParam().userId }, saveId);

export const approveFiles = ({ fileIds, approvers }: FileReview) =>
  post('/api/file/approve-file', { fileId: fileIds, approverType: approvers[0].approverType }, userIdParam());

export const getTransmittalCount = (projectId: string) => get('/api/file/get-transmittal-count', { ...userIdParam(), projectId });

export const sendTransmittal = (transmittal: Omit<FileTransmittal, Added>, saveId: string) =>
  post('/api/file/save-file-transmittor', { ...transmittal, transmittal: '' }, userIdParam(), saveId);

export const createFileIssue = (issue: Omit<FileSiteIssue, Added | 'status' | 'images'> & { images: string[] }, saveId: string) =>
  post('/api/file/create-issue', { ...issue, status: 0 }, { ...userIdParam(), projectId: issue.projectId }, saveId);
