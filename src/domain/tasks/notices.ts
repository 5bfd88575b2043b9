import { formatDate } from '@/services/dates';
import {
  findTemplates,
  type FixedReceivers,
  getUsersDataByIds,
  type Group,
  itemReceivers,
  type NoticeContext,
  notificationServiceFunction,
} from '@/services/notifications';
import { signedInUserId } from '@/services/signedInUser';
import { nameOf, projectOf } from './standing';
import type { CreateTaskObj, EditedTask, IssueRequest, TaskRecord } from './types';

const featureName = 'Task Manager';
const BELL = 2;

const written = (date: Date | string) => formatDate(date, 'ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');

/** Notifies only the assignee, whatever receivers the templates name. */
export const notifyTaskCreated = (
  task: Pick<CreateTaskObj, 'taskName' | 'projectId' | 'assignedTo' | 'startDate' | 'endDate'>,
  projectName: string,
) =>
  notificationServiceFunction({
    featureName,
    action: 'Create Task',
    projectId: task.projectId,
    projectName,
    receiverId: task.assignedTo,
    to: ({ receiver }) => ({ emails: [receiver.email], receiverIds: [receiver._id], extraUserIds: [] }),
    companyName: ({ receiver }) => receiver.companyName,
    texts: ({ me: { fullName }, receiver: { name } }) => {
      const { taskName } = task;
      const notice = { taskName, username: fullName };
      return {
        subject: { taskName, projectName },
        body: {
          username: name,
          User: name,
          taskName,
          projectName,
          startDate: written(task.startDate),
          dueDate: written(task.endDate),
          Sender: fullName,
        },
        bell: notice,
        push: notice,
      };
    },
  });

type Edited = Pick<EditedTask, 'taskName' | 'projectId' | 'assignedTo'>;

export const notifyTaskEdited = ({ taskName, projectId, assignedTo }: Edited, projectName: string, types?: number[], to = itemReceivers) =>
  notificationServiceFunction({
    featureName,
    action: 'Edit Task',
    types,
    projectId,
    projectName,
    receiverId: assignedTo,
    to,
    texts: ({ me: { fullName }, recipients: { companyName }, receiver: { name } }) => ({
      subject: { taskName },
      body: { username: name, taskName, sender: fullName, Sender: fullName, yourName: fullName, companyName },
      bell: { taskName },
      push: { taskName },
    }),
  });

/** Sends no mails: a change of a timeline can affect many tasks at once. */
export async function notifyTasksReplanned(tasks: (Edited & { projectName: string })[]) {
  for (const task of tasks) await notifyTaskEdited(task, task.projectName, [BELL]);
}

function placeOf(task: TaskRecord) {
  const { _id: projectId, name: projectName } = projectOf(task);
  return { featureName, projectId, projectName };
}

/** Notifies the user who assigned the task, and the assignee, whatever receivers the templates name. */
export const notifyTaskUpdated = (task: TaskRecord) =>
  notificationServiceFunction({
    ...placeOf(task),
    action: 'Update',
    types: [BELL],
    receiverId: task.assignedBy,
    to: () => ({ emails: [], receiverIds: [], extraUserIds: [task.assignedTo ?? ''] }),
    texts: () => ({ bell: { taskName: task.taskName, username: task.assignedToName } }),
  });

function leadersAnd({ assignedTo = '', assignedBy }: TaskRecord, { me, recipients, receiver }: NoticeContext): FixedReceivers {
  const { adminIds, superAdminIds, adminEmails, superAdminEmails } = recipients;
  const extraUserIds = [...adminIds, ...superAdminIds, assignedTo];
  return {
    extraUserIds,
    receiverIds: [...extraUserIds, assignedBy],
    emails: [...adminEmails, ...superAdminEmails, receiver.email, me.email ?? ''],
  };
}

export const notifyTaskCompleted = (task: TaskRecord) =>
  notificationServiceFunction({
    ...placeOf(task),
    action: 'Task(Update)',
    receiverId: task.assignedBy,
    to: (known) => leadersAnd(task, known),
    texts: () => {
      const { taskName, assignedToName: username } = task;
      const notice = { taskName, username };
      return { subject: { taskName }, body: { ...notice, yourName: username }, bell: notice, push: notice };
    },
  });

export const notifyTaskDeleted = (task: TaskRecord) =>
  notificationServiceFunction({
    ...placeOf(task),
    action: 'Delete Task',
    receiverId: task.assignedTo,
    to: itemReceivers,
    texts: ({ me: { fullName: yourName }, recipients: { companyName }, receiver: { name: username } }) => {
      const { taskName } = task;
      const notice = { taskName, TASK: taskName };
      return { subject: { taskName }, body: { ...notice, username, yourName, companyName }, bell: notice, push: notice };
    },
  });

