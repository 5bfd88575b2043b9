import { get, post } from '@/services/operations';
import { signedInUserId } from '@/services/signedInUser';
import type { FileEntry } from '../tasks/types';

export const getTimelines = (projectId: string) => get('/api/timelines2/get-timelines', { projectId });

export const getTimeline = (id: string) => get('/api/timelines2/get-timeline', { id });

/** Loads the tasks of each of a project's timelines. */
export const getProjectTimelines = (projectId: string) =>
  post('/api/timelines2/get-project-timeline-tasks', undefined, { projectId });

export const renameTimeline = (timelineId: string, timelineName: string) =>
  post('/api/timelines2/edit-timeline', { timelineName }, { timelineId });

type NewTimelineTask = {
  projectId: string;
  timelineId: string;
  taskName: string;
  assignedBy: string;
  assignedTo: string;
  brief: string;
  fileLink: FileEntry[];
  startDate: Date;
  endDate: Date;
  numberOfDays: number;
};

export const addTimelineTask = (task: NewTimelineTask, saveId: string) =>
  post('/api/timelines2/add-task', task, { userId: signedInUserId() }, saveId);
