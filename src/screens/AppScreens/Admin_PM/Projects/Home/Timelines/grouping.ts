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
  if (!start.isValid() || !end.isValid() || end.isBefore(today)) return undefined;
  return start.isAfter(today) ? 'upcoming' : 'inProgress';
}

/** Groups a timeline's tasks into overdue, in progress and upcoming on this day. The view "myTask" only has the user's own. */
export function groupTasks(group: ProjectTimelineGroup, view: View, userId: string, day: Date) {
  const today = dayjs(day).startOf('day');
  const bands: Record<Band, TimelineTask[]> = { delayed: [], inProgress: [], upcoming: [] };
  for (const task of group.tasks) {
    const band = view === 'projectTimeline' || task.assignedToId === userId ? bandOf(task, today) : undefined;
    // The screen of an overdue task needs the name of its project.
    const project = { _id: group._id, name: group.name };
    if (band) bands[band].push(band === 'delayed' ? { ...task, projectId: project } : task);
  }
  return bands;
}

/** Returns how many whole days ago a task should have ended. */
export const fullDaysSinceEnd = ({ endDate }: TimelineTask, day: Date) => dayjs(day).startOf('day').diff(endDate, 'day');

const shortDay = (date: string) => (date === '' ? '' : dayjs(date).format('DD MMM YY'));

/** Returns the name and dates for a timeline's title. A date that isn't set stays empty. */
export const titleOf = ({ timelineDetails: { timelineName, startDate, endDate } }: ProjectTimelineGroup) => ({
  name: capitalised(timelineName),
  dates: `${shortDay(startDate)} - ${shortDay(endDate)}`,
});

const names: Record<string, 'observationName' | 'dependencyName' | 'subTaskName'> = {
  Observation: 'observationName',
  Dependencies: 'dependencyName',
  SubTask: 'subTaskName',
};

/** Returns the texts of a task's row. The two views write name and progress differently. */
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
