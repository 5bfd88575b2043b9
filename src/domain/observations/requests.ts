import { post } from '@/services/operations';
import { signedInUserId } from '@/services/signedInUser';
import type { FileEntry } from '../tasks/types';
import type { NewObservation } from './types';

export const saveObservation = (observation: NewObservation, saveId: string) =>
  post('/api/timelines2/save-observation', observation, {}, saveId);

type TaskOfObservation = {
  projectId: string;
  taskName: string;
  assignedBy: string;
  assignedTo: string;
  brief: string;
  fileLink: FileEntry[];
  startDate: string;
  endDate: string;
  numberOfDays: number;
};

/**
 * Creates the task of an accepted observation. The observation's id is the `saveId`, so repeated requests create only one
 * task.
 */
export const makeTask = (observationId: string, task: TaskOfObservation) =>
  post('/api/timelines2/add-task', task, { userId: signedInUserId() }, observationId);
