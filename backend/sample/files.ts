/*
 * Builds a sample project's folder tree and fills it with file records. Folders are stored first,
 * because addFolder returns the record whose _id, level and shareWith the folders and files below
 * it need. Both helpers take their ids and dates from common and let a last argument override the
 * defaults. The records hold links and sizes, while the contents stay in the folder on disk.
 */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Database, Stored } from '../database.ts';
import type { File, Folder } from '../files/records.ts';
import type { User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import type { Random } from './random.ts';
import type { Kind } from './sites.ts';

/** Returns the link to a picture or document from the folder "files". */
export type Link = (name: string) => string;

const folder = join(import.meta.dirname, 'files');
/**
 * Keyed by the name with its ending, exactly as on disk; addFile stores size 0 for a name that is
 * not found.
 */
const sizes = new Map(readdirSync(folder).map((name) => [name, statSync(join(folder, name)).size]));

/**
 * Names of pictures without their ending, which is added when one is picked. A new Kind needs its
 * own list here, with at least one name.
 */
const finished: Record<Kind, string[]> = {
  home: [
    'Living room',
    'Family room',
    'Living room at dusk',
    'Bedroom',
    'Nursery',
    'Guest bedroom',
    'Kitchen',
    'Bathroom',
  ],
  office: ['Workstations', 'Meeting corner'],
  cafe: ['Cafe counter', 'Cafe bar'],
  clinic: ['Clinic reception', 'Waiting area'],
};
const atWork = ['Brick work', 'Conduits in the wall', 'Ceiling frame', 'Floor tiles', 'First coat of paint'];

/**
 * Looked up by what follows the last dot, in lower case. A new kind of file needs an entry, or its
 * fileType is undefined.
 */
const types: Record<string, string> = {
  pdf: 'application/pdf',
  png: 'image/png',
  svg: 'image/svg+xml',
  csv: 'text/csv',
};

type Setting = {
  database: Database;
  random: Random;
  link: Link;
  project: Project & Stored;
  kind: Kind;
  crew: { manager: User & Stored; designer: User & Stored; engineer: User & Stored };
  client: User & Stored;
};

/** Adds a project's drawings in three levels of folders, its site photos and its documents. */
export function addFiles({ database, random, link, project, kind, crew, client }: Setting) {
  const begun = Math.round((Date.parse(project.createdAt) - Date.now()) / 86_400_000);
  // Picks a day between from and today. The hour can be as late as 18, so a moment on today may
  // still lie ahead and has to be capped at now.
  const common = (from: number) => {
    const at = atMostNow(day(random.between(from, 0), random.between(9, 18), random.between(0, 59)));
    return { _id: random.id(), createdAt: at, updatedAt: at, projectId: project._id };
  };
  // Folders are created with the project, while updatedAt keeps the random date from common. The
  // level follows from the parent: Drawings is 1, Layouts 2 and Superseded 3; anything deeper
  // would stay at 3. Sharing is not passed on to subfolders.
  const addFolder = (folderName: string, description: string, parent?: Folder & Stored, extra: Partial<Folder> = {}) =>
    database.add<Folder>('folders', FIRM, {
      ...common(begun),
      createdAt: project.createdAt,
      userId: crew.designer._id,
      folderName,
      description,
      folderlevel: parent ? (parent.folderlevel === 1 ? 2 : 3) : 1,
      parentFolderId: parent?._id ?? null,
      shareWith: [],
      ...extra,
    });
  // A file takes over the sharing of its folder, so a folder's shareWith must be set when it is
  // created.
  const addFile = (parent: Folder & Stored, fileName: string, uploader: User & Stored, extra: Partial<File> = {}) => {
    // Pictures, and files of projects with status 2, get 0; other files of projects with status 3
    // get 2. The rest draw from seven entries, three of which are 2. Both flags below follow from
    // this status, so an extra that changes the status must set them too.
    const isPicture = fileName.endsWith('.png');
    // Photos need no approval. Drawings and documents are in various states.
    const status =
      isPicture || project.status === 2 ? 0 : project.status === 3 ? 2 : random.pick([0, 0, 2, 2, 2, 3, 4] as const);
    database.add<File>('files', FIRM, {
      ...common(begun),
      userId: uploader._id,
      parentFolderId: parent._id,
      fileName,
      fileLink: link(fileName),
      fileType: types[fileName.slice(fileName.lastIndexOf('.') + 1)],
      fileSize: sizes.get(fileName) ?? 0,
      status,
      isApproved: status === 2,
      isSendForExecution: status === 3,
      approvalRequestTo: '',
      shareWith: parent.shareWith,
      ...extra,
    });
  };

  const drawings = addFolder('Drawings', 'For site and workshop');
  const layouts = addFolder('Layouts', 'Plans of each floor', drawings);
  addFile(layouts, 'Floor plan.pdf', crew.designer);
  addFile(layouts, 'Furniture layout.pdf', crew.designer);
  const superseded = addFolder('Superseded', 'Do not build from these', layouts);
  addFile(superseded, 'Lighting layout.pdf', crew.designer);
  if (kind === 'home') addFile(drawings, 'Kitchen elevation.pdf', crew.designer);

  // No parent is passed, so this is a top-level folder, and the three files below inherit the
  // client from its shareWith.
  const shared = addFolder('For the client', 'Shared with the client', undefined, { shareWith: [client._id] });
  addFile(shared, 'Mood board.pdf', crew.designer);
  addFile(shared, 'Quotation.pdf', crew.manager);
  addFile(shared, `${random.pick(finished[kind])}.png`, crew.designer);

  const photos = addFolder('Site photos', 'From the weekly visits');
  // The offsets 0, 2 and 1 give three different pictures out of five. With first at 4, they are 4
  // and 1, and the archived one further down is 0.
  const first = random.between(0, atWork.length - 1);
  addFile(photos, `${atWork[first]}.png`, crew.engineer);
  addFile(photos, `${atWork[(first + 2) % atWork.length]}.png`, crew.engineer);

  addFile(layouts, 'Floor plan.svg', crew.designer);
  addFile(drawings, 'Finishes.csv', crew.designer);
  // The mark is set on the folder; the file inside has none of its own.
  const drafts = addFolder('First drafts', 'From before the survey', drawings, { isArchived: true });
  addFile(drafts, 'Furniture layout.pdf', crew.designer);
  addFile(photos, `${atWork[(first + 1) % atWork.length]}.png`, crew.engineer, { isArchived: true });
}
