/*
 * Gives a sample project its stored lists of files, with the log records and comments that explain
 * their state. For one file, addFile works out the dates, writes the log and the comments to the
 * database, and returns the file object without storing it. The inner add then stores the returned
 * files inside one 'drawings' record. A file's marks and its log are passed in separately, so they
 * have to tell the same story.
 */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { sizeText } from '../../src/domain/drawings/names.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import type { Drawing, DrawingFile, FileLogRecord } from '../drawings/records.ts';
import type { Project } from '../projects/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import { portalSite } from './sites.ts';
import type { Crew, Person, Tools } from './tools.ts';

const folder = join(import.meta.dirname, 'files');
/**
 * Read once, when the module loads, so a picture or document added to the folder later has no size
 * here until the next start.
 */
const sizes = new Map(readdirSync(folder).map((name) => [name, statSync(join(folder, name)).size]));

/**
 * The details are spread last into the log record, so they can replace its defaults, such as the
 * empty feedback.
 */
type Event = [by: Person, updationText: string, details?: Partial<FileLogRecord>];
type Sample = { name: string; by: Person; marks?: Partial<DrawingFile>; log?: Event[]; said?: [by: Person, text: string][] };

/** Adds a project's first list of files: a file in each state, and two folders. */
export function addFileList({ database, random, link }: Tools, project: Project & Stored, crew: Crew, client: Person) {
  const { manager, designer, engineer } = crew;
  // Whole days from now back to the project's start, as a negative number: a project created 30
  // days ago gives -30.
  const begun = Math.round((Date.parse(project.createdAt) - Date.now()) / 86_400_000);
  // Cuts two joined ids into the 8-4-4-4-12 form of a UUID, with the fixed 4 for the version and a
  // for the variant. The pattern needs at least 32 characters; a shorter string would come back
  // unchanged.
  const uuId = () => `${random.id()}${random.id()}`.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*$/, '$1-$2-4$3-a$4-$5');
  const shared: Partial<DrawingFile> = { isSharedWithClient: 1, shareWith: [client._id] };
  const toClient: Event = [designer, 'file shared', { memberName: client.fullName }];
  // Two events in a fixed order: the designer asks, then the approver agrees. The caller still has
  // to set the matching status in the marks.
  const approved = (by: Person): Event[] => [
    [designer, 'File sent for Approval to', { forApproval: by.fullName }],
    [by, 'has been approved by', { approvedBy: by.fullName }],
  ];
  const wasApproved: Partial<DrawingFile> = { status: 2, isSendForApproval: true, approvalRequestTo: manager._id };

  function addFile({ name, by, marks, log = [], said = [] }: Sample): DrawingFile {
    // A reply is logged as one string, the text and the writer's full name joined by ~-+-~, so
    // neither may contain that separator.
    const replies = said.map(([who, text]): Event => [who, 'Reply on File', { feedback: [{ message: `${text}~-+-~${who.fullName}` }] }]);
    const events: Event[] = [[by, 'has been uploaded'], ...log, ...replies];
    // The events follow each other day by day, and the last one was yesterday at the latest.
    const first = random.between(begun, -Math.min(events.length, -begun));
    // With begun at -30 and four events, first lies between -30 and -4, so the fourth falls on day
    // -1 or earlier. With begun at -2, the days are -2, -1, -1, -1, and the rising hour, 10 +
    // turn, keeps the order within a day. For a project begun today, begun && -1 is 0, so the
    // events stay on today.
    const at = events.map((_, turn) => atMostNow(day(Math.min(first + turn, begun && -1), 10 + turn, random.between(0, 59))));
    // The marks come last and replace defaults such as status 0, version V1 and the empty
    // shareWith. The upload is always the first event, so at is never empty.
    const file: DrawingFile = {
      _id: random.id(),
      uuId: uuId(),
      fileName: name,
      fileLink: link(name),
      fileSize: sizeText(sizes.get(name)),
      fileType: name.endsWith('.png') ? 'image/png' : 'application/pdf',
      type: 1,
      fileVersion: 'V1',
      status: 0,
      shareWith: [],
      createdDateTime: at[0],
      updateTime: at.at(-1)!,
      ...marks,
    };
    // Log records point to the file by uuId, while the comments below use its _id.
    events.forEach(([who, updationText, details], turn) =>
      database.add<FileLogRecord>('fileLogs', FIRM, {
        _id: random.id(),
        createdAt: at[turn],
        updatedAt: at[turn],
        uuId: file.uuId,
        versionName: file.fileVersion,
        fileName: name,
        updationText,
        userId: who._id,
        feedback: [],
        ...details,
      }),
    );
    // Replies are the last events, so their times are at the end of the list. For an upload, a
    // share and two replies, the comments take at[2] and at[3], the same moments as their log
    // records.
    said.forEach(([who, text], turn) => {
      const moment = at[at.length - said.length + turn];
      database.add<Comment>('comments', FIRM, {
        _id: random.id(),
        createdAt: moment,
        updatedAt: moment,
        projectId: project._id,
        featureName: 'File Manager',
        fileId: file._id,
        text,
        createdBy: who._id,
      });
    });
    return file;
  }
  // The first file alone sets the dates of the record; an empty list falls back to the project's
  // creation. Without a folder name, the property is left out rather than stored as undefined.
  const add = (fileDetails: DrawingFile[], folderName?: string) => {
    const updatedAt = fileDetails[0]?.updateTime ?? project.createdAt;
    database.add<Drawing>('drawings', FIRM, {
      _id: random.id(),
      createdAt: fileDetails[0]?.createdDateTime ?? project.createdAt,
      updatedAt,
      projectId: project._id,
      userId: designer._id,
      ...(folderName && { folderName }),
      fileDetails,
    });
  };

  add([addFile({ name: 'Agreement.pdf', by: manager, marks: { ...wasApproved, ...shared }, log: [...approved(manager), toClient] })]);
  // In one project, the client sees a file in each state.
  const isShown = project.name === portalSite;
  // These two belong together: one shares the file, the other logs the sharing. When empty, they
  // add nothing where they are spread.
  const forSome = isShown ? shared : {};
  const toSome = isShown ? [toClient] : [];
  add(
    [
      addFile({ name: 'Brick work.png', by: engineer, marks: shared, log: [toClient] }),
      addFile({ name: 'Conduits in the wall.png', by: engineer }),
      ...(isShown ? [addFile({ name: 'Ceiling frame.png', by: engineer })] : []),
    ],
    'Photos of the first visits',
  );
  // Projects in another status keep just the agreement and the folder of photos.
  if (project.status !== 1) return;

  add([], 'Samples');
  add([addFile({ name: 'Material schedule.pdf', by: designer, marks: forSome, log: toSome })]);
  add([addFile({ name: 'Mood board.pdf', by: designer, marks: { isSelfApproved: true, spaceName: 'Living room', ...forSome }, log: toSome })]);
  // Status 3 and V2 are the outcome of the log below: approved, sent for execution, then replaced
  // by a new version.
  add([
    addFile({
      name: 'Floor plan.pdf',
      by: designer,
      marks: { status: 3, isSendForExecution: true, executionRequestTo: engineer._id, fileVersion: 'V2', spaceName: 'Ground floor', ...forSome },
      log: [
        ...approved(manager),
        [manager, 'File sent for execution to', { forExecution: engineer.fullName }],
        [designer, 'New Version Updated '],
        ...toSome,
      ],
    }),
  ]);
  // Status stays at the default 0 while the request is open, so the log ends with the request and
  // has no approval.
  add([
    addFile({
      name: 'Lighting layout.pdf',
      by: designer,
      marks: { isSendForApproval: true, approvalRequestTo: manager._id, ...forSome },
      log: [[designer, 'File sent for Approval to', { forApproval: manager.fullName }], ...toSome],
    }),
  ]);
  add([
    addFile({
      name: 'Furniture layout.pdf',
      by: designer,
      marks: { ...shared, isSendForApproval: true, approvalRequestTo: client._id },
      log: [toClient],
      said: [
        [client, 'Could the desk stand at the window?'],
        [designer, 'It can. The wardrobe then moves to the long wall.'],
      ],
    }),
  ]);
}
