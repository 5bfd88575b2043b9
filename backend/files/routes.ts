import { z } from 'zod';
import type { FileRecord, FolderEntry, FolderRecord } from '../../src/domain/files/types.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { id, ignored, link, list, shortText, text } from '../schemas.ts';
import { refuse, requireRecord, route } from '../service.ts';
import { updateApprovalRequests } from './approvals.ts';
import type { File, Folder } from './records.ts';
import {
  checkMayDelete,
  fileAnswer,
  folderAnswer,
  foldersAbove,
  type FoundEntry,
  isInArchive,
  reachEntries,
  type StoredFile,
  type StoredFolder,
  unarchivedFolder,
} from './tree.ts';

const LONGEST_NAME = 24;
const folderName = z.string().min(1).max(LONGEST_NAME);
const fileName = shortText.min(1);
const ids = z.object({ ids: list(id) });

/**
 * Returns the folders and files directly in a folder, or at the project's top level. Leaves out archived ones. The latest file
 * comes first: nobody on a site should open an old plan by mistake when the corrected one has the same name.
 */
function entriesIn(caller: Caller, project: Project & Stored, folder: string | null) {
  const isHere = (entry: StoredFolder | StoredFile) => entry.parentFolderId === folder && !entry.isArchived;
  const folders = recordsOf<Folder>(caller, 'folders', [project]).filter(isHere);
  const files = recordsOf<File>(caller, 'files', [project]).filter(isHere);
  return {
    folders: folders.map((one): FolderRecord => folderAnswer(one, project)),
    files: files.toReversed().map((one): FileRecord => fileAnswer(one, project)),
  };
}

/** The folders that a project gets if its team doesn't name any. */
const usualFolders = [
  ['Drawings', 'For site and workshop'],
  ['3D views', 'How it will look'],
  ['Materials', 'Samples and data sheets'],
  ['Site photos', 'From the visits'],
  ['Papers', 'Contracts, permits and bills'],
];

function addRootFolders(caller: Caller, project: Project & Stored, folders: { folderName: string; description: string }[]) {
  for (const { folderName: name, description } of folders) {
    caller.database.add<Folder>('folders', caller.firm, {
      projectId: project._id,
      userId: caller.user._id,
      folderName: name,
      description,
      folderlevel: 1,
      parentFolderId: null,
      shareWith: [],
    });
  }
  return entriesIn(caller, project, null).folders;
}

/** Returns everything in a folder and its subfolders. */
function contentOf(caller: Caller, folder: StoredFolder): { folders: StoredFolder[]; files: StoredFile[] } {
  const isIn = ({ parentFolderId }: { parentFolderId: string | null }) => parentFolderId === folder._id;
  const inner = caller.database.list<Folder>('folders', caller.firm).filter(isIn);
  const below = inner.map((one) => contentOf(caller, one));
  return {
    folders: [...inner, ...below.flatMap(({ folders }) => folders)],
    files: [...caller.database.list<File>('files', caller.firm).filter(isIn), ...below.flatMap(({ files }) => files)],
  };
}

/** Updates the approvals in the projects of these entries, because nobody is asked to approve archived files. */
function updateApprovalsOf(caller: Caller, found: FoundEntry[]) {
  for (const projectId of new Set(found.map(({ entry }) => entry.projectId))) updateApprovalRequests(caller, projectId);
}

