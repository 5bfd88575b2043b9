/*
 * Holds a single task, which starts as a placeholder with empty or neutral values, so that its
 * fields can be read before a task is set.
 */
import { createReducer } from '@reduxjs/toolkit';
import { setTaskData } from './actions';
import type { TaskManState } from './types';

const initial: TaskManState = {
  taskData: {
    __v: 0,
    _id: '',
    actualDate: '-',
    actualEndDate: '-',
    assignedBy: '',
    assignedTo: '',
    checkList: [],
    comments: [],
    createdAt: '-',
    dateUpdateFlag: 0,
    dependencies: [],
    endDate: '-',
    featureId: '',
    featureName: '',
    fileLink: [],
    isApprovedRequested: true,
    isDeleted: false,
    notes: [],
    priority: 0,
    progress: '0%',
    projectId: '',
    seenByReceiver: false,
    seenBySender: false,
    startDate: '-',
    state: 0,
    status: 1,
    subTasks: [],
    taskId: '',
    taskName: '',
    updatedAt: '-',
  },
};

export const TaskManReducer = createReducer(initial, (builder) => {
  builder.addCase(setTaskData, (state, { payload }) => {
    // Nothing is merged: a field that the payload lacks is then missing, and doesn't fall back to
    // the placeholder's value.
    state.taskData = payload;
  });
});
