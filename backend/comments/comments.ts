import type { Caller } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Comment } from './records.ts';

/** Returns the firm's comments that pass the test. */
export const commentsWhere = ({ database, firm }: Pick<Caller, 'database' | 'firm'>, test: (comment: Comment) => boolean): (Comment & Stored)[] =>
  database.list<Comment>('comments', firm).filter(test);