/** Returns a task's assignee, or its assigner if the signed-in user is the assignee. */
const otherSideOf = ({ assignedTo = '', assignedBy = '' }: TaskRecord) => (assignedTo === signedInUserId() ? assignedBy : assignedTo);

/** The main receiver, and the other people who still have a subtask to do. */
function withSubtasks({ subTasks = [] }: TaskRecord): Group {
  const open = subTasks
    .flatMap(({ status, subTaskAssignedTo }) => (status === 2 ? [] : subTaskAssignedTo || []))
    .filter((id) => id !== signedInUserId());
  return {
    ids: ({ receiver }) => [receiver._id, ...open],
    emails: async ({ receiver }) => [receiver.email, ...(open.length > 0 ? (await getUsersDataByIds(open)).emails : [])],
  };
}

/**
 * Tells the assignee that a task is on hold, and why, or that it goes on: the lists of tasks don't show that. If the assignee has
 * resumed the task, its assigner is told instead. People with an open subtask are told too, or they would work on.
 */
export async function notifyTaskHeld(task: TaskRecord, { holdTask, holdReasonNote }: Pick<TaskRecord, 'holdTask' | 'holdReasonNote'>) {
  const receiverId = otherSideOf(task);
  const taskName = nameOf(task);
  const place = placeOf(task);
  const to = { ...itemReceivers, reciever: withSubtasks(task) };
  const action = holdTask ? 'Hold Task' : 'Resume Task';
  const templates = await findTemplates(featureName, action);
  // A firm's own services may have no templates for this. Say then that the task was changed.
  if (templates?.length === 0) return notifyTaskEdited({ taskName, projectId: place.projectId, assignedTo: receiverId }, place.projectName, undefined, to);
  return notificationServiceFunction({
    ...place,
    action,
    templates,
    receiverId,
    to,
    texts: ({ me: { fullName: username } }) => {
      const notice = { username, taskName, reason: holdReasonNote };
      return { subject: notice, body: notice, bell: notice, push: notice };
    },
  });
}

/** `taskName` is the task that had the issue, also if the issue was on one of its subtasks. The mail names it. */
export const notifyIssueResolved = (issue: TaskRecord, taskName?: string) =>
  notificationServiceFunction({
    ...placeOf(issue),
    action: 'Issue(Update)',
    receiverId: issue.assignedBy,
    to: itemReceivers,
    texts: ({ me: { fullName: resolverName } }) => {
      const issueName = nameOf(issue);
      const notice = { resolverName, issueName };
      return { subject: { issueName }, body: { ...notice, taskName, yourName: resolverName }, bell: notice, push: notice };
    },
  });

/** Notifies only the assignee, whatever receivers the templates name. */
export const notifyIssueRaised = (task: TaskRecord, { dependencyName: issueName, assignedTo }: IssueRequest) =>
  notificationServiceFunction({
    ...placeOf(task),
    action: 'Raise Issue(within a task)',
    receiverId: assignedTo,
    to: ({ receiver }) => ({ emails: [receiver.email], receiverIds: [assignedTo], extraUserIds: [] }),
    texts: ({ me: { fullName }, receiver: { name } }) => {
      const taskName = task.taskName || task.subTaskName;
      const { projectName } = placeOf(task);
      const notice = { issueName, taskName, user3: name, username: fullName, Manager: fullName };
      return {
        subject: { issueName, projectName },
        body: { username: name, projectName, sender: fullName, Sender: fullName, issueName, taskName },
        bell: notice,
        push: notice,
      };
    },
  });

/**
 * Notifies the assignee, everybody who has commented before and the firm's admins, whatever receivers the templates name. If the
 * assignee comments, the assigner is told instead: it may be the answer to a question.
 */
export function notifyCommented(task: TaskRecord, commenters: string[]) {
  const receiverId = otherSideOf(task);
  return notificationServiceFunction({
    ...placeOf(task),
    action: 'Comment icon',
    types: [BELL],
    receiverId,
    to: ({ me, recipients: { adminIds, superAdminIds } }) => ({
      emails: [],
      receiverIds: [],
      extraUserIds: [...adminIds, ...superAdminIds, ...commenters].filter((id) => id !== receiverId && id !== me._id),
    }),
    // When the user opens the notification, the app finds the task by this name.
    texts: ({ me: { fullName } }) => ({ bell: { username: fullName, taskName: nameOf(task) } }),
  });
}
