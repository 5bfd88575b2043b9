/*
 * Describes the changes that `taskManagerReducer` carries out on the task draft, the material
 * request with its items, the task list and the pending edits. Work-order items pass through a
 * picker: reset the selection, toggle items, then confirm. Parts are addressed by the index of a
 * confirmed item, so their actions come after confirming. Items outside the quotation are added
 * directly.
 */
import { createAction } from '@reduxjs/toolkit';
import type { MaterialRequestDraft } from '@/domain/material/types';
import type { AnyRecord } from '../records';
import {
  CLEAR_CREATE_TASK_OBJ,
  CLEAR_CREATE_TASK_OBJ_MR,
  CLEAR_CREATE_TASK_OBJ_MR_SELECTED_WO,
  CLEAR_UPDATE_TASK,
  type FieldEdit,
  INITIALIZE_TASKS_ARR,
  type ItemEdit,
  type MaterialItem,
  type PartEdit,
  type TaskDraft,
  type TaskEditValue,
  type TickedItem,
  UPDATE_CREATE_TASK_OBJ,
  UPDATE_CREATE_TASK_OBJ_MR,
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION,
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_ADD_MATERIAL,
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_MATERIAL_INFO,
  UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO,
  UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_ADD_MATERIAL,
  UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_MATERIAL_INFO,
  UPDATE_CREATE_TASK_OBJ_MR_SELECTED_WO,
  UPDATE_TASK,
} from './types';

/**
 * `FieldEdit` ties the value to its key, so `{ key: 'numberOfDays', value: '3' }` does not
 * compile.
 */
export const updateCreateTaskObj = createAction<FieldEdit<TaskDraft>>(UPDATE_CREATE_TASK_OBJ);
export const clearCreateTaskObj = createAction(CLEAR_CREATE_TASK_OBJ);
export const initializeTasksArr = createAction<AnyRecord[]>(INITIALIZE_TASKS_ARR);

export const updateCreateTaskObjMR = createAction<FieldEdit<MaterialRequestDraft>>(UPDATE_CREATE_TASK_OBJ_MR);
/**
 * Drops the selected, confirmed and outside items along with the draft's fields.
 */
export const clearCreateTaskObjMR = createAction(CLEAR_CREATE_TASK_OBJ_MR);

/** Selects an item in the work-order picker, or deselects it. */
export const updateCreateTaskObjMRSelectedWO = createAction<TickedItem>(UPDATE_CREATE_TASK_OBJ_MR_SELECTED_WO);
/** Resets the picker's selection to the confirmed items. */
export const clearCreateTaskObjMRSelectedWO = createAction(CLEAR_CREATE_TASK_OBJ_MR_SELECTED_WO);
/** Confirms the picker's selection. */
export const updateCreateTaskObjMRFinalSelectedWO = createAction(UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO);
/**
 * The payload is the index of the confirmed item that gets one more blank part.
 */
export const updateCreateTaskObjMRFinalSelectedWOAddMaterial = createAction<number>(
  UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_ADD_MATERIAL,
);
/**
 * `parentIndex` is the place of the item and `childIndex` that of the part. Removing a part moves
 * the later ones down by one.
 */
export const updateCreateTaskObjMRFinalSelectedWOMaterialInfo = createAction<PartEdit>(
  UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_MATERIAL_INFO,
);

/**
 * Appends to the outside items, so sending the same item twice lists it twice.
 */
export const updateCreateTaskObjMRAddItemOutsideQuo = createAction<MaterialItem[]>(
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION,
);
export const updateCreateTaskObjMRAddItemOutsideQuoAddMaterial = createAction<number>(
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_ADD_MATERIAL,
);
/**
 * "removeMaterial" takes out one part and needs `childIndex`; "removeItem" takes out the whole
 * item.
 */
export const updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo = createAction<PartEdit | ItemEdit>(
  UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_MATERIAL_INFO,
);

/** Sets a pending edit. The value "delete" removes it, except for a note, whose text may be this word. */
export const updateTask = createAction<{ key: string; value: TaskEditValue }>(UPDATE_TASK);
export const clearUpdateTask = createAction(CLEAR_UPDATE_TASK);
