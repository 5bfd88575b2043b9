import {
  type Group,
  companyReceivers,
  getUsersByEmails,
  notificationServiceFunction,
  projectAdmin,
  groupOf,
} from '@/services/notifications';
import type { MomDetails, MomRecord } from './types';

type Project = { projectId: string; projectName?: string };

const notify = (action: string, { projectId, projectName }: Project, reciever: Group) =>
  notificationServiceFunction({
    featureName: 'MOM',
    action,
    bellProjectId: projectId,
    to: { ...companyReceivers, otherReceivers: projectAdmin, reciever },
    adminsOnly: true,
    texts({ me: { fullName }, recipients: { companyName } }) {
      const values = { companyName, userName: fullName, Sender: fullName, projectName };
      return { body: values, bell: values, push: values };
    },
  });

const actions: Record<string, string | undefined> = {
  Minutes: 'Submit',
  Agenda: 'Share Meeting Agenda',
  Material: 'Create Item Selection',
};

/** Notifies the people whom the author has picked of new minutes. Addresses that the author has typed get no notification. */
export function notifyMomPublished({ template, projectId, shareWith }: MomDetails, projectName?: string) {
  const picked = shareWith.flatMap((one) => (typeof one === 'object' && one.id ? { _id: one.id, email: one.email } : []));
  return notify(actions[template] ?? '', { projectId, projectName }, groupOf(picked));
}

/** Notifies the author of minutes, and everybody with whom they are shared, of a new comment. */
export const notifyMomComment = ({ projectId, userId, shareWith }: MomRecord, projectName?: string) =>
  notify('Comment Icon', { projectId, projectName }, {
    ids: async () => [userId, ...(await getUsersByEmails(shareWith)).map(({ _id }) => _id)],
    emails: () => shareWith,
  });
