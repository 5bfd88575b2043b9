import { z } from 'zod';
import { projectOf } from '../../src/domain/tasks/standing.ts';
import type { ProjectTaskGroup, TaskListFlag, TaskRecord } from '../../src/domain/tasks/types.ts';
import type { TimelineRecord, TimelineTree } from '../../src/domain/timelines/types.ts';
import { type Caller, checkStaff, followedProjects, projectFor, reachProject, undeletedProjects } from '../access.ts';
import type { Comment } from '../comments/records.ts';
import type { Stored } from '../database.ts';
import { checkRight } from '../people/rights.ts';
import type { Project } from '../projects/records.ts';
import { id, ignored, list, text } from '../schemas.ts';
import { type Call, checkSeen, refuse, requireRecord, route, sharedRoute } from '../service.ts';
import { byKind, singleTask, taskAnswers, timelineGroups, timelineWithTasks } from './answers.ts';
import { addDraft, addIssue, addSubTask, addTask, changeHours, editTask } from './changes.ts';
import { bodies, checkList, files, type NewItem } from './fields.ts';
import { addLog, commentCounts, commentsOn, logsOf, logTexts } from './logs.ts';
import type { Task, Timeline } from './records.ts';
import { assignerOf, coveringTasks, findTask, isDone, ownTasks, reachTask, reachTimeline, type StoredTask, tasksOf, timelinesOf } from './tasks.ts';

const flag = z.enum(['0', '1', '2']).transform((value) => Number(value) as TaskListFlag);

type Test = (task: StoredTask, caller: Caller) => boolean;

const wanted: Record<TaskListFlag, Test> = {
  0: (task, { user }) => task.assignedTo === user._id,
  // If somebody has left the firm, the owner also sees the open tasks that this person had assigned.
  1: (task, caller) => task.assignedBy === caller.user._id || (!isDone(task) && assignerOf(caller, task) === caller.user._id),
  2: () => true,
};

const byEnd = (a: Task, b: Task) => (a.endDate < b.endDate ? -1 : Number(a.endDate > b.endDate));

/** Returns tasks for a list, sorted by their end date. */
function listTasks(caller: Caller, projects: (Project & Stored)[], which: TaskListFlag): TaskRecord[] {
  const { tasks, listed } = taskAnswers(caller, projects);
  return tasks
    .filter((task) => wanted[which](task, caller))
    .sort(byEnd)
    .map(listed);
}

/**
 * Finds tasks in all projects. The user's own tasks may be in projects that aren't in the user's lists. The team's tasks
 * can be very many: these come only from the projects in the user's lists, as short rows.
 */
function findTasks(caller: Caller, which: TaskListFlag, isWanted: Test = wanted[which]) {
  const isOfTeam = which === 2;
  // Don't read all tasks of the firm for the user's own: everybody asks for these on starting the app.
  const own = which === 0 ? new Set(ownTasks(caller).map(({ projectId }) => projectId)) : undefined;
  const projects = isOfTeam ? followedProjects(caller) : undeletedProjects(caller).filter(({ _id }) => !own || own.has(_id));
  const { tasks, toRow, listed } = taskAnswers(caller, projects);
  return { found: tasks.filter((task) => isWanted(task, caller)), toAnswer: isOfTeam ? toRow : listed };
}

/** Yields tasks of all projects, sorted by their end date; or only the last ones, if the app asks for these. */
function* listAll(call: Call<unknown, unknown>, which: TaskListFlag, isWanted?: Test): Generator<TaskRecord> {
  const { found, toAnswer } = findTasks(call, which, isWanted);
  const count = call.requestedPart?.latest ?? found.length;
  for (const task of found.sort(byEnd).slice(-count)) yield toAnswer(task);
}

/**
 * Yields the tasks of the projects that a user has chosen for a daily report, sorted by their end date. Users report on their
 * own tasks: those of others come as short rows.
 */
