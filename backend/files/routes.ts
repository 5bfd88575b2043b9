import { z } from 'zod';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { id, line, list, text } from '../schemas.ts';
import { own, refuse, route, sharedRoute } from '../service.ts';
import type { File, Folder } from './records.ts';

const detail = z.union([line, z.boolean()]).optional();

type Shareable = { projectId: string; parentFolderId: string | null; shareWith: string[] };

/** What lies in a folder, or at the top of the project; a client sees what is shared with them. */
const within = <T extends Shareable>(
  caller: Caller,
  collection: string,
  project: Project & Stored,
  folder: string | null,
) =>
  recordsOf<T>(caller, collection, [project])
    .filter(({ parentFolderId }) => parentFolderId === folder)
    .filter(({ shareWith }) => !caller.user.isClient || shareWith.includes(caller.user._id))
    .map((entry) => ({ ...entry, projectId: { _id: project._id, name: project.name } }));

export const fileRoutes = [
  sharedRoute('GET', '/api/file/get-default-folders', {
    query: z.object({ projectId: id }),
    run: (call) => within<Folder>(call, 'folders', reachProject(call, call.query.projectId), null),
  }),

  sharedRoute('GET', '/api/file/get-folder-files', {
    query: z.object({ projectId: id, folderId: id }),
    run: (call) => {
      const { projectId, folderId } = call.query;
      const project = reachProject(call, projectId);
      if (own<Folder>(call, 'folders', folderId).projectId !== projectId) refuse(404, 'No such folder');
      return [...within<Folder>(call, 'folders', project, folderId), ...within<File>(call, 'files', project, folderId)];
    },
  }),

  route('POST', '/api/file-manager/save-file-logs', {
    body: z.object({
      uuId: id,
      versionName: z.union([line, z.number()]).optional(),
      updationText: text,
      fileName: line,
      feedback: list(z.unknown()).default([]),
      memberName: detail,
      approvedBy: detail,
      forExecution: detail,
      renamed: detail,
      forApproval: detail,
    }),
    run: (call) => call.database.add('fileLogs', call.firm, { ...call.body, userId: call.user._id }),
  }),
];
