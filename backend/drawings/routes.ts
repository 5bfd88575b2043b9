import { z } from 'zod';
import { getStatus, isAwaitingApprovalBy } from '../../src/domain/drawings/status.ts';
import type { DrawingStatus, FileContainer, FileLog } from '../../src/domain/drawings/types.ts';
import { isReplaced } from '../../src/domain/drawings/versions.ts';
import { type Caller, projectFor, reachProject, recordsOf } from '../access.ts';
import { commentsWhere } from '../comments/comments.ts';
import type { Comment } from '../comments/records.ts';
import { newId } from '../database.ts';
import { checkMayDelete } from '../files/tree.ts';
import { addNotification } from '../notifications/routes.ts';
import { actorFor, whoCanAct } from '../people/actors.ts';
import { checkApprovers, checkViewers } from '../people/approvers.ts';
import { fullNameOf } from '../people/users.ts';
import { id, ignored, link, list, nonBlankText, shortText, text } from '../schemas.ts';
import { checkSelf, refuse, route, sharedRoute } from '../service.ts';
import {
  changeFile,
  entryAnswer,
  deleteCommentsOnFile,
  feedbackTest,
  type FoundFile,
  isShownTo,
  keepReplaced,
  logChange,
  reachByUuId,
  reachEntry,
  reachFile,
  removeFile,
  commentsOnFile,
  unshare,
  withAuthor,
} from './entries.ts';
import type { Drawing, DrawingFile, FileLogRecord } from './records.ts';

const right = 'fileManager.view';
const LONGEST_NAME = 30;

const upload = { fileName: shortText.min(1), fileLink: link, fileType: shortText, fileSize: shortText, type: z.literal(1) };
const pair = z.object({ id, fileId: id });
const pairs = list(pair, 100);
const detail = shortText.optional();

/** Refuses the request unless the file is in one of these states. A colleague may have changed its state meanwhile. */
function checkState({ file }: FoundFile, ...states: ReturnType<typeof getStatus>[]) {
  if (!states.includes(getStatus(file))) refuse(409, 'The file has moved on meanwhile');
}

/** Adds a line to a file's log if the caller is a client. The app sends the lines for what staff do. */
function logForClient(...entry: Parameters<typeof logChange>) {
  if (entry[0].user.isClient) logChange(...entry);
}

/** Notifies the receivers of what the caller did with the file. `words` gets the file's name and returns the text. */
function notify(call: Caller, { project, file }: FoundFile, receivers: string[], words: (name: string) => string) {
  const [receiverId, ...extraUserIds] = receivers.filter(Boolean);
  const notification = `${call.user.fullName} ${words(`“${file.fileName}”`)}`;
  if (receiverId) addNotification(call, { projectId: project._id, receiverId, extraUserIds, featureName: 'drawings', notification });
}

/** Returns who is notified about a shared file: the firm if the client did something with it, otherwise the client. */
function receiversOnOtherSide(caller: Caller, { entry, project, file }: FoundFile) {
  if (file.isSharedWithClient !== 1) return [];
  return caller.user.isClient ? whoCanAct(caller, [entry.userId, project.projectAdmin], right) : [project.clientId];
}

/** Like `receiversOnOtherSide`, with the colleague who asked the caller to approve the file, or else who added it. */
function receiversOfAnswer(caller: Caller, found: FoundFile) {
  const { entry, file } = found;
  const receivers = receiversOnOtherSide(caller, found);
  if (!isAwaitingApprovalBy(file, caller.user._id)) return receivers;
  return [...receivers, actorFor(caller, file.approvalRequestBy ?? entry.userId, right)];
}

/**
 * Returns the staff who work with a file, without the caller: who added it, asked for its approval, was asked, builds from it, or
 * has commented on it.
 */
