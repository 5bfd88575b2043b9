import { nameOf, projectOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { itemReceivers, type NoticeContext, notificationServiceFunction } from '@/services/notifications';
import { type IssueKind, issueKinds, type ListKind } from './kinds';
import type { SiteIssueRequest } from './types';

const featureName = 'Task Manager';

const mailTexts = (issueName: string, projectName: string | undefined, { me, recipients }: NoticeContext) => ({
  issueName,
  taskName: issueName,
  projectName,
  project: projectName,
  userName: me.fullName,
  username: me.fullName,
  resolverName: me.fullName,
  companyName: recipients.companyName,
});

export const notifySiteIssueRaised = (kind: IssueKind, issue: SiteIssueRequest, projectName: string) =>
  notificationServiceFunction({
    featureName,
    action: issueKinds[kind].action,
    projectId: issue.projectId,
    projectName,
    receiverId: issue.assignedTo,
    to: itemReceivers,
    texts(known) {
      const { taskName } = issue;
      const { fullName } = known.me;
      const notice = { issueName: taskName, taskName, userName: fullName, username: fullName };
      return {
        subject: { projectName, project: projectName },
        body: mailTexts(taskName, projectName, known),
        bell: notice,
        push: notice,
      };
    },
  });

/** Notifies the person who raised an issue that it is resolved, or that all points of their list are. */
export function notifySiteIssueResolved(action: ListKind['action'] | 'Issue(Update)', issue: TaskRecord) {
  const { _id: projectId, name: projectName } = projectOf(issue);
  return notificationServiceFunction({
    featureName,
    action,
    projectId,
    projectName,
    receiverId: issue.assignedBy,
    to: itemReceivers,
    texts(known) {
      const issueName = nameOf(issue);
      const { fullName } = known.me;
      const notice = { issueName, taskName: issueName, Sender: fullName, resolverName: fullName };
      return {
        subject: { issueName, projectName, project: projectName },
        body: mailTexts(issueName, projectName, known),
        bell: notice,
        push: notice,
      };
    },
  });
}
