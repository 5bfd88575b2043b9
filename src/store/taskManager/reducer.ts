/*
 * Keeps the drafts of a task and a material request, the task list and the pending task edits. The
 * cases change an Immer draft in place, from which the next state is made. Work-order items go
 * from the picker's selection to the confirmed list, where their parts are edited; reopening the
 * picker copies them back. Items outside the quotation have their own list but share the part
 * editing.
 */
import { createReducer } from '@reduxjs/toolkit';
import type { MaterialRequestDraft } from '@/domain/material/types';
import { today } from '@/services/days';
import {
  clearCreateTaskObj,
  clearCreateTaskObjMR,
  clearCreateTaskObjMRSelectedWO,
  clearUpdateTask,
  initializeTasksArr,
  updateCreateTaskObj,
  updateCreateTaskObjMR,
  updateCreateTaskObjMRAddItemOutsideQuo,
  updateCreateTaskObjMRAddItemOutsideQuoAddMaterial,
  updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo,
  updateCreateTaskObjMRFinalSelectedWO,
  updateCreateTaskObjMRFinalSelectedWOAddMaterial,
  updateCreateTaskObjMRFinalSelectedWOMaterialInfo,
  updateCreateTaskObjMRSelectedWO,
  updateTask,
} from './actions';
import { blankPart, confirmSelection, editPart, positionInSelection } from './materialItems';
import type { TaskDraft, TaskManagerState } from './types';

/**
 * A function, because each new draft needs the current day; a constant would keep the day on which
 * the module was loaded.
 */
const blankTask = (): TaskDraft => ({
  projectId: '',
  taskName: '',
  assignedBy: '',
  assignedTo: '',
  brief: '',
  fileLink: [],
  startDate: today(),
  endDate: today(),
  numberOfDays: 0,
});

const blankMaterialRequest = (): MaterialRequestDraft => ({
  projectId: '',
  taskName: '',
  dueDate: today(),
  userId: '',
  assignee: { userId: '', name: '' },
  items: [],
});

const initial = (): TaskManagerState => ({
  createTaskObj: blankTask(),
  tasksArr: [],
  createTaskObjMR: blankMaterialRequest(),
  createTaskObjMRSelectedWO: [],
  createTaskObjMRFinalSelectedWO: [],
  createTaskObjMRWOOutQuo: [],
  updateTaskObj: {},
});

export const taskManagerReducer = createReducer(initial, (builder) => {
  builder
    .addCase(updateCreateTaskObj, (state, { payload: { key, value } }) => {
      // Assigning to `state.createTaskObj[key]` would not compile, because TypeScript doesn't
      // relate `value` to `key` once they are separate variables.
      state.createTaskObj = { ...state.createTaskObj, [key]: value };
    })
    .addCase(clearCreateTaskObj, (state) => {
      state.createTaskObj = blankTask();
    })
    .addCase(initializeTasksArr, (state, { payload }) => {
      state.tasksArr = payload;
    })
    .addCase(updateCreateTaskObjMR, (state, { payload: { key, value } }) => {
      state.createTaskObjMR = { ...state.createTaskObjMR, [key]: value };
    })
    .addCase(clearCreateTaskObjMR, (state) => {
      state.createTaskObjMR = blankMaterialRequest();
      // The items belong to the request, so all three lists go with it. The task draft and the
      // pending edits stay.
      state.createTaskObjMRSelectedWO = [];
      state.createTaskObjMRFinalSelectedWO = [];
      state.createTaskObjMRWOOutQuo = [];
    })
    .addCase(updateCreateTaskObjMRSelectedWO, ({ createTaskObjMRSelectedWO: selection }, { payload }) => {
      // A newly ticked item is found by its `_id`, one confirmed before by its `itemId`. Ticking
      // either kind again removes it.
      const at = positionInSelection(selection, payload._id);
      if (at < 0) selection.push(payload);
      else selection.splice(at, 1);
    })
    .addCase(clearCreateTaskObjMRSelectedWO, (state) => {
      // A new array, so that ticking in the picker leaves the confirmed list alone until the user
      // confirms.
      state.createTaskObjMRSelectedWO = [...state.createTaskObjMRFinalSelectedWO];
    })
    .addCase(updateCreateTaskObjMRFinalSelectedWO, (state) => {
      // The old confirmed list is an input too: it supplies the typed parts of items that were
      // ticked anew. The result has the order of the selection, and deselected items are gone.
      state.createTaskObjMRFinalSelectedWO = confirmSelection(
        state.createTaskObjMRSelectedWO,
        state.createTaskObjMRFinalSelectedWO,
      );
      // Because of this, the selection must be reset before the picker is used again: confirming
      // an empty selection leaves no items.
      state.createTaskObjMRSelectedWO = [];
    })
    .addCase(updateCreateTaskObjMRFinalSelectedWOAddMaterial, (state, { payload }) => {
      // The payload must be the index of an existing item, or reading `part` throws.
      state.createTaskObjMRFinalSelectedWO[payload].part.push(blankPart());
    })
    .addCase(updateCreateTaskObjMRFinalSelectedWOMaterialInfo, (state, { payload }) => {
      editPart(state.createTaskObjMRFinalSelectedWO[payload.parentIndex], payload);
    })
    .addCase(updateCreateTaskObjMRAddItemOutsideQuo, (state, { payload }) => {
      state.createTaskObjMRWOOutQuo.push(...payload);
    })
    .addCase(updateCreateTaskObjMRAddItemOutsideQuoAddMaterial, (state, { payload }) => {
      state.createTaskObjMRWOOutQuo[payload].part.push(blankPart());
    })
    .addCase(updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo, (state, { payload }) => {
      const item = state.createTaskObjMRWOOutQuo[payload.parentIndex];
      // Once the item's own edits are ruled out, the rest is a `PartEdit`, which `editPart`
      // handles as it does for work-order items.
      if (payload.key === 'removeItem') state.createTaskObjMRWOOutQuo.splice(payload.parentIndex, 1);
      else if (payload.key === 'itemName' || payload.key === 'itemdesc') item[payload.key] = payload.value;
      else editPart(item, payload);
    })
    .addCase(updateTask, (state, { payload: { key, value } }) => {
      // The field comes last in a key, so "#N" finds notes at each level, such as "MTST#t#s#N".
      // Deleting a key that isn't there changes nothing.
      if (value === 'delete' && !key.endsWith('#N')) delete state.updateTaskObj[key];
      else state.updateTaskObj[key] = value;
    })
    .addCase(clearUpdateTask, (state) => {
      state.updateTaskObj = {};
    });
});
