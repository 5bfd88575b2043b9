import type {
  AccountsAndFinance,
  DashboardTask,
  FileStatusCounts,
  PendingApproval,
  TaskCounts,
} from '../../src/domain/dashboard/types.ts';
import { sum } from '../../src/domain/money/decimal.ts';
import { poNumber } from '../../src/domain/orders/rules.ts';
import { DAY } from '../../src/services/days.ts';
import type { Credit, Debit } from '../accounts/records.ts';
import type { AnyFile } from '../drawings/entries.ts';
import type { StoredOrder } from '../material/stock.ts';
import { type StoredQuotation, worthOfOffers } from '../quotations/quotations.ts';
import { isDone, type StoredTask } from '../tasks/tasks.ts';

const percentChange = (now: number, before: number) =>
  before === 0 ? (now === 0 ? 0 : 100) : ((now - before) / before) * 100;

/**
 * Counts tasks and compares them with the week before. A week is the last seven days, so that the counts don't restart each
 * Monday. A task that ended before `midnight` is overdue, unless its project is on hold: nobody works on it, and it would count
 * as overdue for ever.
 */
export function countTasks(tasks: StoredTask[], now: Date, midnight: number, onHold = new Set<string>()): TaskCounts {
  const count = (test: (task: StoredTask) => boolean) => tasks.filter(test).length;
  // Compares times as ISO texts, which sort like dates: parsing the dates of all tasks is slow in a large firm.
  const ago = (weeks: number) => new Date(now.getTime() - weeks * 7 * DAY).toISOString();
  const [today, lastWeek, before] = [0, 1, 2].map(ago);
  const within = (moment = '', from: string, until: string) => moment > from && moment <= until;
  const overdue = (weeksAgo: number) => {
    const [moment, day] = [ago(weeksAgo), new Date(midnight - weeksAgo * 7 * DAY).toISOString()];
    const wasOpen = (task: StoredTask) => !(isDone(task) && (task.completedAt ?? '') <= moment);
    return count((task) => task.endDate < day && task.createdAt <= moment && wasOpen(task) && !onHold.has(task.projectId));
  };
  const late = overdue(0);
  const completed = (from: string, until: string) => count((task) => isDone(task) && within(task.completedAt, from, until));
  return {
    allTasksCount: tasks.length,
    openTask: count((task) => !isDone(task)),
    tasksAddedThisWeekCount: count((task) => within(task.createdAt, lastWeek, today)),
    delayedTaskCount: late,
    delayedTaskPercentChange: percentChange(late, overdue(1)),
    inProgressCount: count((task) => task.status === 1),
    tasksStartedThisWeekCount: count((task) => within(task.startedAt, lastWeek, today)),
    completedTaskCount: count(isDone),
    completedTaskPercentChange: percentChange(completed(lastWeek, today), completed(before, lastWeek)),
  };
}

/**
 * Returns the unfinished tasks that run on the day that began at `midnight`, or those that start on a later day. The app
 * shows three: those that end or start soonest, the soonest last.
 */
export function listTasks(
  tasks: StoredTask[],
  when: 'today' | 'upcoming',
  midnight: number,
  projectName: (id: string) => string,
): DashboardTask[] {
  const dated = tasks
    .filter((task) => !isDone(task))
    .map((task) => ({ task, from: Date.parse(task.startDate), to: Date.parse(task.endDate) }));
  const isLater = ({ from }: { from: number }) => from >= midnight + DAY;
  const chosen =
    when === 'today'
      ? dated.filter((one) => !isLater(one) && one.to >= midnight).sort((a, b) => b.to - a.to)
      : dated.filter(isLater).sort((a, b) => b.from - a.from);
  return chosen.slice(-3).map(({ task }): DashboardTask => {
    const isObservation = task.taskType === 'Observation Task';
    return {
      taskName: task.name,
      observationName: isObservation ? task.name : undefined,
      timelineId: task.timelineId,
      MaterialRequestId: task.MaterialRequestId,
      observationId: isObservation ? task._id : undefined,
      taskId: task.taskId,
      taskType: task.taskType,
      endDate: task.endDate,
      projectName: { name: projectName(task.projectId) },
    };
  });
}

type Progress = Pick<AnyFile, 'status' | 'isSendForApproval'>;

/** Counts files by state. Files that wait for an approval or were declined are in discussion. */
export function countFiles(files: Progress[]): FileStatusCounts {
  const count = (test: (file: Progress) => boolean) => files.filter(test).length;
  const discussed = (file: Progress) => file.status === 4 || awaitsApproval(file);
  return {
    totalFiles: files.length,
    noProgressCount: count((file) => file.status === 0 && !file.isSendForApproval),
    approvedCount: count((file) => file.status === 2),
    inDiscussionCount: count(discussed),
    inExecutionCount: count((file) => file.status === 3),
  };
}

const awaitsApproval = (file: Progress) => file.status === 0 && file.isSendForApproval === true;
const isApprovalTask = (task: StoredTask) => task.taskType === 'Approval Task' && !isDone(task);

/** Returns the open approval tasks. If several people are asked about the same files, only one of their tasks counts. */
export const approvalTasks = (tasks: StoredTask[]): StoredTask[] => [
  ...new Map(tasks.filter(isApprovalTask).map((task) => [task.fileReview?._id ?? task._id, task])).values(),
];

/** Returns the files that wait for approval, except those of approval tasks: the dashboard shows the task instead. */
export function filesToApprove<One extends Progress & { _id: string }>(files: One[], tasks: StoredTask[]): One[] {
  const asked = new Set(tasks.filter(isApprovalTask).flatMap(({ fileReview }) => fileReview?.fileIds ?? []));
  return files.filter((file) => awaitsApproval(file) && !asked.has(file._id));
}

/** Lists everything that waits for approval. Orders have the name of their project, because users look for that. */
export const listApprovals = (
  files: AnyFile[],
  tasks: StoredTask[],
  orders: StoredOrder[],
  nameOf: (projectId: string) => string,
): PendingApproval[] => [
  ...filesToApprove(files, tasks).map(({ _id, fileName, updatedAt }) => ({
    _id,
    taskName: fileName,
    featureName: 'File Manager',
    createdAt: updatedAt,
  })),
  ...approvalTasks(tasks).map((task) => ({
    _id: task._id,
    taskName: task.name,
    featureName: 'task',
    createdAt: task.createdAt,
  })),
  ...orders.map((order) => ({
    _id: order._id,
    taskName: `${poNumber(order)}, ${nameOf(order.projectId)}`,
    featureName: 'Vendor & PO',
    createdAt: order.createdAt,
  })),
];

/** Adds up offers, payments and expenses. Only each quotation's current version counts, without drafts and declined ones. */
export function sumAccounts(quotations: StoredQuotation[], credits: Credit[], debits: Debit[]): AccountsAndFinance {
  const received = sum(credits.map(({ credit }) => credit));
  const spent = sum(debits.map(({ debit }) => debit));
  return {
    boqValue: worthOfOffers(quotations).toNumber(),
    paymentReceived: received.toNumber(),
    expensesMade: spent.toNumber(),
    balance: received.minus(spent).toNumber(),
  };
}
