import { z } from 'zod';
import { type Caller, followedProjects, livingProjects, reachProject } from '../access.ts';
import type { Stored } from '../database.ts';
import type { Project, Timeline } from '../records.ts';
import { id, line, link, list, text } from '../schemas.ts';
import { own, refuse, type Route, route, sharedRoute } from '../service.ts';
import { assigneeOf, type StoredTask, tasksOf, timelineGroups, timelinesOf, withParts } from './tasks.ts';


/** The wanted tasks of these projects, each with its project's name. */
function listed(caller: Caller, projects: (Project & Stored)[], wanted: (task: StoredTask) => boolean = () => true) {
  const names = new Map(projects.map(({ _id, name }) => [_id, name]));
  return tasksOf(caller, projects)
    .filter(wanted)
    .map((task) => ({ ...task, projectName: names.get(task.projectId) }));
}

function reachTask(caller: Caller, taskId: string) {
  const task = own<StoredTask>(caller, 'tasks', taskId);
  const project = reachProject(caller, task.projectId);
  return task.isDeleted ? refuse(404, 'No such task') : { task, project };
}

export const taskRoutes: Route[] = [
  route('GET', '/api/timelines2/get-all-tasks', { run: (call) => listed(call, followedProjects(call)) }),
  route('GET', '/api/timelines2/get-my-tasks', {
    run: (call) => listed(call, livingProjects(call), (task) => assigneeOf(task) === call.user._id),
  }),
  route('GET', '/api/timelines2/get-assigned-tasks', {
    run: (call) => listed(call, livingProjects(call), (task) => task.assignedBy === call.user._id),
  }),

  route('GET', '/api/timelines2/get-observations', {
    // All of the project, those given to the caller, those that the caller gave.
    query: z.object({ projectId: id, type: z.enum(['1', '2', '3']) }),
    run: (call) => {
      const { type, projectId } = call.query;
      const me = call.user._id;
      return tasksOf(call, [reachProject(call, projectId)]).filter(
        (task) =>
          task.observationName !== undefined &&
          (type === '1' || (type === '2' ? assigneeOf(task) : task.assignedBy) === me),
      );
    },
  }),

  route('GET', '/api/timelines2/get-specific-task', {
    query: z.object({ id }),
    run: (call) => {
      const { task, project } = reachTask(call, call.query.id);
      return withParts(task, tasksOf(call, [project]));
    },
  }),

  sharedRoute('POST', '/api/timelines2/get-project-timeline-tasks', {
    query: z.object({ projectId: id }),
    run: (call) => timelineGroups(call, reachProject(call, call.query.projectId)),
  }),

  sharedRoute('GET', '/api/timelines2/get-timeline', {
    query: z.object({ id }),
    run: (call) => {
      const project = reachProject(call, own<Timeline>(call, 'timelines', call.query.id).projectId);
      const timeline = timelinesOf(call, project).find(({ _id }) => _id === call.query.id);
      if (!timeline) return refuse(404, 'No such timeline');
      const tasks = tasksOf(call, [project]);
      const ofTimeline = tasks.filter((task) => task.timelineId === timeline._id && task.task_id === undefined);
      return { ...timeline, timlineTasks: ofTimeline.map((task) => withParts(task, tasks)) };
    },
  }),

  route('POST', '/api/timelines2/save-task-logs', {
    body: z.object({
      taskId: id,
      logText: text,
      isNewAdded: z.boolean().default(false),
      fileLink: list(z.looseObject({ link })).default([]),
      progress: z.union([line, z.number()]).optional(),
    }),
    run: (call) => {
      const { task } = reachTask(call, call.body.taskId);
      return call.database.add('taskLogs', call.firm, {
        ...call.body,
        projectId: task.projectId,
        logCreatedBy: call.user._id,
      });
    },
  }),

  route('GET', '/api/daily-report/get-tasks-tl', {
    run: (call) => {
      const tasks = listed(call, livingProjects(call));
      return tasks
        .filter((task) => task.task_id === undefined && assigneeOf(task) === call.user._id)
        .map((task) => ({ ...withParts(task, tasks), projectId: { _id: task.projectId, name: task.projectName } }));
    },
  }),

  route('GET', '/api/daily-report/get-daily-report', {
    run: ({ database, firm, user }) =>
      database.list<{ userId: string }>('dailyReports', firm).filter(({ userId }) => userId === user._id),
  }),

  route('GET', '/api/material-request/get-material-requests', {
    run: (call) => listed(call, followedProjects(call), (task) => task.MaterialRequestId !== undefined),
  }),
];
