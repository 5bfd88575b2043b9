import { isDeepStrictEqual } from 'node:util';
import { z } from 'zod';
import type { ListStanding } from '../../src/domain/issues/types.ts';
import type { IssueListItem } from '../../src/domain/tasks/types.ts';
import { type Caller, reachProject } from '../access.ts';
import { newId } from '../database.ts';
import { id, link, list, moment, shortText, text } from '../schemas.ts';
import { checkSelf, refuse, route } from '../service.ts';
import { addTask, changeTask } from '../tasks/changes.ts';
import { files, numberCodes } from '../tasks/fields.ts';
import { addLog, logTexts } from '../tasks/logs.ts';
import type { Task } from '../tasks/records.ts';
import { reachTask } from '../tasks/tasks.ts';

const kinds: Record<string, Pick<Task, 'taskType' | 'newTaskType'>> = {
  1: { taskType: 'Observation Task', newTaskType: 'Issue' },
  2: { taskType: 'Snaglist' },
  3: { taskType: 'QA/QC' },
};

const point = z.object({
  _id: id.optional(),
  link,
  description: text,
  isResolved: z.boolean(),
  resolvedLink: link,
  resolvedDescription: text,
});

const newIssue = z.object({
  projectId: id,
  userId: id,
  taskName: shortText.min(1),
  assignedTo: id.min(1),
  assignedBy: id,
  endDate: moment,
  priority: numberCodes(0, 1, 2, 3),
  notes: list(z.object({ text })).default([]),
  fileLink: files.default([]),
  images: list(point).refine((points) => points.length > 0).optional(),
});

const changedList = z.object({ images: list(point) });

const points = (count: number) => (count === 1 ? '1 point' : `${count} points`);

/** Returns whether the link is a photo. If there is none, the app sends a placeholder picture from this folder. */
const isPhoto = (link = '') => link !== '' && !link.includes('/NO_COMPANYNAME/');

/** Merges two texts about a point: from two people, or sent again by the app after a lost answer. */
const bothTexts = (stored = '', sent = '') =>
  stored.includes(sent) ? stored : sent.includes(stored) ? sent : `${stored}\n${sent}`;

/**
 * Merges the sent results into the stored points. A point that a colleague has resolved meanwhile stays resolved, even if
 * the app had loaded the list before.
 */
const withResults = (stored: NonNullable<Task['images']>, sent: IssueListItem[]) =>
  stored.map((point): typeof point => {
    const result = sent.find(({ _id }) => _id === point._id);
    if (!result || (point.isResolved && !result.isResolved)) return point;
    const { isResolved, resolvedLink, resolvedDescription } = result;
    return {
      ...point,
      isResolved,
      resolvedLink: isPhoto(resolvedLink) ? resolvedLink : point.resolvedLink || resolvedLink,
      resolvedDescription: bothTexts(point.resolvedDescription, resolvedDescription),
    };
  });

function resolve(caller: Caller, taskType: string, taskId: string, sent: IssueListItem[]): ListStanding {
  const task = reachTask(caller, taskId);
  if (task.taskType !== taskType) refuse(404, 'No such list');
  const before = task.images ?? [];
  const images = withResults(before, sent);
  const inAll = images.filter(({ isResolved }) => isResolved).length;
  const isDone = inAll > 0 && inAll === images.length;
  // Show 100% only if no point is open: rounding would reach it earlier in a long list.
  const percent = isDone ? 100 : Math.min(99, Math.round((inAll / (images.length || 1)) * 100));
  const changed = changeTask(caller, task, { progress: `${percent}%`, status: isDone ? 2 : inAll > 0 ? 1 : 0 });
  caller.database.change<Task>('tasks', taskId, { images });
  const resolved = images.filter((point, at) => point.isResolved && !isDeepStrictEqual(point, before[at]));
  if (resolved.length > 0) {
    addLog(caller, changed, logTexts.resolved(resolved.length, inAll, images.length), {
      fileLink: resolved.map(({ resolvedLink: link = '' }) => ({ link })).filter(({ link }) => isPhoto(link)),
    });
  }
  return { images, progress: changed.progress, status: changed.status };
}

const listRoute = <Path extends string, Name extends string>(path: Path, idName: Name, taskType: string) =>
  route('POST', path, {
    query: z.object({ [idName]: id } as Record<Name, typeof id>),
    body: changedList,
    run: (call) => resolve(call, taskType, (call.query as Record<string, string>)[idName], call.body.images),
  });

/** Routes for issues and lists of points that are raised outside a task. Each is stored as a task with its own `taskType`. */
export const issueRoutes = [
  route('POST', '/api/timelines2/create-issues', {
    once: true,
    query: z.object({ type: z.enum(['1', '2', '3']) }),
    body: newIssue,
    run: (call) => {
      const { projectId, userId, assignedBy, taskName: name, images, ...item } = call.body;
      checkSelf(call, userId);
      checkSelf(call, assignedBy);
      const { type } = call.query;
      if ((images === undefined) !== (type === '1')) refuse(400, 'images: a list has them, an issue has none');
      const stored = images?.map((image): IssueListItem => ({ ...image, _id: newId() }));
      const place = { ...kinds[type], projectId: reachProject(call, projectId)._id, ...(stored && { images: stored }) };
      const task = addTask(call, place, { ...item, name, startDate: new Date().toISOString() });
      addLog(call, task, stored ? `Raised with ${points(stored.length)}` : 'Raised', { fileLink: task.fileLink });
      return { _id: task._id };
    },
  }),
  listRoute('/api/timelines2/edit-snag-items', 'snagId', 'Snaglist'),
  listRoute('/api/timelines2/edit-qaqc-items', 'qaqcId', 'QA/QC'),
];