function* listToReport(caller: Caller, projectIds: string[]): Generator<TaskRecord> {
  const chosen = new Set(projectIds);
  const { tasks, listed, toRow } = taskAnswers(caller, undeletedProjects(caller).filter(({ _id }) => chosen.has(_id)));
  for (const task of tasks.sort(byEnd)) yield task.assignedTo === caller.user._id ? listed(task) : toRow(task);
}

/** Yields the tasks of each project that has any, the newest project first. */
function* listByProject(caller: Caller, which: TaskListFlag): Generator<ProjectTaskGroup> {
  const { found, toAnswer } = findTasks(caller, which);
  const tasks = Map.groupBy(found, ({ projectId }) => projectId);
  for (const { _id, name } of undeletedProjects(caller).reverse()) {
    const tasksArray = tasks.get(_id)?.sort(byEnd).map(toAnswer);
    if (tasksArray) yield { _id, name, projectId: _id, projectName: name, tasksArray };
  }
}

const kindList = <Path extends string>(path: Path, which: TaskListFlag) =>
  route('GET', path, { run: (call) => listByProject(call, which).map(({ tasksArray }) => byKind(tasksArray)) });

const taskList = <Path extends string>(path: Path, which: TaskListFlag) => route('GET', path, { run: (call) => listAll(call, which) });

/** Fields that the app sends and the services ignore. */
const alsoSent = { projectId: ignored, timesheetId: ignored, phaseId: ignored, flag: ignored };

const taskAnswer = (caller: Caller, task: StoredTask) =>
  taskAnswers(caller, [reachProject(caller, task.projectId)]).listed(task);

/**
 * Defines a route that changes one item in a task's tree. Its query contains the ids on the way there: the task, perhaps a
 * subtask, and perhaps an issue on it.
 */
function itemRoute<Path extends string, Way extends string, Body extends z.ZodType>(
  path: Path,
  way: Way[],
  body: Body,
  run: (caller: Caller, item: StoredTask, body: z.infer<Body>) => StoredTask,
  once = false,
) {
  return route('POST', path, {
    once,
    query: z.object({ ...alsoSent, ...(Object.fromEntries(way.map((key) => [key, id])) as Record<Way, typeof id>) }),
    body,
    run(call) {
      const items = way.map((key) => reachTask(call, (call.query as Record<string, string>)[key]));
      const isThere = items.every(
        ({ task_id, subTask_id }, depth) => depth === 0 || (subTask_id ?? task_id) === items[depth - 1]._id,
      );
      const item = items[items.length - 1];
      if (!isThere) refuse(404, 'No such task');
      checkSeen(call, item);
      return taskAnswer(call, run(call, item, call.body));
    },
  });
}

const edit = <Path extends string, Way extends string>(path: Path, ...way: Way[]) => itemRoute(path, way, bodies.changes, editTask);

/**
 * Defines a route that adds a note. The app repeats the request after a lost answer, so a note that equals the last one
 * isn't added.
 */
const note = <Path extends string, Way extends string>(path: Path, ...way: Way[]) =>
  itemRoute(path, way, z.object({ text }), ({ database }, task, added) =>
    task.notes.at(-1)?.text === added.text ? task : database.change<Task>('tasks', task._id, { notes: [...task.notes, added] }),
  );

function raiseIssue(caller: Caller, task: StoredTask, item: NewItem): StoredTask {
  const issue = addIssue(caller, task, item);
  // Forms that send a `brief` also send their own log entry.
  if (item.brief === undefined) addLog(caller, task, logTexts.issue(issue.name), { fileLink: issue.fileLink });
  return issue;
}

