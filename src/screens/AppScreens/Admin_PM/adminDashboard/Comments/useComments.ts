import { useLoaded } from '@/services/loading';
import { getAdminComments } from './requests';
import type { AdminCommentRecord } from './types';

const newestFirst = (comments: AdminCommentRecord[]) =>
  Array.isArray(comments) ? comments.toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)) : undefined;

/** The comments in the user's projects, once `reload` is called. */
export const useComments = () => useLoaded('comments', getAdminComments, newestFirst, { atOnce: false });
