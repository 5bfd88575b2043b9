import { getStatus, isAwaitingApprovalBy } from '../../src/domain/drawings/status.ts';
import type { FileContainer } from '../../src/domain/drawings/types.ts';
import { isReplaced, replacedName } from '../../src/domain/drawings/versions.ts';
import { type Caller, pickFields, reachProject, recordsOf, undeletedProjects } from '../access.ts';
import { commentsWhere } from '../comments/comments.ts';
import { newId, type Stored } from '../database.ts';
import type { File } from '../files/records.ts';
import { unarchivedFiles } from '../files/tree.ts';
import { actorFor } from '../people/actors.ts';
import { fullNameOf } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { refuse, requireRecord } from '../service.ts';
import type { Drawing, DrawingFile, FileLogRecord } from './records.ts';

type StoredDrawing = Drawing & Stored;

/** Returns whether the caller sees the file: staff see all files, clients those that are shared with them. */
export const isShownTo = ({ user }: Caller, { isSharedWithClient }: DrawingFile) => !user.isClient || isSharedWithClient === 1;

export const commentsOnFile = (caller: Caller) =>
  Map.groupBy(commentsWhere(caller, ({ fileId }) => fileId !== undefined), ({ fileId }) => fileId);

/**
 * Returns a function that tells whether the caller may read a piece of feedback on this file, or an entry of its history.
 * Staff are among themselves until they share a file, so clients read only what is newer, and what comes from themselves.
 */
export function feedbackTest(caller: Caller, file: DrawingFile) {
  if (!caller.user.isClient) return () => true;
  const logs = caller.database.where<FileLogRecord>('fileLogs', 'uuId', file.uuId);
  const shared = logs.findLast(({ updationText }) => updationText === 'file shared');
  return (author: string, saidAt: string) => author === caller.user._id || (shared !== undefined && saidAt >= shared.createdAt);
}

/** If a file's approver has left the firm or lost the right, replaces them by the user who can approve it now. */
const withApprover = (caller: Caller, file: DrawingFile): DrawingFile =>
  getStatus(file) === 'pending' && file.approvalRequestTo
    ? { ...file, approvalRequestTo: actorFor(caller, file.approvalRequestTo, 'fileManager.approval') }
    : file;

/** Returns all files that wait for an approval, each with the user who can approve it now. */
export const pendingFiles = (caller: Caller) =>
  recordsOf<Drawing>(caller, 'drawings', undeletedProjects(caller)).flatMap(({ projectId, fileDetails }) =>
    fileDetails.filter((file) => getStatus(file) === 'pending').map((file) => ({ ...withApprover(caller, file), projectId })),
  );

/** Returns an entry as the app reads it, with those of its files that the caller may see and that pass the test. */
export function entryAnswer(
  caller: Caller,
  { _id, folderName, fileDetails, userId, updatedAt }: StoredDrawing,
  comments = commentsOnFile(caller),
  test: (file: DrawingFile) => boolean = () => true,
): FileContainer {
  const feedBack = (file: DrawingFile) => {
    const isReadable = feedbackTest(caller, file);
    const said = (comments.get(file._id) ?? []).filter(({ createdBy, createdAt }) => isReadable(createdBy, createdAt));
    return said.map((comment) => ({ _id: comment._id, sendBy: comment.createdBy, message: comment.text, dateTime: comment.createdAt }));
  };
  const shown = fileDetails.filter((file) => isShownTo(caller, file) && test(file));
  return { _id, folderName, updatedAt, ...(!caller.user.isClient && { userId }), fileDetails: shown.map((file) => ({ ...withApprover(caller, file), feedBack: feedBack(file) })) };
}

export function reachEntry(caller: Caller, id: string): { entry: StoredDrawing; project: Project & Stored } {
  const entry = requireRecord<Drawing>(caller, 'drawings', id);
  return { entry, project: reachProject(caller, entry.projectId) };
}

export type FoundFile = ReturnType<typeof reachFile>;

export function reachFile(caller: Caller, { id, fileId }: { id: string; fileId: string }) {
  const { entry, project } = reachEntry(caller, id);
  const file = entry.fileDetails.find(({ _id }) => _id === fileId);
  return file && isShownTo(caller, file) ? { entry, project, file: withApprover(caller, file) } : refuse(404, 'No such file');
}

