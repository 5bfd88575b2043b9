import { awaitedApprovers } from '../../src/domain/files/reviews.ts';
import { DAY } from '../../src/services/days.ts';
import { type Caller, reachProject, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import { addNotification } from '../notifications/routes.ts';
import { ableApprovers } from '../people/actors.ts';
import { fullNameOf } from '../people/users.ts';
import { approvalTask } from '../tasks/approvalTask.ts';
import { changeTask } from '../tasks/changes.ts';
import type { Task } from '../tasks/records.ts';
import { isDone, tasksOf } from '../tasks/tasks.ts';
import type { File, Review } from './records.ts';
import { filesTabLink, isInArchive, type StoredFile, unarchivedFiles } from './tree.ts';

export type StoredReview = Review & Stored;

/** Returns the reviews of these projects, with those approvers who can still approve. */
export const reviewsIn = (caller: Caller, projects: Stored[]): StoredReview[] =>
  recordsOf<Review>(caller, 'fileReviews', projects).map((review): StoredReview => ({
    ...review,
    approvers: ableApprovers(caller, review.approvers, 'fileManager.approval'),
  }));

/** Returns the files of a review that aren't archived. */
export const filesToReview = (caller: Caller, { fileIds }: Review): StoredFile[] =>
  fileIds.flatMap((id) => {
    const file = caller.database.get<File>('files', id);
    return file && !isInArchive(caller, file) ? file : [];
  });

/** Returns the task that asks one person to approve the files of a review. */
export function reviewTask(review: StoredReview, files: Pick<File, 'fileName'>[], assignedTo: string): Task {
  const { _id, reviewName, fileIds, projectId, submitterId, createdAt, dueDate } = review;
  return approvalTask({
    featureName: 'File Manager',
    fileReview: { _id, fileIds },
    projectId,
    title: reviewName,
    note: files.map(({ fileName }) => fileName).join(', '),
    assignedTo,
    assignedBy: submitterId,
    startDate: createdAt,
    // The app sends the beginning of the due day. The task is due late on that day, which can have only 23 hours.
    endDate: new Date(Date.parse(dueDate) + (23 / 24) * DAY - 1).toISOString(),
  });
}

/**
 * Updates a project's approval tasks and files after a change: those who have to approve next get a task and a
 * notification, and the tasks of others end. Nobody has to approve a review whose files are all archived.
 */
export function updateApprovalRequests(caller: Caller, projectId: string) {
  const { database, firm } = caller;
  const project = reachProject(caller, projectId);
  const files = unarchivedFiles(caller, [project]);
  const open = tasksOf(caller, [project]).filter((task) => task.fileReview && !isDone(task));
  const awaited = new Map<string, string>();

  for (const review of reviewsIn(caller, [project])) {
    const shown = filesToReview(caller, review);
    const asked = shown.length > 0 ? awaitedApprovers(review) : [];
    for (const { _id } of shown) if (asked.length > 0 && !awaited.has(_id)) awaited.set(_id, asked[0]);

    const tasks = open.filter(({ fileReview }) => fileReview?._id === review._id);
    for (const task of tasks.filter(({ assignedTo }) => !asked.includes(assignedTo))) {
      const hasApproved = review.approvers.some(({ userId, isApproved }) => userId === task.assignedTo && isApproved);
      changeTask(caller, task, hasApproved ? { status: 2 } : { isDeleted: true });
    }
    for (const userId of asked.filter((id) => !tasks.some(({ assignedTo }) => assignedTo === id))) {
      database.add<Task>('tasks', firm, reviewTask(review, shown, userId));
      const notification = `${fullNameOf(database, review.submitterId)} asks you to approve “${review.reviewName}”`;
      const told = { projectId, receiverId: userId, extraUserIds: [], ...filesTabLink('Approval Status'), notification };
      addNotification(caller, told, review.submitterId);
    }
  }

  for (const { _id, isSendForApproval = false, approvalRequestTo } of files) {
    const approver = awaited.get(_id) ?? '';
    if (isSendForApproval === awaited.has(_id) && approvalRequestTo === approver) continue;
    database.change<File>('files', _id, { isSendForApproval: awaited.has(_id), approvalRequestTo: approver });
  }
}