export const taskRoutes = [
  taskList('/api/timelines2/get-all-tasks', 2),
  taskList('/api/timelines2/get-my-tasks', 0),
  taskList('/api/timelines2/get-assigned-tasks', 1),

  route('GET', '/api/timelines2/get-projects-by-userId', {
    query: z.object({ flag }),
    run: (call) => listByProject(call, call.query.flag),
  }),
  route('GET', '/api/timelines2/get-tasks-by-projectId', {
    query: z.object({ projectId: id, flag }),
    run: (call) => listTasks(call, [reachProject(call, call.query.projectId)], call.query.flag),
  }),
  route('POST', '/api/timelines2/get-tasks-by-projectId', {
    body: z.object({ projectId: list(id) }),
    run: (call) => listToReport(call, call.body.projectId),
  }),
  kindList('/api/timelines2/get-project-tasks-of-user', 0),
  kindList('/api/timelines2/get-project-tasks-assigned-by-user', 1),
  kindList('/api/timelines2/get-project-tasks-of-team', 2),

  route('GET', '/api/material-request/get-material-requests', {
    run: (call) => listAll(call, 2, ({ MaterialRequestId }) => MaterialRequestId !== undefined),
  }),

  // Returns null for a deleted task, so that the app can tell it from a failed request.
  route('GET', '/api/timelines2/get-all-type-tasks-by-id', {
    query: z.object({ id, flag: ignored }),
    run: (call): TaskRecord | null => {
      const task = findTask(call, call.query.id);
      return task ? singleTask(call, task) : null;
    },
  }),
  route('GET', '/api/timelines2/get-specific-task', {
    query: z.object({ id }),
    run: (call) => {
      const task = reachTask(call, call.query.id);
      return taskAnswers(call, [reachProject(call, task.projectId)]).withTree(task);
    },
  }),

  route('POST', '/api/timelines2/save-multiple-tasks', {
    once: true,
    body: bodies.draft,
    run: (call) => taskAnswer(call, addDraft(call, call.body[0])),
  }),
  route('POST', '/api/timelines2/add-task', {
    once: true,
    body: bodies.timelineTask,
    run: (call) => {
      const { projectId, timelineId, assignedBy = call.user._id, ...item } = call.body;
      if (timelineId) checkRight(call, 'timelines.edit');
      checkStaff(call, [assignedBy]);
      const { _id } = reachProject(call, projectId);
      if (timelineId && requireRecord<Timeline>(call, 'timelines', timelineId).projectId !== _id) refuse(404, 'No such timeline');
      return taskAnswer(call, addTask(call, { taskType: timelineId ? 'Timeline' : 'Todo', projectId, timelineId, assignedBy }, item));
    },
  }),
  itemRoute('/api/timelines2/add-subtask', ['taskId'], bodies.part, addSubTask, true),
  itemRoute('/api/timelines2/add-dependency', ['taskId'], bodies.part, raiseIssue, true),
  itemRoute('/api/timelines2/add-subtask-dependency', ['taskId', 'subTasksId'], bodies.part, raiseIssue, true),

  edit('/api/timelines2/edit-task', 'taskId'),
  edit('/api/timelines2/edit-task-dependency', 'taskId', 'dependencyId'),
  edit('/api/timelines2/edit-subTask', 'taskId', 'subTaskId'),
  edit('/api/timelines2/edit-subTask-dependency', 'taskId', 'subTaskId', 'subTaskDependencyId'),
  edit('/api/timelines2/edit-observation-items', 'observationId'),
  edit('/api/material-request/edit-material-request', 'id'),

  note('/api/timelines2/add-task-note', 'taskId'),
  note('/api/timelines2/save-dependency-note', 'taskId', 'dependencyId'),
  note('/api/timelines2/save-subtask-note', 'taskId', 'subTasksId'),
  note('/api/timelines2/save-subtask-dependency-note', 'taskId', 'subTasksId', 'subTaskDependenciesId'),

  route('POST', '/api/timelines2/edit-checklist', {
    query: z.object({ taskId: id }),
    body: checkList,
    run(call) {
      const { taskId } = call.query;
      checkSeen(call, reachTask(call, taskId));
      return taskAnswer(call, call.database.change<Task>('tasks', taskId, { checkList: call.body }));
    },
  }),
  itemRoute('/api/timesheet/edit-timesheet-task', ['taskId'], bodies.hours, changeHours),

  sharedRoute('GET', '/api/timelines2/get-task-logs', {
    query: z.object({ taskId: id }),
    run: (call) => logsOf(call, reachTask(call, call.query.taskId)),
  }),
  route('POST', '/api/timelines2/save-task-logs', {
    once: true,
    // The app describes a change and names its author. It also sends fields of the task, which the services ignore.
    body: z.object({
      taskId: id,
      logText: text,
      logCreatedBy: id.optional(),
      isNewAdded: z.boolean().default(false),
      fileLink: files.default([]),
      projectId: ignored,
      userId: ignored,
      taskType: ignored,
      progress: ignored,
      flag: ignored,
    }),
    run: (call) => {
      const { taskId, logText, logCreatedBy, isNewAdded, fileLink } = call.body;
      const task = reachTask(call, taskId);
      const ofTask = new Set(task.fileLink.map(({ link }) => link));
      const [, kind, ...links] = logText.split('~');
      addLog(call, task, logText, {
        type: logCreatedBy ? 1 : undefined,
        isNewAdded,
        fileLink: kind === 'files' ? links.map((link) => ({ link })) : fileLink.filter(({ link }) => !ofTask.has(link)),
      });
    },
  }),

  route('GET', '/api/timelines2/get-task-comments', {
    query: z.object({ taskId: id }),
    run: (call) => commentsOn(call, reachTask(call, call.query.taskId)),
  }),
  route('POST', '/api/timelines2/add-comment', {
    once: true,
    query: z.object({ taskId: id }),
    body: z.object({ text, fileLink: files.default([]), flag: z.literal(2).optional() }),
    run: (call) => {
      const { flag: isChat, ...said } = call.body;
      const task = reachTask(call, call.query.taskId);
      const { _id: taskId, projectId } = task;
      call.database.add<Comment>('comments', call.firm, {
        ...said,
        taskId,
        projectId,
        featureName: 'Task',
        createdBy: call.user._id,
      });
      // The app's other comment form sends its own log entry.
      if (isChat) addLog(call, task, logTexts.comment, { fileLink: said.fileLink });
    },
  }),
  route('POST', '/api/timelines2/get-comment-counts-by-taskIds', {
    body: z.object({ taskId: list(id) }),
    run: (call) => {
      const countOf = commentCounts(call);
      return call.body.taskId.map((taskId) => ({ taskId, commentCount: countOf(reachTask(call, taskId)) }));
    },
  }),

  route('POST', '/api/timelines2/get-project-timeline-tasks', {
    right: 'timelines.view',
    query: z.object({ projectId: id }),
    run: (call) => timelineGroups(call, reachProject(call, call.query.projectId)),
  }),
  sharedRoute('GET', '/api/timelines2/get-timelines', {
    right: 'timelines.view',
    query: z.object({ projectId: id }),
    run: (call): TimelineRecord[] =>
      projectFor(call, call.query.projectId).flatMap((project) => {
        const tasks = tasksOf(call, [project]);
        return timelinesOf(call, project).map((timeline) => coveringTasks(timeline, tasks));
      }),
  }),
  sharedRoute('GET', '/api/timelines2/get-timeline', {
    right: 'timelines.view',
    query: z.object({ id }),
    run: (call): TimelineTree => timelineWithTasks(call, reachTimeline(call, call.query.id)),
  }),
  route('POST', '/api/timelines2/edit-timeline', {
    right: 'timelines.edit',
    query: z.object({ timelineId: id }),
    body: z.object({ timelineName: text.min(1) }),
    run: (call) => call.database.change<Timeline>('timelines', reachTimeline(call, call.query.timelineId)._id, call.body),
  }),

  route('GET', '/api/daily-report/get-tasks-tl', {
    run: (call): TaskRecord[] => {
      const { tasks, withTree } = taskAnswers(call, undeletedProjects(call));
      return tasks
        .filter((task) => task.task_id === undefined && task.assignedTo === call.user._id)
        .map(withTree)
        .map((task): TaskRecord => ({ ...task, projectId: projectOf(task) }));
    },
  }),
];
