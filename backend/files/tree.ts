import type { FileRecord, FileTab, FolderRecord } from '../../src/domain/files/types.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import { checkRight } from '../people/rights.ts';
import type { Project } from '../projects/records.ts';
import { refuse, requireRecord } from '../service.ts';
import type { File, Folder } from './records.ts';

export type StoredFolder = Folder & Stored;
export type StoredFile = File & Stored;
type StoredEntry = StoredFolder | StoredFile;

const folderAbove = ({ database }: Caller, { parentFolderId }: StoredEntry) =>
  parentFolderId === null ? undefined : database.get<Folder>('folders', parentFolderId);

/** Returns the folders that contain an entry, the nearest first. */
export function foldersAbove(caller: Caller, entry: StoredEntry): StoredFolder[] {
  const parent = folderAbove(caller, entry);
  return parent ? [parent, ...foldersAbove(caller, parent)] : [];
}

/** Returns whether the entry, or a folder that contains it, is archived. */
export const isInArchive = (caller: Caller, entry: StoredEntry): boolean =>
  entry.isArchived === true || foldersAbove(caller, entry).some(({ isArchived }) => isArchived);

/** Returns the files of these projects that aren't archived. */
export const unarchivedFiles = (caller: Caller, projects: Stored[]): StoredFile[] =>
  recordsOf<File>(caller, 'files', projects).filter((file) => !isInArchive(caller, file));

/** Returns the fields that make a notification open this tab of the file manager. */
export const filesTabLink = (tab: FileTab) => ({ featureName: 'file manager', featureLink: tab });

/** Refuses the request unless all ids are files of this project. A colleague may have archived one since the user chose it. */
export function checkFiles(caller: Caller, project: Stored, ids: string[]) {
  const known = new Set(unarchivedFiles(caller, [project]).map(({ _id }) => _id));
  if (!ids.every((id) => known.has(id))) refuse(409, 'A file among them is gone');
}

/** Return a folder or file as the app reads it, with the name of its project. */
export const folderAnswer = (folder: StoredFolder, { _id, name }: Project & Stored): FolderRecord => ({
  ...folder,
  projectId: { _id, name },
});
export const fileAnswer = (file: StoredFile, { _id, name }: Project & Stored): FileRecord => ({
  ...file,
  projectId: { _id, name },
});

/** Returns a function that finds files of the project by their ids. It leaves out archived ones. */
export function filesIn(caller: Caller, project: Project & Stored) {
  const files = new Map(unarchivedFiles(caller, [project]).map((file) => [file._id, fileAnswer(file, project)]));
  return (ids: string[]): FileRecord[] => ids.flatMap((id) => files.get(id) ?? []);
}

/** Returns a folder of a project that the caller may open. Refuses an archived folder, since nothing can be added to it. */
export function unarchivedFolder(caller: Caller, id: string): StoredFolder {
  const folder = requireRecord<Folder>(caller, 'folders', id);
  reachProject(caller, folder.projectId);
  return isInArchive(caller, folder) ? refuse(404, 'This folder is archived') : folder;
}

/** Refuses to delete files and folders of others for good, unless the caller's role allows to edit files. */
export function checkMayDelete(caller: Caller, entries: { userId: string }[]) {
  if (entries.some(({ userId }) => userId !== caller.user._id)) checkRight(caller, 'fileManager.edit');
}

export type FoundEntry = { collection: 'folders'; entry: StoredFolder } | { collection: 'files'; entry: StoredFile };

/** Returns the folders and files with these ids. Refuses those of projects that the caller may not open. */
export const reachEntries = (caller: Caller, ids: string[]): FoundEntry[] =>
  ids.map((id) => {
    const isFolder = caller.database.get('folders', id) !== undefined;
    const found = isFolder
      ? ({ collection: 'folders', entry: requireRecord<Folder>(caller, 'folders', id) } as const)
      : ({ collection: 'files', entry: requireRecord<File>(caller, 'files', id) } as const);
    reachProject(caller, found.entry.projectId);
    return found;
  });
