import type { FileEntry } from '../../src/domain/tasks/types.ts';

/** In "comments": what was said about anything in a project. */
export type Comment = {
  projectId: string;
  featureName: string;
  text: string;
  createdBy: string;
  taskId?: string;
  /** The quotation, or the `_uid` of the item in it. */
  boqUid?: string;
  itemUid?: string;
  /** The minutes; `itemUid` names the material in them. */
  momId?: string;
  /** A file of a project's first list. */
  fileId?: string;
  /** Whoever commented on an item, as they were called then. */
  name?: string;
  fileLink?: FileEntry[];
};
