import type { ProjectTimelineGroup, TimelineTask } from '@/domain/timelines/types';
import { fullDaysSinceEnd, groupTasks, rowOf, titleOf } from './grouping';

const today = new Date('2026-07-15T14:00:00+02:00');
const taskFrom = (startDate: string, endDate: string, more: Partial<TimelineTask> = {}) =>
  ({ _id: 'task', taskType: 'Timeline', startDate, endDate, assignedToId: 'me', ...more }) as TimelineTask;
const timeline = (...tasks: TimelineTask[]): ProjectTimelineGroup => ({
  _id: 'p1',
  name: 'Villa Rosa',
  timelineDetails: { _id: 't1', timelineName: 'site work', startDate: '', endDate: '2026-08-02T10:00:00Z' },
  tasks,
});

test.each([
  ['ended yesterday', '2026-07-01T10:00:00Z', '2026-07-14T18:00:00Z', 'delayed'],
  ['ends today', '2026-07-01T10:00:00Z', '2026-07-15T18:00:00Z', 'inProgress'],
  ['is today only', '2026-07-15T06:00:00Z', '2026-07-15T18:00:00Z', 'inProgress'],
  ['ends tomorrow', '2026-07-01T10:00:00Z', '2026-07-16T18:00:00Z', 'inProgress'],
  ['starts today', '2026-07-15T20:00:00Z', '2026-07-16T18:00:00Z', 'inProgress'],
  ['starts after midnight here, today in UTC', '2026-07-15T22:30:00Z', '2026-07-16T23:00:00Z', 'upcoming'],
  ['has no start', '', '2026-07-16T18:00:00Z', undefined],
  ['has no end', '2026-07-01T10:00:00Z', '', undefined],
])('a task that %s', (_, start, end, band) => {
  const bands = groupTasks(timeline(taskFrom(start, end)), 'projectTimeline', 'me', today);
  expect(Object.entries(bands).find(([, tasks]) => tasks.length > 0)?.[0]).toBe(band);
});

test('"My Task" holds only what is assigned to the user, and late tasks carry their project', () => {
  const late = { startDate: '2026-07-01T10:00:00Z', endDate: '2026-07-02T10:00:00Z' };
  const group = timeline(
    taskFrom(late.startDate, late.endDate, { _id: 'own', projectId: 'p1' }),
    taskFrom(late.startDate, late.endDate, { _id: 'part', assignedToId: 'other', subTaskAssignedTo: 'me' }),
  );
  expect(groupTasks(group, 'myTask', 'me', today).delayed).toEqual([
    expect.objectContaining({ _id: 'own', projectId: { _id: 'p1', name: 'Villa Rosa' } }),
  ]);
  expect(groupTasks(group, 'projectTimeline', 'me', today).delayed).toHaveLength(2);
});

test.each([
  ['at midnight three days ago', '2026-07-11T22:00:00Z', 3],
  ['yesterday evening', '2026-07-14T16:00:00Z', 0],
])('a task that should have ended %s', (_, end, days) => expect(fullDaysSinceEnd(taskFrom('', end), today)).toBe(days));

test('a title leaves out dates that are not set', () => {
  expect(titleOf(timeline())).toEqual({ name: 'Site Work', dates: ' - 02 Aug 26' });
});

test.each([
  ['myTask', { taskType: 'SubTask', taskName: 'x', subTaskName: 'fix tiles', progress: 40 }, 'Fix Tiles', '40'],
  ['myTask', { taskType: 'Dependencies', dependencyName: 'no power', progress: '40%' }, 'No Power', '40%'],
  ['myTask', { taskType: 'Timeline', taskName: 'paint walls', progress: '0%' }, 'Paint Walls', '0%'],
  ['projectTimeline', { taskType: 'SubTask', taskName: '', subTaskName: 'fix tiles', progress: 40 }, 'fix tiles', '40%'],
  ['projectTimeline', { taskType: 'Observation', observationName: 'a crack', progress: '40%' }, 'a crack', '40%'],
] as const)('a row in %s of %j', (view, task, name, progress) => {
  expect(rowOf(taskFrom('', '', task), view, 'me')).toMatchObject({ name, progress });
});