export const fileRoutes = [
  route('GET', '/api/file/get-default-folders', {
    right: 'fileManager.view',
    query: z.object({ projectId: id }),
    run: (call): FolderRecord[] => entriesIn(call, reachProject(call, call.query.projectId), null).folders,
  }),

  route('GET', '/api/file/get-folder-files', {
    right: 'fileManager.view',
    query: z.object({ projectId: id, folderId: id }),
    run: (call): FolderEntry[] => {
      const { projectId, folderId } = call.query;
      const project = reachProject(call, projectId);
      if (unarchivedFolder(call, folderId).projectId !== projectId) refuse(404, 'No such folder');
      const { folders, files } = entriesIn(call, project, folderId);
      return [...folders, ...files];
    },
  }),

  route('POST', '/api/file/create-default-folders', {
    right: 'fileManager.view',
    query: z.object({ projectId: id }),
    body: z.object({}),
    run: (call): FolderRecord[] => {
      const project = reachProject(call, call.query.projectId);
      const { folders } = entriesIn(call, project, null);
      // Two people may ask for the folders at the same moment: create them only once.
      if (folders.length > 0) return folders;
      return addRootFolders(call, project, usualFolders.map(([name, description]) => ({ folderName: name, description })));
    },
  }),

  route('POST', '/api/file/create-new-folders', {
    right: 'fileManager.view',
    once: true,
    query: z.object({ projectId: id }),
    body: z.object({
      userId: ignored,
      folders: list(
        z.object({
          folderName,
          description: text,
          folderDepth: ignored,
          isDefault: ignored,
          parentFolderId: z.null(),
          userId: ignored,
        }),
        100,
      ),
    }),
    run: (call): FolderRecord[] => addRootFolders(call, reachProject(call, call.query.projectId), call.body.folders),
  }),

  route('POST', '/api/file/create-folder', {
    right: 'fileManager.view',
    once: true,
    query: z.object({ projectId: id }),
    body: z.object({
      userId: ignored,
      folderlevel: z.union([z.literal(1), z.literal(2), z.literal(3)]),
      folderName,
      folderDepth: ignored,
      parentFolderId: id.nullable(),
      description: text,
    }),
    run: (call): FolderRecord => {
      const project = reachProject(call, call.query.projectId);
      const { parentFolderId, folderlevel } = call.body;
      const parent = parentFolderId === null ? undefined : unarchivedFolder(call, parentFolderId);
      if (parent && parent.projectId !== project._id) refuse(404, 'No such folder');
      if (folderlevel !== (parent?.folderlevel ?? 0) + 1) refuse(400, 'Folders are three levels deep at most');
      const shareWith = parent?.shareWith ?? [];
      const folder = { ...call.body, projectId: project._id, userId: call.user._id, shareWith };
      return folderAnswer(call.database.add<Folder>('folders', call.firm, folder), project);
    },
  }),

  route('POST', '/api/file/edit-folder', {
    right: 'fileManager.view',
    query: z.object({ folderId: id }),
    body: z.object({ folderName }),
    run: (call) => {
      const folder = unarchivedFolder(call, call.query.folderId);
      call.database.change<Folder>('folders', folder._id, call.body);
      return {};
    },
  }),

  route('POST', '/api/file/save-file', {
    right: 'fileManager.view',
    once: true,
    body: z.object({
      uuId: ignored,
      parentFolderId: id,
      fileName,
      fileLink: link,
      fileType: shortText,
      fileSize: z.number().nonnegative(),
      type: ignored,
      userId: ignored,
      projectId: id,
      uuId2: ignored,
      title: ignored,
      location: ignored,
      description: text,
      Version: ignored,
    }),
    run: (call): FileRecord => {
      const project = reachProject(call, call.body.projectId);
      const folder = unarchivedFolder(call, call.body.parentFolderId);
      if (folder.projectId !== project._id) refuse(404, 'No such folder');
      // Everybody who sees the folder also sees the new file.
      const file = { ...call.body, userId: call.user._id, shareWith: folder.shareWith, status: 0, approvalRequestTo: '' } as const;
      return fileAnswer(call.database.add<File>('files', call.firm, file), project);
    },
  }),

  // Renames a file, or moves it into another folder of its project.
  route('POST', '/api/file/edit-file', {
    right: 'fileManager.view',
    query: z.object({ fileId: id }),
    body: z.union([z.strictObject({ fileName }), z.strictObject({ parentFolderId: id })]),
    run: (call) => {
      const file = requireRecord<File>(call, 'files', call.query.fileId);
      reachProject(call, file.projectId);
      if (isInArchive(call, file)) refuse(404, 'This file is archived');
      if ('fileName' in call.body) call.database.change<File>('files', file._id, call.body);
      else {
        const { _id: parentFolderId, projectId, shareWith } = unarchivedFolder(call, call.body.parentFolderId);
        if (projectId !== file.projectId) refuse(400, 'The folder belongs to another project');
        call.database.change<File>('files', file._id, { parentFolderId, shareWith });
      }
      return {};
    },
  }),

  route('POST', '/api/file/archive-files-folders', {
    right: 'fileManager.view',
    body: ids,
    run: (call) => {
      const found = reachEntries(call, call.body.ids);
      for (const { collection, entry } of found) {
        call.database.change<Folder | File>(collection, entry._id, { isArchived: true });
      }
      updateApprovalsOf(call, found);
      return {};
    },
  }),

  route('GET', '/api/file/get-archive-folder-files', {
    right: 'fileManager.view',
    query: z.object({ projectId: id }),
    run: (call): FolderEntry[] => {
      const project = reachProject(call, call.query.projectId);
      const folders = recordsOf<Folder>(call, 'folders', [project]).filter(({ isArchived }) => isArchived);
      const files = recordsOf<File>(call, 'files', [project]).filter(({ isArchived }) => isArchived);
      return [...folders.map((one) => folderAnswer(one, project)), ...files.map((one) => fileAnswer(one, project))];
    },
  }),

  route('POST', '/api/file/restore-folder-files', {
    right: 'fileManager.view',
    body: ids,
    run: (call) => {
      const found = reachEntries(call, call.body.ids);
      for (const { collection, entry } of found) {
        call.database.change<Folder | File>(collection, entry._id, { isArchived: false });
        // Restore the folders above it too: the entry would stay hidden in an archived one.
        for (const { _id, isArchived } of foldersAbove(call, entry)) {
          if (isArchived) call.database.change<Folder>('folders', _id, { isArchived: false });
        }
      }
      updateApprovalsOf(call, found);
      return {};
    },
  }),

  route('POST', '/api/file/delete-folder-files', {
    right: 'fileManager.view',
    body: ids,
    run: (call) => {
      for (const { collection, entry } of reachEntries(call, call.body.ids)) {
        // A colleague may have restored the entry meanwhile.
        if (!entry.isArchived) refuse(409, 'Only what is archived can be deleted');
        const { folders, files } = collection === 'folders' ? contentOf(call, entry) : { folders: [], files: [] };
        checkMayDelete(call, [entry, ...folders, ...files]);
        for (const { _id } of folders) call.database.remove('folders', _id);
        for (const { _id } of files) call.database.remove('files', _id);
        call.database.remove(collection, entry._id);
      }
      return {};
    },
  }),
];
