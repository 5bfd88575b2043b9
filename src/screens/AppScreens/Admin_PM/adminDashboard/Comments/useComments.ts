import { getAdminComments } from '@/domain/comments/requests';
import type { AdminCommentRecord } from '@/domain/comments/types';
import { listOf, useLoaded } from '@/services/loading';

const newestFirst = (comments: AdminCommentRecord[]) =>
  listOf(comments)?.slice().sort((one, other) => other.createdAt.localeCompare(one.createdAt));

/** Returns the comments in the user's projects. They load when `reload` is called. */
export const useComments = () => useLoaded('comments', getAdminComments, newestFirst, { atOnce: false });
