import dayjs, { type Dayjs } from 'dayjs';
import { nameOf } from '@/domain/tasks/standing';
import type { ProjectTimelineGroup, TimelineTask } from '@/domain/timelines/types';
import { capitalised } from '@/services/names';

export type View = 'myTask' | 'projectTimeline';
export type Band = 'delayed' | 'inProgress' | 'upcoming';

function bandOf({ startDate, endDate }: TimelineTask, today: Dayjs): Band | undefined {
  const start = dayjs(startDate).startOf('day');
  const end = dayjs(endDate).startOf('day');
  if (today.isAfter(start) && today.isAfter(end)) return 'delayed';
  // What ends today is neither late nor still under way.
  if (!end.isAfter(today)) return undefined;
  if (start.isAfter(today)) return 'upcoming';
  return start.isValid() ? 'inProgress' : undefined;
}

/** A timeline's tasks by where they stand on this day; in the view "myTask" only the user's own. */
export function groupTasks(group: ProjectTimelineGroup, view: View, userId: string, day = new Date()) {
  const today = dayjs(day).startOf('day');
  const bands: Record<Band, TimelineTask[]> = { delayed: [], inProgress: [], upcoming: [] };
  for (const task of group.tasks) {
    const band = view === 'projectTimeline' || task.assignedToId === userId ? bandOf(task, today) : undefined;
    // The screen of a late task wants its project's name.
    const project = { _id: group._id, name: group.name };
    if (band) bands[band].push(band === 'delayed' ? { ...task, projectId: project } : task);
  }
  return bands;
}

/** Whole days since a task should have ended. */
export const fullDaysSinceEnd = ({ endDate }: TimelineTask, day = new Date()) => dayjs(day).startOf('day').diff(endDate, 'day');

const shortDay = (date: string) => (date === '' ? '' : dayjs(date).format('DD MMM YY'));

/** The title's name and dates; a date that is not set shows as nothing. */
export const titleOf = ({ timelineDetails: { timelineName, startDate, endDate } }: ProjectTimelineGroup) => ({
  name: capitalised(timelineName),
  dates: `${shortDay(startDate)} - ${shortDay(endDate)}`,
});

const names: Record<string, 'observationName' | 'dependencyName' | 'subTaskName'> = {
  Observation: 'observationName',
  Dependencies: 'dependencyName',
  SubTask: 'subTaskName',
};

/** What a row says of its task; the two views write some of it differently. */
export function rowOf(task: TimelineTask, view: View, userId: string) {
  const progress = String(task.progress);
  if (view === 'myTask') {
    return { name: capitalised(task[names[task.taskType] ?? 'taskName'] ?? ''), progress, isOwn: false };
  }
  return {
    name: nameOf(task),
    progress: progress.includes('%') ? progress : `${progress}%`,
    isOwn: [task.assignedToId, task.subTaskAssignedTo].includes(userId),
  };
}
