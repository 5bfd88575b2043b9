/*
 * Derives later work from the files and tasks that a sample project already has in the database,
 * so both must be added before this runs. It reads the drawings once, then changes some of them
 * through addReview, which also stores the review. Open and finished tasks about files are tied to
 * such reviews, and approved drawings go out in transmittals. The lists drawings and approved keep
 * the state from before these changes.
 */
import type { ApproverType } from '../../src/domain/files/reviews.ts';
import { type Reason, transmittalNumber } from '../../src/domain/files/transmittals.ts';
import type { Stored } from '../database.ts';
import { reviewTask } from '../files/approvals.ts';
import type { Review, SiteIssue, Transmittal } from '../files/records.ts';
import { type StoredFile, unarchivedFiles } from '../files/tree.ts';
import type { Project } from '../projects/records.ts';
import type { StoredTask } from '../tasks/tasks.ts';
import { atMostNow, day } from './days.ts';
import { FIRM } from './people.ts';
import type { Crew, Person, Tools } from './tools.ts';

const issues: [name: string, description: string, location: string, priority: SiteIssue['issueType'], photo: string][] = [
  ['Conduit in the wrong wall', 'The plan has it in the partition, it was laid in the outer wall.', 'Behind the reception', 'High', 'Conduits in the wall.png'],
  ['Wall stands 40 mm off', 'Measured from the column. The wardrobe no longer fits.', 'East side', 'Medium', 'Brick work.png'],
  ['Tiles begin at the other corner', 'Cut tiles lie in sight of the door.', 'Entrance', 'Low', 'Floor tiles.png'],
];

/** Adds what followed from a project's drawings: requests to approve them, transmittals, and issues found on site. */
export function addFileWork({ database, random, link }: Tools, project: Project & Stored, crew: Crew) {
  const { manager, designer, engineer, buyer } = crew;
  const all = unarchivedFiles({ database, firm: FIRM, user: manager }, [project]);
  // Photos are left out, as they are not sent for approval. The check below guarantees that
  // drawings[0] exists for the fallback in the task loop and for the site issues.
  const drawings = all.filter(({ fileType }) => !fileType.startsWith('image/'));
  if (drawings.length === 0) return;
  const since = Date.parse(project.createdAt);
  const stamp = (createdAt: string) => ({ _id: random.id(), createdAt, updatedAt: createdAt });
  // Keeps a date between the project's start and now. For a project created 5 days ago, lately(20)
  // returns the moment of its creation.
  const lately = (days: number) => atMostNow(new Date(Math.max(since, Date.parse(day(-days, 11, random.between(0, 59))))).toISOString());

  // Brings the files into the state that the review implies, then stores the review and returns it
  // for linking to a task. The approvers must not be empty, as an open request is addressed to the
  // first one.
  const addReview = (reviewName: string, files: StoredFile[], approvers: Person[], approverType: ApproverType, created: string, done: boolean) => {
    for (const file of files) {
      const marks = done
        ? { status: 2 as const, isApproved: true, isSendForApproval: false, approvalRequestTo: '' }
        : { status: 0 as const, isApproved: false, isSendForApproval: true, approvalRequestTo: approvers[0]._id };
      // `restore` keeps the time of the last change. A new one would move the project to the top of all lists.
      database.restore('files', { ...file, ...marks, isSendForExecution: false } as StoredFile);
    }
    // The review is due at local midnight three days on: created on a Monday at 11:00, it is due
    // when Thursday begins. Sequence numbers start at 1, and an approver has isApproved only in a
    // finished review.
    return database.add<Review>('fileReviews', FIRM, {
      ...stamp(created),
      reviewName,
      fileIds: files.map(({ _id }) => _id),
      description: '',
      dueDate: new Date(new Date(Date.parse(created) + 3 * 86_400_000).setHours(0, 0, 0, 0)).toISOString(),
      approvers: approvers.map(({ _id }, at) => ({ userId: _id, sequence: at + 1, approverType, ...(done && { isApproved: true }) })),
      watchers: [engineer._id],
      projectId: project._id,
      submitterId: designer._id,
    });
  };

  // These are approved already, so the review supplies the record behind their status. It covers
  // two drawings at most.
  const approved = drawings.filter(({ status }) => status === 2);
  if (approved.length > 0) addReview('Drawings for the site', approved.slice(0, 2), [manager], 'Group Approval', lately(20), true);

  const asked = database
    .list<StoredTask>('tasks', FIRM)
    .filter(({ projectId, featureName }) => projectId === project._id && featureName === 'File Manager');
  for (const task of asked) {
    const isDone = task.status === 2;
    // Comparing by identity works because approved was filtered from this same array. If no
    // drawing is left over, the review takes an approved one, so files always holds exactly one
    // entry.
    const free = drawings.filter((file) => !approved.includes(file));
    const files = (free.length > 0 ? free : drawings).slice(0, 1);
    // The file ending is replaced: 'Floor plan.pdf' becomes 'Floor plan, revision 2'.
    const name = files[0].fileName.replace(/\.\w+$/, ', revision 2');
    const review = addReview(name, files, [manager], 'Hierarchy Approval', task.createdAt, isDone);
    // The order of the spreads matters: the fields from reviewTask replace those of the task, and
    // the last line then sets the progress of a finished task or clears the start of an open one.
    database.restore('tasks', {
      ...task,
      ...reviewTask(review, files, manager._id),
      ...(isDone ? { status: 2, progress: '100%' } : { startedAt: undefined }),
    } as StoredTask);
  }

  const sent: [name: string, from: Person, to: Person[], reason: Reason][] = [
    ['Drawings for the site office', designer, [engineer], 'Approved for Execution'],
    ['Layouts for the order of material', manager, [buyer, designer], 'Approved for Issue'],
  ];
  // There are no more transmittals than approved drawings: none without one, one for a single
  // drawing, otherwise both. They are dated 14 and 9 days back and numbered from 1. The manager is
  // notified unless he is the sender.
  sent.slice(0, approved.length).forEach(([name, from, to, reason], at) =>
    database.add<Transmittal>('transmittals', FIRM, {
      ...stamp(lately(14 - at * 5)),
      name,
      projectId: project._id,
      summary: 'Please build from these only, and return older prints.',
      attachments: approved.slice(0, 2).map(({ _id }) => _id),
      issue: [reason],
      transmitTo: to.map(({ _id }) => _id),
      notify: from === manager ? [] : [manager._id],
      transmittalNumber: transmittalNumber(at + 1),
      userId: from._id,
    }),
  );

  if (project.status !== 1) return;
  // Two neighbouring issues are taken, wrapping at the end of the list: with first at 2, the
  // entries are 2 and 0, so they never repeat within a project.
  const first = random.between(0, issues.length - 1);
  // Turn 0 is an issue from 9 days ago with status 1, due 3 days ago. Turn 1 is from 3 days ago
  // with status 0, due tomorrow.
  for (const turn of [0, 1]) {
    const [issueName, description, location, issueType, photo] = issues[(first + turn) % issues.length];
    database.add<SiteIssue>('fileIssues', FIRM, {
      ...stamp(lately(9 - turn * 6)),
      issueName,
      issueType,
      description,
      status: turn === 0 ? 1 : 0,
      location,
      dueDate: day(turn * 4 - 3, 0),
      images: [link(photo)],
      refrenceFile: drawings[0].fileLink,
      assignedTo: [manager._id],
      notifyTo: [designer._id],
      projectId: project._id,
      userId: engineer._id,
    });
  }
}
