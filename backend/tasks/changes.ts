import { placeholderOf } from '../../src/domain/tasks/categories.ts';
import { hoursInAll } from '../../src/domain/tasks/hours.ts';
import { isCompleted, whyOpen } from '../../src/domain/tasks/standing.ts';
import type { ChecklistEntry, FileEntry, HoursRequest, Note } from '../../src/domain/tasks/types.ts';
import { amountText, workOf } from '../../src/domain/tasks/work.ts';
import { DAY } from '../../src/services/days.ts';
import { type Caller, checkAssignee, reachProject } from '../access.ts';
import { newId } from '../database.ts';
import { checkSelf, refuse } from '../service.ts';
import type { Changes, Hours, NewItem } from './fields.ts';
import { addLog, logTexts } from './logs.ts';
import type { Task } from './records.ts';
import { assigneeOf, assignerOf, isDone, type StoredTask, tasksOf } from './tasks.ts';

const SENT_AGAIN = 10 * 60_000;

/**
 * Returns whether an entry was stored in the last ten minutes. An equal one that arrives now is taken for a repeated
 * request.
 */
const isSentAgain = ({ createdAt = '' }: { createdAt?: string }) => Date.now() - Date.parse(createdAt) < SENT_AGAIN;

const withIds = (checkList: Omit<ChecklistEntry, 'file'>[]) =>
  checkList.map((item) => ({ ...item, _id: item._id || newId(), type: item.type || placeholderOf(item.category) }));

// Screens show a task's first note: an empty one would hide the others.
const withoutEmptyNotes = (notes: Note[]) => notes.filter(({ text }) => text !== '');

type Place = Pick<Task, 'taskType' | 'projectId'> & Partial<Task>;

export function addTask(caller: Caller, place: Place, { brief, notes = [], checkList = [], ...item }: NewItem): StoredTask {
  // The app's older form sends subtasks without an assignee.
  if (item.assignedTo) checkAssignee(caller, item.assignedTo);
  return caller.database.add<Task>('tasks', caller.firm, {
    newTaskType: 'Task',
    status: 0,
    progress: '0%',
    priority: 0,
    fileLink: [],
    assignedBy: caller.user._id,
    ...item,
    ...place,
    notes: withoutEmptyNotes(brief === undefined ? notes : [{ text: brief }]),
    checkList: withIds(checkList),
  });
}

export const addSubTask = (caller: Caller, { _id, projectId, timelineId }: StoredTask, item: NewItem) =>
  addTask(caller, { taskType: 'SubTask', projectId, timelineId, task_id: _id }, item);

export function addIssue(caller: Caller, { _id, task_id, projectId, timelineId }: StoredTask, item: NewItem) {
  const place = task_id
    ? { taskType: 'SubTask Dependencies', task_id, subTask_id: _id }
    : { taskType: 'Dependencies', task_id: _id };
  return addTask(caller, { newTaskType: 'Issue', projectId, timelineId, ...place }, item);
}

export function addDraft(
  caller: Caller,
  { subTasks, projectId, ...item }: NewItem & { projectId: string; subTasks: NewItem[] },
): StoredTask {
  const task = addTask(caller, { taskType: 'Todo', projectId: reachProject(caller, projectId)._id }, item);
  for (const subTask of subTasks) addSubTask(caller, task, subTask);
  return task;
}

/**
 * Returns the status, start and end that follow from a change of status or progress. Progress alone also starts the task, and
 * the status "done" alone also sets the progress to 100%. A request with any other field has to name both.
 */
function statusAfterChange(task: StoredTask, changes: Partial<Task>): Partial<Task> {
  const isAlone = Object.keys(changes).length === 1;
  const starts = isAlone && changes.progress !== undefined && changes.progress !== '0%' && !isDone(task);
  const status = changes.status ?? (starts ? 1 : task.status);
  if (status === task.status) return {};
  const now = new Date().toISOString();
  return {
    status,
    ...(isAlone && status === 2 && { progress: '100%' }),
    startedAt: status === 0 ? undefined : (task.startedAt ?? now),
    completedAt: status === 2 ? now : undefined,
  };
}

/** Returns the amount of work that a change adds, and the total that is done after it. */
function workIn({ progress, totalWorkDone }: StoredTask, changed: StoredTask) {
  const inAll = workOf(changed).done;
  return { counted: Number(amountText(inAll - workOf({ ...changed, progress, totalWorkDone }).done)), inAll };
}

/**
 * Refuses a change from an outdated state: somebody else has the task now, more work is done, or a colleague has chosen its
 * unit.
 */
function checkLatest(caller: Caller, task: StoredTask, changes: Changes) {
  const { workDoneToday, totalWorkDone = task.totalWorkDone, progress = '', fileLink, uomType, uomTotalWork } = changes;
  // The daily report doesn't send the work done today. It is recognised by the files that it sends with the progress.
  const isReport = workDoneToday !== undefined || (progress !== '' && fileLink !== undefined);
  if (isReport && assigneeOf(caller, task) !== caller.user._id) refuse(409, 'Somebody else has this task now');
  if (isReport && workOf({ ...task, progress, totalWorkDone }).done < workOf(task).done) refuse(409, 'More is done already');
  const isOtherUnit = uomType !== task.uomType || uomTotalWork !== task.uomTotalWork;
  if (!isReport && uomType && task.isUpdatedFirstTime && isOtherUnit) refuse(409, 'The unit is chosen already');
}

