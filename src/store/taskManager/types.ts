import type { MaterialRequestDraft, MaterialRequestItem, WorkOrderItem } from '@/domain/material/types';
import type { FileEntry } from '@/domain/tasks/types';
import type { AnyRecord } from '../records';

export const UPDATE_CREATE_TASK_OBJ = 'UPDATE_CREATE_TASK_OBJ';
export const CLEAR_CREATE_TASK_OBJ = 'CLEAR_CREATE_TASK_OBJ';
export const INITIALIZE_TASKS_ARR = 'INITIALIZE_TASKS_ARR';
export const UPDATE_CREATE_TASK_OBJ_MR = 'UPDATE_CREATE_TASK_OBJ_MR';
export const CLEAR_CREATE_TASK_OBJ_MR = 'CLEAR_CREATE_TASK_OBJ_MR';
export const UPDATE_CREATE_TASK_OBJ_MR_SELECTED_WO = 'UPDATE_CREATE_TASK_OBJ_MR_SELECTED_WO';
export const CLEAR_CREATE_TASK_OBJ_MR_SELECTED_WO = 'CLEAR_CREATE_TASK_OBJ_MR_SELECTED_WO';
export const UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO = 'UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO';
export const UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_ADD_MATERIAL =
  'UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_ADD_MATERIAL';
export const UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_MATERIAL_INFO =
  'UPDATE_CREATE_TASK_OBJ_MR_FINAL_SELECTED_WO_MATERIAL_INFO';
export const UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION =
  'UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION';
export const UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_ADD_MATERIAL =
  'UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_ADD_MATERIAL';
export const UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_MATERIAL_INFO =
  'UPDATE_CREATE_TASK_OBJ_MR_ADD_ITEM_OUTSIDE_QUOTATION_MATERIAL_INFO';
export const UPDATE_TASK = 'UPDATE_TASK';
export const CLEAR_UPDATE_TASK = 'CLEAR_UPDATE_TASK';

export type TaskDraft = {
  projectId: string;
  taskName: string;
  assignedBy: string;
  assignedTo: string;
  brief: string;
  fileLink: unknown[];
  startDate: Date;
  endDate: Date;
  numberOfDays: number;
};

export type MaterialItem = MaterialRequestItem;

/** The fields that the store keeps of an item selected in the work-order picker. */
export type TickedItem = Pick<WorkOrderItem, '_id' | 'itemUid' | 'itemdesc' | 'unit' | 'price'> & { itemId?: string };

/** An item that the user has just selected in the work-order picker, or confirmed before. */
export type SelectedItem = TickedItem | (MaterialItem & { _id?: undefined });

/** An edit of one material of an item. */
export type PartEdit = {
  parentIndex: number;
  childIndex: number;
} & ({ key: 'partName' | 'unit' | 'quantity'; value: string } | { key: 'removeMaterial'; value?: unknown });

/** An edit of an item outside the quotation: changes a text, or removes the item. */
export type ItemEdit = { parentIndex: number; childIndex?: number } & (
  | { key: 'itemName'; value: string }
  | { key: 'itemdesc'; value: string }
  | { key: 'removeItem' }
);

/**
 * Pending edits to a task tree. A key names the element and its field, joined by "#": "MT", task, field;
 * "MTDT", task, dependency, field; "MTST", task, subtask, field; "MTSTDT", task, subtask, its dependency, field.
 * Fields: "N" note, "S" status (0 to 3), "P" progress ("40%"), "F" files.
 */
export type TaskEdits = { [updateTaskKey: string]: TaskEditValue };
export type TaskEditValue = string | number | FileEntry[];

export type TaskManagerState = {
  createTaskObj: TaskDraft;
  tasksArr: AnyRecord[];
  createTaskObjMR: MaterialRequestDraft;
  createTaskObjMRSelectedWO: SelectedItem[];
  createTaskObjMRFinalSelectedWO: MaterialItem[];
  createTaskObjMRWOOutQuo: MaterialItem[];
  updateTaskObj: TaskEdits;
};

/** One field of a record with its new value. */
export type FieldEdit<T> = { [Key in keyof T]: { key: Key; value: T[Key] } }[keyof T];
