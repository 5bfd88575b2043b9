import { z } from 'zod';
import { isAwaitingApprovalBy } from '../../src/domain/drawings/status.ts';
import type { FileContainer } from '../../src/domain/drawings/types.ts';
import type { ClientProject, ClientTask, ClientUpdate, PortalCounts, TimelineProgress } from '../../src/domain/portal/types.ts';
import { getQuotationStatus } from '../../src/domain/quotations/status.ts';
import { itemsOf } from '../../src/domain/quotations/totals.ts';
import { percentOf } from '../../src/domain/tasks/standing.ts';
import { DAY } from '../../src/services/days.ts';
import { type Caller, followedProjects, pickFields, projectFor, recordsOf } from '../access.ts';
import type { Stored } from '../database.ts';
import { entryAnswer } from '../drawings/entries.ts';
import type { Drawing } from '../drawings/records.ts';
import { notificationsFor } from '../notifications/routes.ts';
import { openQuotations } from '../quotations/clients.ts';
import type { StoredQuotation } from '../quotations/quotations.ts';
import { id, ignored } from '../schemas.ts';
import { checkSelf, sharedRoute } from '../service.ts';
import { isDone, isIssue, type StoredTask, tasksOf, timelinesOf } from '../tasks/tasks.ts';

const WEEK = 7 * DAY;

/** Returns all tasks of the projects' shared timelines, also subtasks and issues. */
function sharedWork(caller: Caller, projects: Stored[]): { timelineId: string; task: StoredTask }[] {
  const shared = new Set(projects.flatMap((project) => timelinesOf(caller, project)).map(({ _id }) => _id));
  return tasksOf(caller, projects).flatMap((task) =>
    task.timelineId !== undefined && shared.has(task.timelineId) ? [{ timelineId: task.timelineId, task }] : [],
  );
}

const isWhole = ({ task_id }: StoredTask) => task_id === undefined;
const percent = (task: StoredTask) => (isDone(task) ? 100 : task.status === 1 ? percentOf(task) : 0);

/** Returns whether the client still has items of the quotation to approve. */
const hasItemsToApprove = (quotation: StoredQuotation) =>
  getQuotationStatus(quotation) !== 'Approved for Execution' && itemsOf(quotation.categories).some(({ isApproved }) => !isApproved);

const filesOf = (caller: Caller, projects: Stored[]): FileContainer[] =>
  recordsOf<Drawing>(caller, 'drawings', projects)
    .map((entry) => entryAnswer(caller, entry))
    .filter(({ fileDetails }) => fileDetails.length > 0);

const byProject = z.object({ projectId: id });

/** Routes that show clients their projects, with the progress, the files and the notifications. */
export const portalRoutes = [
  sharedRoute('POST', '/api/projects/get-projects-list-by-client', {
    body: z.object({ clientIds: z.tuple([id]) }),
    run(call): ClientProject[] {
      checkSelf(call, call.body.clientIds[0]);
      // The app shows the first project: the oldest active one, so that a new project doesn't take its place.
      const projects = followedProjects(call).toSorted((a, b) => a.status - b.status);
      return projects.map((project) => pickFields(project, ['_id', 'name']));
    },
  }),

  sharedRoute('GET', '/api/timelines2/get-client-TaskCount', {
    query: byProject.extend({ clientId: id }),
    run(call): PortalCounts[] {
      const { clientId, projectId } = call.query;
      checkSelf(call, clientId);
      const projects = projectFor(call, projectId);
      const tasks = sharedWork(call, projects).map(({ task }) => task);
      const files = filesOf(call, projects).flatMap(({ fileDetails }) => fileDetails);
      const quotations = openQuotations(call, projects);
      return projects.map((): PortalCounts => ({
        NewTaskCount: tasks.filter((task) => isWhole(task) && Date.now() - Date.parse(task.createdAt) < WEEK).length,
        PendingApprovalcount:
          files.filter((file) => isAwaitingApprovalBy(file, clientId)).length +
          quotations.filter(hasItemsToApprove).length,
        DependenciesCount: tasks.filter((task) => isIssue(task) && !isDone(task)).length,
      }));
    },
  }),

  sharedRoute('GET', '/api/timelines2/get-client-task-app', {
    query: byProject,
    run(call): TimelineProgress[] {
      const projects = projectFor(call, call.query.projectId);
      const work = Map.groupBy(sharedWork(call, projects), ({ timelineId }) => timelineId);
      return projects.flatMap((project) => timelinesOf(call, project)).map(({ _id, timelineName, updatedAt }) => {
        const tasks = (work.get(_id) ?? []).map(({ task }) => task);
        const done = tasks.filter(isWhole).map(percent);
        const AvgProgress = Math.floor(done.reduce((sum, one) => sum + one, 0) / (done.length || 1));
        const latest = tasks.reduce((last, task) => (task.updatedAt > last ? task.updatedAt : last), updatedAt);
        return { timelineDetails: { d: { _id, timelineName, updatedAt: latest }, AvgProgress }, percentage: `${AvgProgress}%` };
      });
    },
  }),

  sharedRoute('GET', '/api/timelines2/get-client-task', {
    query: byProject,
    run: (call): ClientTask[] =>
      sharedWork(call, projectFor(call, call.query.projectId))
        .map(({ task }) => task)
        .filter(isWhole)
        .map((task) => ({ ...pickFields(task, ['_id', 'startDate', 'endDate']), taskName: task.name, progress: `${percent(task)}%` })),
  }),

  sharedRoute('GET', '/api/file-manager/get-client-files', {
    right: 'fileManager.view',
    query: byProject.extend({ clientId: id, type: ignored, filter: ignored }),
    run(call): FileContainer[] {
      checkSelf(call, call.query.clientId);
      return filesOf(call, projectFor(call, call.query.projectId));
    },
  }),

  sharedRoute('GET', '/api/notifications/client-side-notifications', {
    query: z.object({ clientId: id }),
    run(call): ClientUpdate[] {
      const { clientId } = call.query;
      checkSelf(call, clientId);
      return notificationsFor(call).map((one): ClientUpdate => ({
        ...pickFields(one, ['_id', 'notification', 'projectId', 'createdAt']),
        // The clients' app knows their list of drawings by this name.
        featureName: one.featureName === 'drawings' ? 'file manager' : one.featureName,
        readedBy: one.readedBy.filter((reader) => reader === clientId),
      }));
    },
  }),
];