/**
 * Refuses an end before the start, as when two people have moved one date each. Allows less than a day, because issues
 * start at an hour and end at midnight.
 */
function checkDays(task: StoredTask, changes: Changes) {
  const { startDate, endDate } = { ...task, ...changes };
  const isMoved = startDate !== task.startDate || endDate !== task.endDate;
  if (isMoved && Date.parse(startDate) - Date.parse(endDate) >= DAY) refuse(409, 'The task would end before it starts');
}

export function changeTask(caller: Caller, task: StoredTask, body: Changes): StoredTask {
  const { workDoneToday, updateFileLink = [], ...changes } = body;
  // A form may send back an assignee who has left meanwhile.
  if (changes.assignedTo && changes.assignedTo !== task.assignedTo) checkAssignee(caller, changes.assignedTo);
  checkLatest(caller, task, body);
  checkDays(task, changes);
  // Progress reports only add files, so that two people don't remove each other's.
  const known = new Set(task.fileLink.map(({ link }) => link));
  const added: FileEntry[] = [...(changes.fileLink ?? []), ...updateFileLink].filter(({ link }) => !known.has(link));

  const changed = caller.database.change<Task>('tasks', task._id, {
    ...changes,
    ...statusAfterChange(task, changes),
    ...(changes.progress && { fileLink: [...task.fileLink, ...added] }),
    // The app's form only edits the first note: keep the others.
    ...(changes.notes && { notes: [...withoutEmptyNotes(changes.notes), ...task.notes.slice(1)] }),
    ...(changes.checkList && { checkList: withIds(changes.checkList) }),
    ...(task.isUpdatedFirstTime && { uomType: task.uomType, uomTotalWork: task.uomTotalWork }),
  });
  if (changes.isDeleted) removeParts(caller, task);

  // The app repeats a report after a lost answer: log it only once.
  const { counted, inAll } = workIn(task, changed);
  // Screens that send no `workDoneToday` send their own log entries.
  if (workDoneToday !== undefined && (counted > 0 || added.length > 0)) {
    // If the app reported from an outdated state, `workDoneToday` includes work that is in the log already.
    addLog(caller, changed, logTexts.work(Math.min(workDoneToday, counted), inAll, changed), { fileLink: added });
  }
  if ((changed.holdTask ?? false) !== (task.holdTask ?? false)) {
    addLog(caller, changed, changed.holdTask ? logTexts.hold(changed) : logTexts.resumed);
  }
  return changed;
}

/**
 * Changes a task for a user. Only the user who has the task's menu can delete it or put it on hold; everybody can resume
 * it. `changeTask` doesn't check this, because the services also use it to withdraw other people's approval tasks.
 */
export function editTask(caller: Caller, task: StoredTask, changes: Changes): StoredTask {
  const needsMenu = changes.isDeleted || (changes.holdTask && !task.holdTask);
  if (needsMenu && assignerOf(caller, task) !== caller.user._id) refuse(403, 'Only who gave this task can do that');
  const refusal = isCompleted(changes) && whyOpen({ ...task, reply: task.rfi?.reply });
  if (refusal) refuse(409, refusal);
  return changeTask(caller, task, changes);
}

/** Books hours on a timesheet's task, or requests additional ones. */
export function changeHours(caller: Caller, task: StoredTask, body: Hours): StoredTask {
  checkSelf(caller, assigneeOf(caller, task));
  const { spentHours, additionalHours = [], ...changes } = body;
  const known = task.additionalHours ?? [];
  const isKnown = ({ hours, note }: HoursRequest) =>
    known.some((one) => one.hours === hours && one.note === note && isSentAgain(one));
  const createdAt = new Date().toISOString();
  const asked = additionalHours.filter((request) => !request.createdAt && !isKnown(request)).map((request): HoursRequest => ({ ...request, createdAt }));
  const changed = caller.database.change<Task>('tasks', task._id, {
    ...changes,
    ...statusAfterChange(task, changes),
    ...(spentHours !== undefined && { spentHours }),
    ...(asked.length > 0 && { additionalHours: [...known, ...asked] }),
  });
  if (spentHours !== undefined) {
    const booked = spentHours - hoursInAll(task);
    // The app repeats a booking after a lost answer: log it only once.
    if (booked > 0 || changed.progress !== task.progress) addLog(caller, changed, logTexts.hours(booked));
  }
  return changed;
}

function removeParts(caller: Caller, { _id, projectId }: StoredTask) {
  const parts = tasksOf(caller, [reachProject(caller, projectId)]).filter((part) => [part.task_id, part.subTask_id].includes(_id));
  for (const part of parts) caller.database.change<Task>('tasks', part._id, { isDeleted: true });
}
