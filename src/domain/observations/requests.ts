import { constants } from '@/services/constants';
import { postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { NewObservation, Observation } from './types';

const { PMT_BASE } = constants;

export const saveObservation = (observation: NewObservation, saveId: string) =>
  postReq(url(PMT_BASE, '/api/timelines2/save-observation'), observation, undefined, saveHeader(saveId));

export const editObservation = (id: string, changes: Partial<Pick<Observation, 'assignedTo' | 'action'>>) =>
  postReq(url(PMT_BASE, '/api/timelines2/edit-observation', { id }), changes);

export type TaskOfObservation = {
  projectId: string;
  taskName: string;
  assignedBy: string;
  assignedTo: string;
  brief: string;
  fileLink: [];
  startDate: string;
  endDate: string;
  numberOfDays: number;
};

/** An observation becomes one task, however often that is sent. */
export const makeTask = (observationId: string, task: TaskOfObservation) =>
  postReq<{ _id: string; taskName: string }>(
    url(PMT_BASE, '/api/timelines2/add-task', { userId: signedInUserId() }),
    task,
    undefined,
    saveHeader(observationId),
  );
