import type { FileEntry, TaskRecord } from '@/domain/tasks/types';
import { get, post } from './operations';
import { logFailure } from './requests';
import { signedInUserId } from './signedInUser';

/**
 * Writes an entry to a task's activity log. Returns undefined if the task can't be loaded. `logText` is a sentence. It can
 * be followed by a kind ("note", "files", "receiver") and its content, both after a "~".
 */
export async function createLog(taskId: string, logText: string, isNewAdded = false, fileLink?: FileEntry[]) {
  const userId = signedInUserId();
  const found = await get('/api/timelines2/get-specific-task', { id: taskId, userId });
  if (found.error) logFailure('Error while reading a task for its log : ', found.error);
  if (!found.data) return undefined;
  const { createdAt: _createdAt, updatedAt: _updatedAt, __v, _id, ...task } = found.data as TaskRecord & { __v?: number };
  const result = await post('/api/timelines2/save-task-logs', {
    ...task,
    taskId: _id,
    logCreatedBy: userId,
    logText,
    isNewAdded,
    ...(fileLink && { fileLink }),
  });
  if (result.error) logFailure('Error while saving a task log : ', result.error);
  return result;
}

export type FileLogEntry = {
  file: { uuId: string; fileVersion?: string; fileName: string };
  text: string;
  feedback?: { message: string }[];
  memberName?: string;
  approvedBy?: string;
  forExecution?: string;
  renamed?: string;
  forApproval?: string;
};

/** Writes an entry to a file's activity log. */
export async function saveFileLogs(entry: FileLogEntry): Promise<void> {
  const { file, text, feedback, memberName, approvedBy, forExecution, renamed, forApproval } = entry;
  const result = await post('/api/file-manager/save-file-logs', {
    uuId: file.uuId,
    versionName: file.fileVersion,
    updationText: text,
    fileName: file.fileName,
    feedback,
    memberName,
    approvedBy,
    forExecution,
    renamed,
    forApproval,
  });
  if (result.error) logFailure('Error while saving a file log : ', result.error);
}

/** Returns the content of a "files" entry. Since "~" separates the links, a "~" within a link is encoded. */
export const encodeFileLinkArr = (files: { link: string }[]) =>
  files.map(({ link }) => link.replaceAll('~', '%7E')).join('~');
