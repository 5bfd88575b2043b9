/*
 * Describes changes to a timeline's task list and its pending edits, which `timelineReducer`
 * applies.
 */
import { createAction } from '@reduxjs/toolkit';
import type { TaskRecord } from '@/domain/tasks/types';
import {
  CLEAR_EDIT_TIMELINE_OBJ,
  INITIALIZE_SINGLE_TIMELINE_TASKS_ARR,
  type TimelineEditValue,
  UPDATE_EDIT_TIMELINE_OBJ,
} from './types';

export const initializeSingleTimelineTasksArr = createAction<TaskRecord[]>(INITIALIZE_SINGLE_TIMELINE_TASKS_ARR);
/**
 * A date stays a `Date` until the next edit, which turns it into text.
 */
export const updateEditTimelineObj = createAction<{ key: string; value: TimelineEditValue }>(UPDATE_EDIT_TIMELINE_OBJ);
export const clearEditTimelineObj = createAction(CLEAR_EDIT_TIMELINE_OBJ);
