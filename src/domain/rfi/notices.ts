import { projectOf } from '@/domain/tasks/standing';
import { itemReceivers, notificationServiceFunction } from '@/services/notifications';
import type { NewRfi, RfiRecord } from './types';

const featureName = 'Task Manager';

/** Notifies only the assignee, whatever receivers the templates name. */
export const notifyRfiRaised = ({ projectId, assignee, subject: rfiName }: NewRfi, projectName: string) =>
  notificationServiceFunction({
    featureName,
    action: 'RFI',
    projectId,
    projectName,
    receiverId: assignee,
    to: ({ receiver }) => ({ emails: [receiver.email], receiverIds: [assignee], extraUserIds: [] }),
    companyName: ({ receiver }) => receiver.companyName,
    texts: ({ me: { fullName }, receiver: { name, companyName } }) => {
      const notice = { rfiName, username: name, sender: fullName };
      return {
        subject: { rfiName, projectName },
        body: { Receiver: name, User: name, rfiName, projectName, Sender: fullName, sender: fullName, Company: companyName },
        bell: notice,
        push: notice,
      };
    },
  });

export function notifyRfiAnswered(rfi: RfiRecord) {
  const { _id: projectId, name: projectName } = projectOf(rfi);
  return notificationServiceFunction({
    featureName,
    action: 'RFI(Update)',
    projectId,
    projectName,
    receiverId: rfi.userId ?? rfi.assignedBy,
    to: itemReceivers,
    texts: ({ me: { fullName }, recipients: { companyName } }) => {
      const names = { rfiName: rfi.subject, taskName: rfi.subject };
      const notice = { ...names, Receiver: fullName };
      return { subject: names, body: { ...notice, companyName }, bell: notice, push: notice };
    },
  });
}
