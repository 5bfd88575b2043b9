import { z } from 'zod';
import { approverTypes, awaitedApprovers, isApproved, mostApprovers } from '../../src/domain/files/reviews.ts';
import type { FileReview } from '../../src/domain/files/types.ts';
import { type Caller, reachProject, undeletedProjects } from '../access.ts';
import { addNotification } from '../notifications/routes.ts';
import { checkApprovers, checkViewers } from '../people/approvers.ts';
import { fullNameOf } from '../people/users.ts';
import { id, ignored, list, moment, shortText, text } from '../schemas.ts';
import { refuse, route } from '../service.ts';
import { filesToReview, reviewsIn, type StoredReview, updateApprovalRequests } from './approvals.ts';
import type { File, Review } from './records.ts';
import { checkFiles, filesIn, filesTabLink } from './tree.ts';

const approver = z.object({ userId: id, sequence: z.number(), approverType: z.enum(approverTypes) });

/** Stores the caller's approval of a review that waits for them. */
function approve(caller: Caller, review: StoredReview) {
  const { database, user } = caller;
  const approvers = review.approvers.map((one) => (one.userId === user._id ? { ...one, isApproved: true } : one));
  const approved = database.change<Review>('fileReviews', review._id, { approvers });
  if (isApproved(approved)) {
    const isOwn = approvers.every(({ userId }) => userId === review.submitterId);
    for (const file of filesToReview(caller, review)) {
      // A file that is already in execution keeps that status.
      const status = file.status === 3 ? 3 : 2;
      database.change<File>('files', file._id, { status, [isOwn ? 'isSelfApproved' : 'isApproved']: true });
    }
  }
  updateApprovalRequests(caller, review.projectId);
  addNotification(caller, {
    projectId: review.projectId,
    receiverId: review.submitterId === user._id ? undefined : review.submitterId,
    extraUserIds: review.watchers,
    ...filesTabLink('Approval Status'),
    notification: `${user.fullName} approved “${review.reviewName}”`,
  });
}

export const reviewRoutes = [
  route('GET', '/api/file/get-reviews', {
    right: 'fileManager.view',
    query: z.object({ projectId: id, flag: ignored }),
    run: (call): FileReview[] => {
      const project = reachProject(call, call.query.projectId);
      const shown = filesIn(call, project);
      return reviewsIn(call, [project]).map((review) => ({
        ...review,
        submitterName: fullNameOf(call.database, review.submitterId),
        fileIdsDetails: shown(review.fileIds),
      }));
    },
  }),

  route('POST', '/api/file/create-review', {
    right: 'fileManager.view',
    once: true,
    query: z.object({ submitterId: ignored }),
    body: z.object({
      reviewName: shortText.min(1),
      fileIds: list(id).refine((ids) => ids.length > 0),
      description: text,
      dueDate: moment,
      approvers: list(approver).refine((approvers) => approvers.length > 0),
      watchers: list(id).refine((watchers) => watchers.length > 0),
      projectId: id,
    }),
    run: (call) => {
      const { approvers, watchers, fileIds, dueDate, ...review } = call.body;
      const project = reachProject(call, review.projectId);
      const [{ approverType }] = approvers;
      const people = new Set(approvers.map(({ userId }) => userId));
      const isOneKind = approvers.every((one) => one.approverType === approverType);
      if (!isOneKind || people.size < approvers.length || people.size > mostApprovers[approverType]) {
        refuse(400, `A ${approverType} asks ${mostApprovers[approverType]} people at most, each of them once`);
      }
      checkFiles(call, project, fileIds);
      checkApprovers(call, project, 'fileManager', [...people]);
      checkViewers(call, project, 'fileManager', watchers);
      const { _id } = call.database.add<Review>('fileReviews', call.firm, {
        ...review,
        fileIds,
        watchers,
        dueDate: new Date(dueDate).toISOString(),
        approvers: approvers.toSorted((a, b) => a.sequence - b.sequence),
        submitterId: call.user._id,
      });
      updateApprovalRequests(call, project._id);
      return { _id };
    },
  }),

  // Approves every review that waits for the caller and contains only the given files.
  route('POST', '/api/file/approve-file', {
    right: 'fileManager.approval',
    body: z.object({ fileId: list(id), approverType: ignored }),
    run: (call) => {
      const given = new Set(call.body.fileId);
      const mine = reviewsIn(call, undeletedProjects(call)).filter(
        ({ fileIds, approvers }) => fileIds.every((one) => given.has(one)) && approvers.some(({ userId }) => userId === call.user._id),
      );
      const open = mine.filter((review) => awaitedApprovers(review).includes(call.user._id));
      // A colleague may have archived the files since the caller was asked.
      const waiting = open.filter((review) => filesToReview(call, review).length > 0);
      // The caller has approved already: the app has repeated the request after a lost answer.
      const isDone = open.length === 0 && mine.some(({ approvers }) => approvers.some((one) => one.userId === call.user._id && one.isApproved));
      if (waiting.length === 0 && !isDone) refuse(409, 'Nobody waits for your approval of these files');
      for (const review of waiting) approve(call, review);
      return {};
    },
  }),
];
