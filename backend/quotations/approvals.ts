import { type Verdict, verdicts } from '../../src/domain/quotations/decisions.ts';
import { getQuotationStatus, isPublished, isWithClient } from '../../src/domain/quotations/status.ts';
import { allAmountsOf, groupsOf } from '../../src/domain/quotations/totals.ts';
import { type Caller, reachProject } from '../access.ts';
import type { Stored } from '../database.ts';
import { addNotification, addNotificationOnce } from '../notifications/routes.ts';
import { actorFor } from '../people/actors.ts';
import { fullNameOf } from '../people/users.ts';
import { approvalTask } from '../tasks/approvalTask.ts';
import { changeTask } from '../tasks/changes.ts';
import type { Task } from '../tasks/records.ts';
import { isDone, type StoredTask, tasksOf } from '../tasks/tasks.ts';
import { withDeciders } from './quotations.ts';
import type { Quotation, QuotationLog } from './records.ts';

const DAYS_TO_ANSWER = 3;

const titleOf = ({ quotationName, BOQName }: Quotation) => (quotationName ? `${quotationName} / ${BOQName}` : BOQName);

/** Returns a task that asks a colleague to decide on a quotation. */
export function quotationTask(quotation: Quotation & Stored, assignedTo: string, assignedBy: string): Task {
  const { _id, projectId, versionName } = quotation;
  const startDate = new Date();
  const endDate = new Date(startDate);
  endDate.setDate(endDate.getDate() + DAYS_TO_ANSWER);
  const title = titleOf(quotation);
  return approvalTask({
    featureName: 'Quotation',
    quotationId: _id,
    projectId,
    title,
    note: `${title}, ${versionName}`,
    assignedTo,
    assignedBy,
    startDate: startDate.toISOString(),
    endDate: endDate.toISOString(),
  });
}

const openTasks = (caller: Caller, { _id, projectId }: Quotation & Stored) =>
  tasksOf(caller, [reachProject(caller, projectId)]).filter((task) => task.quotationId === _id && !isDone(task));

function tellAsked(caller: Caller, quotation: Quotation, receiverId: string, askerId: string) {
  const notification = `${fullNameOf(caller.database, askerId)} asks you to approve “${titleOf(quotation)}”`;
  addNotification(caller, { projectId: quotation.projectId, receiverId, extraUserIds: [], featureName: 'Quotation', notification }, askerId);
}

export function askToDecide(caller: Caller, quotation: Quotation & Stored) {
  const { database, firm, user } = caller;
  const { assignToId } = quotation;
  if (!assignToId) return;
  database.add<Task>('tasks', firm, quotationTask(quotation, assignToId, user._id));
  tellAsked(caller, quotation, assignToId, user._id);
}

/** Gives the task that asks for a decision on a quotation to the colleague who decides now. */
export function passOnRequest(caller: Caller, task: StoredTask) {
  const { database } = caller;
  const quotation = database.get<Quotation>('quotations', task.quotationId ?? '');
  const { assignToId } = quotation ? withDeciders(caller, quotation) : {};
  if (!quotation || !assignToId || assignToId === task.assignedTo) return;
  database.change<Task>('tasks', task._id, { assignedTo: assignToId });
  tellAsked(caller, quotation, assignToId, task.assignedBy);
}

/** Returns the log entries of a quotation from the times when a client had it. */
const offersOf = ({ database, firm }: Caller, { boqUid }: Quotation) =>
  database.list<QuotationLog>('quotationLogs', firm).filter((log) => log.boqUid === boqUid && log.clientId && isPublished(log));

/** Notifies the client of a quotation that was shared with them. `before` was its current version until now. */
export function tellClient(caller: Caller, before: Quotation, now: Quotation) {
  const hasNewPrices = isWithClient(before) && allAmountsOf(before.categories) !== allAmountsOf(now.categories);
  // The quotation may have been with a colleague meanwhile, who had to approve its new prices.
  const hadItBefore = offersOf(caller, now).length > 1;
  const title = `“${titleOf(now)}”`;
  const sent = hasNewPrices ? `new prices for ${title}` : `the quotation ${title}${hadItBefore ? ' again' : ''}`;
  addNotification(caller, {
    projectId: now.projectId,
    receiverId: now.clientId,
    extraUserIds: [],
    featureName: 'Quotation',
    notification: `${caller.user.fullName} sent you ${sent}`,
  });
}

