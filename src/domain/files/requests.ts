import { getRandomBytes } from 'expo-crypto';
import { v1 } from 'uuid';
import type { StoredFile } from '@/platform/pickedFile';
import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';
import type { FileReview, FileSiteIssue, FileTransmittal, FolderLevel } from './types';

/** A project's root folders. */
export const getAllRootFolders = (projectId: string) => get('/api/file/get-default-folders', { ...userIdParam(), projectId });

/** What lies in a folder. */
export const getAllFileFolders = (folderId: string, projectId: string) =>
  get('/api/file/get-folder-files', { folderId, ...userIdParam(), projectId });

export const getAllRootArchive = (projectId: string) => get('/api/file/get-archive-folder-files', { ...userIdParam(), projectId });
export const getAllRootReviews = (projectId: string) => get('/api/file/get-reviews', { ...userIdParam(), flag: 1, projectId });

/** 1 are those that the user sent, 2 those that they got. */
export const getAllRootTransmittor = (projectId: string, flag: 1 | 2) =>
  get('/api/file/get-file-transmittor', { ...userIdParam(), flag, projectId });

/** 0 are the open ones, 1 the closed. */
export const getAllSiteIssues = (projectId: string, status: 0 | 1) =>
  get('/api/file/get-issueByStatus', { ...userIdParam(), status, projectId });

/** Without `random` it would look for a global that phones lack. */
const timeId = () => v1({ random: getRandomBytes(16) });

export type FolderDraft = { folderName: string; description: string };

/** The project's own set of root folders. */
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

/** The services name the folders. */
export const createUsualFolders = (projectId: string) => post('/api/file/create-default-folders', {}, { ...userIdParam(), projectId });

/** Where a new folder comes: at the top of the project without a `parent`. */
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

/** A stored file as a folder takes it in. */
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

/** The same draft sent again counts once. */
export const saveFile = (draft: FileDraft) => post('/api/file/save-file', draft, {}, draft.uuId);

/** What the services add. */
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
