import { formatDate } from '@/services/dates';
import { itemReceivers, notificationServiceFunction } from '@/services/notifications';
import type { CreateTaskObj, EditedTask } from './types';

const featureName = 'Task Manager';

const written = (date: Date | string) => formatDate(date, 'ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');

/** Tells the assignee, and nobody else, whatever the templates say. */
export const notifyTaskCreated = (task: CreateTaskObj, projectName: string) =>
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

export const notifyTaskEdited = ({ taskName, projectId, assignedTo }: EditedTask, projectName: string) =>
  notificationServiceFunction({
    featureName,
    action: 'Edit Task',
    projectId,
    projectName,
    receiverId: assignedTo,
    to: itemReceivers,
    texts: ({ me: { fullName }, recipients: { companyName }, receiver: { name } }) => ({
      subject: { taskName },
      body: { username: name, taskName, sender: fullName, Sender: fullName, yourName: fullName, companyName },
      bell: { taskName },
      push: { taskName },
    }),
  });