const outcomes = {
  [verdicts.approve]: 'approved',
  [verdicts.decline]: 'did not approve',
  [verdicts.execute]: 'approved for execution',
};

/** Returns the client to whom a quotation was sent, even if it was taken back since. */
export const readerOf = (caller: Caller, quotation: Quotation) => offersOf(caller, quotation).at(-1)?.clientId ?? '';

/** Notifies the quotation's author and its watchers of a decision, and its client if it is carried out. */
export function tellDecision(caller: Caller, quotation: Quotation & Stored, verdict: Verdict) {
  const { user } = caller;
  const { receiverId, extraUserIds, ...told } = toMaker(caller, quotation);
  addNotification(caller, {
    ...told,
    extraUserIds: verdict === verdicts.execute ? [...extraUserIds, quotation.clientId ?? ''] : extraUserIds,
    receiverId: receiverId === user._id ? undefined : receiverId,
    notification: `${user.fullName} ${outcomes[verdict]} “${titleOf(quotation)}”`,
  });
}

const toMaker = (caller: Caller, { projectId, initiatorId, watchers = [] }: Quotation) => ({
  projectId,
  receiverId: actorFor(caller, initiatorId),
  extraUserIds: watchers,
  featureName: 'Quotation',
});

/** Notifies the quotation's author. Clients approve item by item: the author sees only the latest notice. */
export const tellItemsApproved = (caller: Caller, quotation: Quotation) =>
  addNotificationOnce(caller, { ...toMaker(caller, quotation), notification: `${caller.user.fullName} approved items of “${titleOf(quotation)}”` });

/** Returns an item's name after that of its group: items of two rooms can have the same name. */
function itemTitle({ categories }: Quotation, itemId: string): string | undefined {
  for (const { name, item = [] } of groupsOf(categories)) {
    const found = item.find(({ _uid }) => _uid === itemId);
    if (found) return [name, found.itemName].filter(Boolean).join(' / ');
  }
  return undefined;
}

/**
 * Notifies the quotation's author of a comment. If a colleague has written it, this also notifies the client, and the approver
 * who is asked now or has turned the quotation down.
 */
export function tellComment(caller: Caller, quotation: Quotation, text: string, itemId?: string) {
  const { user } = caller;
  const { projectId, clientId, initiatorId, assignToId } = quotation;
  const title = (itemId && itemTitle(quotation, itemId)) || titleOf(quotation);
  const notification = `${user.fullName} on “${title}”: ${text}`;
  if (user.isClient) return addNotification(caller, { ...toMaker(caller, quotation), notification });
  const isWithApprover = ['Approval pending', 'Not approved'].includes(getQuotationStatus(quotation) ?? '');
  const [receiverId, ...extraUserIds] = [
    isPublished(quotation) && clientId,
    actorFor(caller, initiatorId, 'quotation.view'),
    isWithApprover && assignToId && actorFor(caller, assignToId, 'quotation.view'),
  ].flatMap((id) => (id && id !== user._id ? id : []));
  if (receiverId) addNotification(caller, { projectId, receiverId, extraUserIds, featureName: 'Quotation', notification });
}

/** Marks the user's own approval task as done, and withdraws those of others: the user has decided in their place. */
export function endRequests(caller: Caller, quotation: Quotation & Stored) {
  for (const task of openTasks(caller, quotation)) {
    changeTask(caller, task, task.assignedTo === caller.user._id ? { status: 2 } : { isDeleted: true });
  }
}

/**
 * Deletes the open approval tasks of a quotation that was declined or changed. If they were marked as done, they would
 * count as approved.
 */
export function withdrawRequests(caller: Caller, quotation: Quotation & Stored) {
  for (const task of openTasks(caller, quotation)) changeTask(caller, task, { isDeleted: true });
}