/** Finds a file by its `uuId`, which stays the same in all versions. */
export function reachByUuId(caller: Caller, uuId: string): FoundFile {
  for (const { _id, fileDetails } of caller.database.list<Drawing>('drawings', caller.firm)) {
    const file = fileDetails.find((one) => one.uuId === uuId);
    if (file) return reachFile(caller, { id: _id, fileId: file._id });
  }
  return refuse(404, 'No such file');
}

export function changeFile({ database }: Caller, { entry, file }: FoundFile, changes: Partial<DrawingFile>) {
  const changed = { ...file, ...changes, updateTime: new Date().toISOString() };
  // Read the folder again: this request may have changed another file in it.
  const { fileDetails } = database.get<Drawing>('drawings', entry._id) ?? entry;
  database.change<Drawing>('drawings', entry._id, {
    fileDetails: fileDetails.map((one) => (one._id === file._id ? changed : one)),
  });
}

/**
 * Keeps the version of a file that a new one replaces, as a file of its own that only staff see: somebody may have approved
 * it, or built from it.
 */
export function keepReplaced({ database, firm }: Caller, { entry, file }: FoundFile) {
  const kept: DrawingFile = {
    ...pickFields(file, ['fileLink', 'fileSize', 'fileType', 'type', 'fileVersion', 'spaceName', 'createdDateTime', 'updateTime']),
    _id: newId(),
    uuId: newId(),
    fileName: replacedName(file),
    status: 0,
    shareWith: [],
  };
  const { _id, projectId, userId, folderName, fileDetails } = entry;
  if (folderName) database.change<Drawing>('drawings', _id, { fileDetails: [...fileDetails, kept] });
  else database.add<Drawing>('drawings', firm, { projectId, userId, fileDetails: [kept] });
}

/**
 * Removes a file from the client's list; the firm keeps it. If the client was still asked to approve it, that request ends,
 * so that the firm can ask again.
 */
export function unshare(caller: Caller, found: FoundFile) {
  const { clientId } = found.project;
  const withdrawn = isAwaitingApprovalBy(found.file, clientId) && { isSendForApproval: false, approvalRequestTo: undefined };
  const shareWith = found.file.shareWith.filter((id) => id !== clientId);
  changeFile(caller, found, { isSharedWithClient: 0, shareWith, ...withdrawn });
}

/** Deletes the comments on a file. Called before the file itself is deleted. */
export function deleteCommentsOnFile(caller: Caller, { _id }: DrawingFile) {
  for (const comment of commentsOnFile(caller).get(_id) ?? []) caller.database.remove('comments', comment._id);
}

export function removeFile(caller: Caller, { entry, file }: FoundFile) {
  deleteCommentsOnFile(caller, file);
  const fileDetails = entry.fileDetails.filter(({ _id }) => _id !== file._id);
  caller.database.change<Drawing>('drawings', entry._id, { fileDetails });
}

/** Adds a line to a file's log. For changes that the app doesn't log itself. */
export const logChange = (
  { database, firm, user }: Caller,
  { uuId, fileVersion, fileName }: DrawingFile,
  updationText: string,
  details: Partial<FileLogRecord> = {},
) =>
  database.add<FileLogRecord>('fileLogs', firm, {
    uuId,
    versionName: fileVersion,
    fileName,
    updationText,
    userId: user._id,
    feedback: [],
    ...details,
  });

/** Returns a log entry with its author's name of today. It was stored with that of the moment, which could be a colleague's. */
export function withAuthor({ database }: Caller, log: FileLogRecord & Stored): FileLogRecord & Stored {
  const author = fullNameOf(database, log.userId);
  return {
    ...log,
    ...(log.approvedBy && { approvedBy: author }),
    feedback: log.feedback.map(({ message }) => ({ message: `${message.split('~-+-~')[0]}~-+-~${author}` })),
  };
}

/** The fields that the records of "files" and the files in "drawings" have in common, for counts and lists of both. */
export type AnyFile = Stored &
  Pick<File, 'projectId' | 'fileName' | 'status'> & { isSendForApproval?: boolean; approvalRequestTo?: string };

/** Returns all files of these projects, from "files" and "drawings". Leaves out archived and replaced ones. */
export const allFiles = (caller: Caller, projects: Stored[]): AnyFile[] => [
  ...unarchivedFiles(caller, projects),
  ...recordsOf<Drawing>(caller, 'drawings', projects).flatMap(({ firm, projectId, fileDetails }) =>
    fileDetails
      .filter((file) => !isReplaced(file))
      .map((file) => ({ ...file, firm, projectId, createdAt: file.createdDateTime, updatedAt: file.updateTime })),
  ),
];
