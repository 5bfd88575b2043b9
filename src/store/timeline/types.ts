import type { FileEntry, TaskRecord } from '@/domain/tasks/types';

export const INITIALIZE_SINGLE_TIMELINE_TASKS_ARR = 'INITIALIZE_SINGLE_TIMELINE_TASKS_ARR';
export const UPDATE_EDIT_TIMELINE_OBJ = 'UPDATE_EDIT_TIMELINE_OBJ';
export const CLEAR_EDIT_TIMELINE_OBJ = 'CLEAR_EDIT_TIMELINE_OBJ';

/**
 * Pending edits to the open timeline. A key names the element and its field, joined by "#":
 * "MT", timeline, task, field; "MTST", timeline, task, subtask, field; "T", timeline, "TN".
 * Fields: "TN" name, "AT" assignee, "SD" start, "ED" end, "N" note, "F" files.
 */
export type TimelineEdits = { [timelineEditKey: string]: TimelineEditValue };
export type TimelineEditValue = string | FileEntry[] | Date;

export type TimelineState = {
  singleTimelineTasksArr: TaskRecord[];
  editTimelineObj: TimelineEdits;
};
