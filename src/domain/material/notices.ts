import { notificationServiceFunction } from '@/services/notifications';
import type { MaterialRequestDraft } from './types';

/** Notifies only the assignee, even if the templates name other receivers. */
export function notifyMaterialRequested({ projectId, taskName, assignee }: MaterialRequestDraft, projectName: string) {
  const now = String(new Date());
  return notificationServiceFunction({
    featureName: 'Task Manager',
    action: 'Material Request',
    projectId,
    projectName,
    receiverId: assignee.userId,
    to: ({ receiver }) => ({ emails: [receiver.email], receiverIds: [receiver._id], extraUserIds: [] }),
    companyName: ({ receiver }) => receiver.companyName,
    texts: ({ me: { fullName }, receiver: { companyName } }) => {
      const { name } = assignee;
      const notice = { mrName: taskName, username: name, assignerName: fullName, sender: fullName };
      return {
        subject: { projectName },
        body: { Assignee: name, projectName, Date: now, creatorName: fullName, companyName },
        bell: notice,
        push: notice,
      };
    },
  });
}
