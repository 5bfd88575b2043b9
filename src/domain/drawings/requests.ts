import type { StoredFile } from '@/platform/pickedFile';
import { addressOf, get, post } from '@/services/operations';
import { getReq, postReq, readAnswer } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import { sizeText } from './names';
import type { DrawingStatus, FileContainer, FilePair } from './types';

/** Returns the address of a project's list of files, or of those files that have this status. */
export const filesAddress = (projectId: string, status?: DrawingStatus) =>
  addressOf('/api/file-manager/get-files', { ...userIdParam(), projectId, type: 1, status });

export const getProjectFiles = (projectId: string) => getReq<FileContainer[] | null>(filesAddress(projectId));

const fileDetails = ({ name, type, size, link }: StoredFile) =>
  ({ fileLink: link, fileName: name, fileType: type, fileSize: sizeText(size), type: 1 }) as const;

/** Adds an uploaded file to a project's list. Repeated with the same `uuId`, the request adds it only once. */
export const saveFile = (projectId: string, file: StoredFile, uuId: string) =>
  post('/api/file-manager/save-file-details', { fileDetails: [{ ...fileDetails(file), uuId }], projectId, ...userIdParam() }, {}, uuId);

export const saveFolder = (projectId: string, folderName: string, saveId: string) =>
  post('/api/file-manager/save-file-details', { folderName, fileDetails: [], projectId, ...userIdParam() }, {}, saveId);

export const renameFolder = (id: string, folderName: string) => post('/api/file-manager/rename-folder', { folderName }, { id });

/** Deletes a folder and everything in it. */
export const deleteFolder = (id: string, projectId: string) =>
  post('/api/file-manager/delete-folder', undefined, { id, ...userIdParam(), projectId });

export const askApproval = (file: FilePair, projectId: string, approvalRequestTo: string) =>
  post(
    '/api/file-manager/send-file-approval',
    { approvalRequestTo, approvalRequestName: 'Sample', files: [file] },
    { ...userIdParam(), projectId },
  );

/** Shares a file with the project's client. `clientId` is optional, as the services know the client. */
export const shareWithClient = (file: FilePair, projectId: string, clientId?: string) =>
  post(
    '/api/file-manager/send-file-approval',
    { approvalRequestTo: clientId, files: [file] },
    { isSharedWithClient: '1', ...userIdParam(), projectId },
  );

/** Sends a file for execution to a user, by default to the project's admin. */
export const sendForExecution = (file: FilePair, executionRequestTo?: string) =>
  post('/api/file-manager/send-file-execution', { executionRequestTo, files: [file] });

/**
 * Approves a file. `type` is 1 for staff, 2 for a client. `seen` is the version that the user was shown: the services
 * refuse the approval if there is a newer one.
 */
export const approve = (file: FilePair, seen: string, type: 1 | 2 = 1) =>
  postReq(addressOf('/api/file-manager/file-approved', { type }), { approvedBy: userIdParam().userId, files: [file] }, undefined, { 'X-Seen': seen });

export const renameFile = ({ id, fileId }: FilePair, fileName: string) =>
  post('/api/file-manager/edit-file-details', { fileName }, { fileId, id });

export const deleteFile = (file: FilePair, projectId: string) =>
  post('/api/file-manager/delete-files', [file], { ...userIdParam(), projectId });

/** Deletes the empty entry that remains in the list after `deleteFile` has deleted a file outside folders. */
export const deleteEntry = (file: FilePair, projectId: string) =>
  post('/api/file-manager/delete-folder', [file], { id: file.id, ...userIdParam(), projectId });

export const uploadVersion = ({ id, fileId }: FilePair, file: StoredFile, saveId: string) =>
  post('/api/file-manager/upload-new-version', fileDetails(file), { id, fileId, ...userIdParam() }, saveId);

export const getFileLogs = (uuId: string) => get('/api/file-manager/get-file-logs', { uuId });

/** Loads a file of the list at this address. */
export const getListedFile = async (url: string, { id, fileId }: FilePair) =>
  readAnswer(await getReq<FileContainer[]>(url), (entries) =>
    entries.find(({ _id }) => _id === id)?.fileDetails.find(({ _id }) => _id === fileId),
  );

export const sendFeedback = ({ id, fileId }: FilePair, message: string, saveId?: string) =>
  post(
    '/api/file-manager/send-feedback',
    { sendBy: userIdParam().userId, message, dateTime: new Date().toISOString() },
    { id, fileId, ...userIdParam() },
    saveId,
  );

/** Loads everybody on the project who may see its files. */
export const getFilePeople = (projectId: string) =>
  get('/user/get-feature-approved-users', { featureName: 'fileManager', ...userIdParam(), projectId });
