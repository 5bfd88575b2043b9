import { type Caller, follows, followsAll, reachProject, recordsOf, undeletedProjects } from '../access.ts';
import type { Stored } from '../database.ts';
import { actorFor, whoCanAct } from '../people/actors.ts';
import type { Project } from '../projects/records.ts';
import { refuse, requireRecord } from '../service.ts';
import type { Task, Timeline } from './records.ts';

export type StoredTask = Task & Stored;

export const isDone = (task: Task) => task.status === 2;

export const isIssue = ({ newTaskType }: Task) => newTaskType === 'Issue';

/** Returns the id of the user who gets a task's menu: its assigner, or the owner if the assigner has left the firm. */
export const assignerOf = (caller: Caller, { assignedBy }: Pick<Task, 'assignedBy'>) => actorFor(caller, assignedBy);

/**
 * Returns the id of the user who can report on a task: its assignee, or the user who assigned it if the assignee has left
 * the firm. A to-do that hasn't begun stays with its assignee, because its menu can assign it to somebody else.
 */
export const assigneeOf = (caller: Caller, task: Task): string =>
  task.taskType === 'Todo' && task.status === 0 ? task.assignedTo : whoCanAct(caller, [task.assignedTo, task.assignedBy])[0];

export const tasksOf = (caller: Caller, projects: Stored[]): StoredTask[] =>
  recordsOf<Task>(caller, 'tasks', projects).filter((task) => !task.isDeleted);

/** Returns the tasks that are assigned to the caller. */
export const ownTasks = ({ database, user }: Caller): StoredTask[] =>
  database
    .where<Task>('tasks', 'assignedTo', user._id)
    .filter(({ isDeleted, projectId }) => !isDeleted && database.get<Project>('projects', projectId)?.isDeleted !== true);

/** Returns the tasks that the caller follows: for owners and administrators all of the firm's, for others only their own. */
export const followedTasks = (caller: Caller): StoredTask[] =>
  followsAll(caller) ? tasksOf(caller, undeletedProjects(caller)) : ownTasks(caller);

/** Returns a project's timelines. Clients get only the shared ones. */
export const timelinesOf = (caller: Caller, project: Stored) =>
  recordsOf<Timeline>(caller, 'timelines', [project]).filter(
    (timeline) => !caller.user.isClient || timeline.isSharedWithClient,
  );

/** Extends a timeline so that it covers all its tasks: nobody can move the timeline itself when a task is overdue. */
export function coveringTasks<T extends Timeline & Stored>(timeline: T, tasks: StoredTask[]): T {
  const work = tasks.filter((task) => task.timelineId === timeline._id && !isIssue(task));
  const [startDate] = [timeline, ...work].map((one) => one.startDate).filter(Boolean).sort();
  const endDate = [timeline, ...work].map((one) => one.endDate).filter(Boolean).sort().at(-1);
  return { ...timeline, startDate, endDate };
}

export function reachTimeline(caller: Caller, id: string): Timeline & Stored {
  const { projectId } = requireRecord<Timeline>(caller, 'timelines', id);
  const timeline = timelinesOf(caller, reachProject(caller, projectId)).find(({ _id }) => _id === id);
  return timeline ?? refuse(404, 'No such timeline');
}

/**
 * Returns a task if the caller may read it. Staff may read all tasks of the firm, clients only those in the shared
 * timelines of their own projects.
 */
export function findTask(caller: Caller, id: string): StoredTask | undefined {
  const task = caller.database.get<Task>('tasks', id);
  const project = task && caller.database.get<Project>('projects', task.projectId);
  if (!project || project.firm !== caller.firm || project.isDeleted || task.isDeleted) return undefined;
  if (caller.user.isClient && !follows(caller.user, project)) return undefined;
  const isShown = !caller.user.isClient || timelinesOf(caller, project).some(({ _id }) => _id === task.timelineId);
  return isShown ? task : undefined;
}

export const reachTask = (caller: Caller, id: string): StoredTask => findTask(caller, id) ?? refuse(404, 'No such task');
