import { z } from 'zod';
import type { FileReview } from '../../src/domain/files/types.ts';
import { reachProject, recordsOf } from '../access.ts';
import { fullNameOf } from '../people/users.ts';
import { id, unread } from '../schemas.ts';
import { route } from '../service.ts';
import type { Review } from './records.ts';
import { fileAnswer, livingFiles } from './tree.ts';

export const reviewRoutes = [
  route('GET', '/api/file/get-reviews', {
    right: 'fileManager.view',
    query: z.object({ projectId: id, flag: unread }),
    run: (call): FileReview[] => {
      const project = reachProject(call, call.query.projectId);
      const files = new Map(livingFiles(call, [project]).map((file) => [file._id, file]));
      return recordsOf<Review>(call, 'fileReviews', [project]).map((review) => ({
        ...review,
        submitterName: fullNameOf(call.database, review.submitterId),
        fileIdsDetails: review.fileIds.flatMap((fileId) => files.get(fileId) ?? []).map((file) => fileAnswer(file, project)),
      }));
    },
  }),
];
