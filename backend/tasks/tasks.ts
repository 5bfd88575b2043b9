import type { ProjectTimelineGroup, TimelineTask } from '../../src/domain/projects/types.ts';
import { type Caller, followsAll, livingProjects, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project, Task, Timeline } from '../records.ts';

export type StoredTask = Task & Stored;

export const nameOf = (task: Task) =>
  task.taskName || task.observationName || task.subTaskName || task.dependencyName || '';
export const startOf = (task: Task) => task.subTaskStartData ?? task.startDate;
export const endOf = (task: Task) => task.subTaskEndDate ?? task.dueDate ?? task.endDate;
export const assigneeOf = (task: Task) => task.subTaskAssignedTo ?? task.assignee?.userId ?? task.assignedTo;
export const isDone = (task: Task) => task.status === 2;

export const tasksOf = (caller: Caller, projects: Stored[]): StoredTask[] =>
  recordsOf<Task>(caller, 'tasks', projects).filter((task) => !task.isDeleted);

/** Owners and administrators follow the whole firm's tasks, everybody else their own. */
export const followedTasks = (caller: Caller): StoredTask[] =>
  tasksOf(caller, livingProjects(caller)).filter((task) => followsAll(caller) || assigneeOf(task) === caller.user._id);

const issuesOn = (tasks: StoredTask[], id: string) =>
  tasks.filter((task) => task.task_id === id && task.newTaskType === 'Issue');

/** A task with its subtasks and issues inside it. */
export const withParts = (task: StoredTask, tasks: StoredTask[]) => ({
  ...task,
  dependencies: issuesOn(tasks, task._id),
  subTasks: tasks
    .filter((part) => part.task_id === task._id && part.newTaskType !== 'Issue')
    .map((part) => ({ ...part, subTaskDependencies: issuesOn(tasks, part._id) })),
});

/** A project's timelines; its client sees those that are shared. */
export const timelinesOf = (caller: Caller, project: Stored) =>
  recordsOf<Timeline>(caller, 'timelines', [project]).filter(
    (timeline) => !caller.user.isClient || timeline.isSharedWithClient,
  );

/** A project's timelines, each with its tasks, their subtasks and their issues in one list. */
export function timelineGroups(caller: Caller, project: Project & Stored): ProjectTimelineGroup[] {
  const tasks = tasksOf(caller, [project]);
  return timelinesOf(caller, project).map(({ _id, timelineName, startDate, endDate }) => ({
    _id: project._id,
    name: project.name,
    timelineDetails: { _id, timelineName, startDate, endDate },
    tasks: tasks
      .filter((task) => task.timelineId === _id)
      .map((task): TimelineTask => ({
        ...task,
        startDate: startOf(task) ?? '',
        endDate: endOf(task) ?? '',
        assignedToId: assigneeOf(task) ?? '',
        dependencies: issuesOn(tasks, task._id),
      })),
  }));
}