function colleaguesWith(caller: Caller, { entry, project, file }: FoundFile) {
  const { approvalRequestBy = '', approvalRequestTo = '', executionRequestTo = '' } = file;
  const commenters = commentsWhere(caller, ({ fileId }) => fileId === file._id).map(({ createdBy }) => createdBy);
  const others = [actorFor(caller, entry.userId, right), approvalRequestBy, approvalRequestTo, executionRequestTo, ...commenters].filter(
    (one) => one && one !== caller.user._id && one !== project.clientId,
  );
  return others.length > 0 ? whoCanAct(caller, others, right) : [];
}

export const drawingRoutes = [
  sharedRoute('GET', '/api/file-manager/get-files', {
    right,
    // Type 1 asks for all files, type 2 for those that are shared with the client.
    query: z.object({ projectId: id, type: z.enum(['1', '2']), status: z.enum(['0', '2', '3']).optional() }),
    run(call): FileContainer[] {
      const { projectId, type, status } = call.query;
      const comments = commentsOnFile(call);
      const asked = (file: DrawingFile) =>
        (status === undefined || (file.status === (Number(status) as DrawingStatus) && !isReplaced(file))) &&
        (type === '1' || file.isSharedWithClient === 1);
      const isAllAsked = status === undefined && type === '1' && !call.user.isClient;
      // The app shows the last entry first. Nobody on a site should open an old version by mistake, so these come below all others.
      const isOld = ({ folderName, fileDetails }: Drawing) => !folderName && fileDetails.some(isReplaced);
      return recordsOf<Drawing>(call, 'drawings', projectFor(call, projectId))
        .toSorted((one, other) => Number(isOld(other)) - Number(isOld(one)))
        .map((entry) => entryAnswer(call, entry, comments, asked))
        .filter(({ folderName, fileDetails }) => fileDetails.length > 0 || (folderName && isAllAsked));
    },
  }),

  route('POST', '/api/file-manager/save-file-details', {
    right,
    once: true,
    body: z.union([
      z.strictObject({ fileDetails: z.tuple([z.object({ ...upload, uuId: id })]), projectId: id, userId: ignored }),
      z.strictObject({
        folderName: z.string().trim().min(1).max(LONGEST_NAME),
        fileDetails: z.tuple([]),
        projectId: id,
        userId: ignored,
      }),
    ]),
    run(call): FileContainer {
      const { projectId, ...body } = call.body;
      reachProject(call, projectId);
      const now = new Date().toISOString();
      const fileDetails = body.fileDetails.map(
        (file): DrawingFile => ({
          ...file,
          _id: newId(),
          fileVersion: 'V1',
          status: 0,
          shareWith: [],
          createdDateTime: now,
          updateTime: now,
        }),
      );
      const folder = 'folderName' in body ? { folderName: body.folderName } : {};
      return entryAnswer(
        call,
        call.database.add<Drawing>('drawings', call.firm, { ...folder, fileDetails, projectId, userId: call.user._id }),
      );
    },
  }),

  sharedRoute('POST', '/api/file-manager/rename-folder', {
    right,
    query: z.object({ id }),
    body: z.object({ folderName: shortText.trim().min(1) }),
    run(call) {
      const { entry } = reachEntry(call, call.query.id);
      if (call.user.isClient && !entry.fileDetails.some((file) => isShownTo(call, file))) refuse(404, 'No such folder');
      if (!entry.folderName) refuse(400, 'This is no folder');
      call.database.change<Drawing>('drawings', entry._id, call.body);
      return {};
    },
  }),

  // Deletes a folder with its files. After deleting a file outside any folder, the app also uses this route to delete the
  // empty entry that remains. If a client deletes something, it only disappears from the client's own list.
  sharedRoute('POST', '/api/file-manager/delete-folder', {
    right,
    query: z.object({ id, projectId: ignored }),
    body: pairs.optional(),
    run(call) {
      const { entry, project } = reachEntry(call, call.query.id);
      if (call.user.isClient) {
        for (const file of entry.fileDetails.filter((one) => isShownTo(call, one))) unshare(call, { entry, project, file });
        return {};
      }
      checkMayDelete(call, [entry]);
      for (const file of entry.fileDetails) deleteCommentsOnFile(call, file);
      call.database.remove('drawings', entry._id);
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/delete-files', {
    right,
    query: z.object({ projectId: ignored }),
    body: pairs,
    run(call) {
      for (const one of call.body) {
        const found = reachFile(call, one);
        checkState(found, '');
        if (call.user.isClient) unshare(call, found);
        else {
          checkMayDelete(call, [found.entry]);
          removeFile(call, found);
        }
      }
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/edit-file-details', {
    right,
    query: pair,
    body: z.object({ fileName: shortText.trim().min(1) }),
    run(call) {
      const found = reachFile(call, call.query);
      checkState(found, '');
      changeFile(call, found, call.body);
      logChange(call, found.file, 'File name is changed', { renamed: call.body.fileName });
      return {};
    },
  }),

  // Asks somebody to approve files, or shares files with the client. The client then has to approve them, unless somebody
  // else was asked to approve them before.
  sharedRoute('POST', '/api/file-manager/send-file-approval', {
    right,
    query: z.object({ projectId: ignored, isSharedWithClient: z.literal('1').optional() }),
    body: z.object({ approvalRequestTo: id.optional(), approvalRequestName: ignored, files: pairs }),
    run(call) {
      const { files, approvalRequestTo = '' } = call.body;
      if (call.query.isSharedWithClient && call.user.isClient) refuse(403, 'Only for staff');
      const approvalRequestBy = call.user.isClient ? undefined : call.user._id;
      for (const one of files) {
        const found = reachFile(call, one);
        const { project, file } = found;
        if (call.query.isSharedWithClient) {
          const asks = getStatus(file) === '' && { isSendForApproval: true, approvalRequestTo: project.clientId, approvalRequestBy };
          const shareWith = [...new Set([...file.shareWith, project.clientId])];
          changeFile(call, found, { isSharedWithClient: 1, shareWith, ...asks });
          // Clients read only feedback that is newer than this log entry, so don't add another one while the file is shared.
          if (file.isSharedWithClient !== 1) logChange(call, file, 'file shared', { memberName: fullNameOf(call.database, project.clientId) });
          notify(call, found, [project.clientId], (name) => `shared ${name} with you`);
        } else {
          checkState(found, '', 'pending');
          checkApprovers(call, project, 'fileManager', [approvalRequestTo]);
          changeFile(call, found, { isSendForApproval: true, approvalRequestTo, approvalRequestBy });
          logForClient(call, file, 'File sent for Approval to', { forApproval: fullNameOf(call.database, approvalRequestTo) });
          notify(call, found, [approvalRequestTo], (name) => `asks you to approve ${name}`);
        }
      }
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/send-file-execution', {
    right: 'fileManager.canSendForExecution',
    // If a client's app names nobody, the project's admin gets the files, or the owner if that admin has left.
    body: z.object({ executionRequestTo: id.optional(), files: pairs }),
    run(call) {
      const { files } = call.body;
      for (const one of files) {
        const found = reachFile(call, one);
        checkState(found, '', 'Approved');
        const chosen = call.body.executionRequestTo ?? found.project.projectAdmin;
        const executionRequestTo = call.user.isClient ? actorFor(call, chosen, 'fileManager.view') : chosen;
        checkViewers(call, found.project, 'fileManager', [executionRequestTo]);
        changeFile(call, found, { isSendForExecution: true, executionRequestTo, status: 3 });
        logForClient(call, found.file, 'File sent for execution to', { forExecution: fullNameOf(call.database, executionRequestTo) });
        notify(call, found, [executionRequestTo], (name) => `sent you ${name} for execution`);
      }
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/file-approved', {
    right: 'fileManager.approval',
    query: z.object({ type: ignored }),
    body: z.object({ approvedBy: id, files: pairs }),
    run(call) {
      checkSelf(call, call.body.approvedBy);
      for (const one of call.body.files) {
        const found = reachFile(call, one);
        if (found.file.approvalRequestTo !== call.user._id) refuse(403, 'Somebody else is asked to approve this');
        // The file is approved already: the app has repeated the request after a lost answer.
        if (found.file.status === 2) continue;
        // Refuse the approval if the user has seen only an earlier version.
        const isSeen = (call.seenState ?? found.file.fileVersion) === found.file.fileVersion;
        if (found.file.status !== 0 || !isSeen) refuse(409, 'The file has moved on meanwhile');
        changeFile(call, found, { status: 2 });
        logForClient(call, found.file, 'has been approved by', { approvedBy: call.user.fullName });
        notify(call, found, receiversOfAnswer(call, found), (name) => `approved ${name}`);
      }
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/upload-new-version', {
    right,
    once: true,
    query: pair,
    body: z.object(upload),
    run(call) {
      const found = reachFile(call, call.query);
      checkState(found, 'inExecution', 'pending');
      keepReplaced(call, found);
      const version = Number(found.file.fileVersion.slice(1)) + 1;
      const changes = { ...call.body, fileVersion: `V${version}`, createdDateTime: new Date().toISOString() };
      changeFile(call, found, changes);
      logChange(call, { ...found.file, ...changes }, 'New Version Updated ');
      // Also tell who builds from the file, and which colleague was asked to approve it.
      const { executionRequestTo = '', approvalRequestTo = '' } = found.file;
      const colleagues = [executionRequestTo, approvalRequestTo].filter((one) => one !== found.project.clientId);
      const receivers = [...receiversOfAnswer(call, found), ...colleagues];
      // Begin with the name that the receivers know: lists cut long notices at the end.
      const newName = call.body.fileName === found.file.fileName ? '' : `, “${call.body.fileName}”`;
      notify(call, found, receivers, (name) => `replaced ${name} with a new version${newName}`);
      return {};
    },
  }),

  sharedRoute('POST', '/api/file-manager/send-feedback', {
    right,
    once: true,
    query: pair,
    body: z.object({ sendBy: id, message: nonBlankText, dateTime: ignored }),
    run(call) {
      const found = reachFile(call, call.query);
      const { project, file } = found;
      const { sendBy, message } = call.body;
      checkSelf(call, sendBy);
      notify(call, found, [...receiversOfAnswer(call, found), ...colleaguesWith(call, found)], (name) => `on ${name}: ${message}`);
      call.database.add<Comment>('comments', call.firm, {
        projectId: project._id,
        featureName: 'File Manager',
        fileId: file._id,
        text: message,
        createdBy: sendBy,
      });
      logChange(call, file, 'Reply on File', { feedback: [{ message: `${message}~-+-~${call.user.fullName}` }] });
      return {};
    },
  }),

  sharedRoute('GET', '/api/file-manager/get-file-logs', {
    right,
    query: z.object({ uuId: id }),
    run(call): FileLog[] {
      const { uuId } = call.query;
      const isReadable = feedbackTest(call, reachByUuId(call, uuId).file);
      return call.database
        .list<FileLogRecord>('fileLogs', call.firm)
        .filter((log) => log.uuId === uuId && isReadable(log.userId, log.createdAt))
        .map((log) => withAuthor(call, log));
    },
  }),

  route('POST', '/api/file-manager/save-file-logs', {
    right,
    body: z.object({
      uuId: id,
      versionName: z.union([shortText, z.number()]).optional(),
      updationText: text,
      fileName: shortText,
      feedback: list(z.object({ message: text })).default([]),
      memberName: detail,
      approvedBy: detail,
      forExecution: detail,
      renamed: detail,
      forApproval: detail,
    }),
    run(call) {
      reachByUuId(call, call.body.uuId);
      return call.database.add<FileLogRecord>('fileLogs', call.firm, { ...call.body, userId: call.user._id });
    },
  }),
];
