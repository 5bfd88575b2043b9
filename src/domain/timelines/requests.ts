import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { FileEntry, TaskRecord } from '../tasks/types';
import type { ProjectTimelineGroup, TimelineRecord, TimelineTree } from './types';

const timelines = (name: string, query: Parameters<typeof url>[2]) => url(constants.PMT_BASE, `/api/timelines2/${name}`, query);

export const getTimelines = (projectId: string) => getReq<TimelineRecord[]>(timelines('get-timelines', { projectId }));

export const getTimeline = (id: string) => getReq<TimelineTree>(timelines('get-timeline', { id }));

/** The tasks of each of a project's timelines. */
export const getProjectTimelines = (projectId: string) =>
  postReq<ProjectTimelineGroup[]>(timelines('get-project-timeline-tasks', { projectId }));

export const renameTimeline = (timelineId: string, timelineName: string) =>
  postReq(timelines('edit-timeline', { timelineId }), { timelineName });

export type NewTimelineTask = {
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
  postReq<TaskRecord>(timelines('add-task', { userId: signedInUserId() }), task, undefined, saveHeader(saveId));
