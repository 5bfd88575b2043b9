import type { FileEntry } from '../../src/domain/tasks/types.ts';

/** A record of "comments": a comment on anything in a project. */
export type Comment = {
  projectId: string;
  featureName: string;
  text: string;
  createdBy: string;
  taskId?: string;
  /** The quotation that the comment is about. For an item of a quotation, `itemUid` is its `_uid` instead. */
  boqUid?: string;
  itemUid?: string;
  /** The minutes that the comment is about. `itemUid` is then the id of a material in them. */
  momId?: string;
  /** The id of the file in "drawings" that the comment is about. */
  fileId?: string;
  fileLink?: FileEntry[];
};
