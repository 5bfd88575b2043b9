import type { FileRecord, FileTab, FolderRecord } from '../../src/domain/files/types.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { refuse, requireRecord } from '../service.ts';
import type { File, Folder } from './records.ts';

export type StoredFolder = Folder & Stored;
export type StoredFile = File & Stored;
type StoredEntry = StoredFolder | StoredFile;

const folderAbove = ({ database }: Caller, { parentFolderId }: StoredEntry) =>
  parentFolderId === null ? undefined : database.get<Folder>('folders', parentFolderId);

/** The folders that an entry lies in, the nearest first. */
export function foldersAbove(caller: Caller, entry: StoredEntry): StoredFolder[] {
  const parent = folderAbove(caller, entry);
  return parent ? [parent, ...foldersAbove(caller, parent)] : [];
}

/** Whether it is archived, by itself or with a folder that it lies in. */
export const isInArchive = (caller: Caller, entry: StoredEntry): boolean =>
  entry.isArchived === true || foldersAbove(caller, entry).some(({ isArchived }) => isArchived);

/** The files of these projects that nobody has archived. */
export const livingFiles = (caller: Caller, projects: Stored[]): StoredFile[] =>
  recordsOf<File>(caller, 'files', projects).filter((file) => !isInArchive(caller, file));

/** For a notice about files: it leads to the tab that has what it tells of. */
export const filesTabLink = (tab: FileTab) => ({ featureName: 'file manager', featureLink: tab });

/** Refuses ids of other files than this project's. Somebody may have archived one since it was chosen. */
export function checkFiles(caller: Caller, project: Stored, ids: string[]) {
  const known = new Set(livingFiles(caller, [project]).map(({ _id }) => _id));
  if (!ids.every((id) => known.has(id))) refuse(409, 'A file among them is gone');
}

/** As the app reads them. */
export const folderAnswer = (folder: StoredFolder, { _id, name }: Project & Stored): FolderRecord => ({
  ...folder,
  projectId: { _id, name },
});
export const fileAnswer = (file: StoredFile, { _id, name }: Project & Stored): FileRecord => ({
  ...file,
  projectId: { _id, name },
});

/** Gives the files of these ids that nobody has archived. */
export function filesIn(caller: Caller, project: Project & Stored) {
  const files = new Map(livingFiles(caller, [project]).map((file) => [file._id, fileAnswer(file, project)]));
  return (ids: string[]): FileRecord[] => ids.flatMap((id) => files.get(id) ?? []);
}

/** A folder of a project that the caller reaches. What is archived takes nothing in. */
export function livingFolder(caller: Caller, id: string): StoredFolder {
  const folder = requireRecord<Folder>(caller, 'folders', id);
  reachProject(caller, folder.projectId);
  return isInArchive(caller, folder) ? refuse(404, 'This folder is archived') : folder;
}

export type Found = { collection: 'folders'; entry: StoredFolder } | { collection: 'files'; entry: StoredFile };

/** The folders and files behind ids, all of projects that the caller reaches. */
export const entriesOf = (caller: Caller, ids: string[]): Found[] =>
  ids.map((id) => {
    const isFolder = caller.database.get('folders', id) !== undefined;
    const found = isFolder
      ? ({ collection: 'folders', entry: requireRecord<Folder>(caller, 'folders', id) } as const)
      : ({ collection: 'files', entry: requireRecord<File>(caller, 'files', id) } as const);
    reachProject(caller, found.entry.projectId);
    return found;
  });
