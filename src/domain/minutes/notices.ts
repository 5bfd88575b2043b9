import {
  type Group,
  companyReceivers,
  getUsersByEmails,
  notificationServiceFunction,
  projectAdmin,
  these,
} from '@/services/notifications';
import type { MomDetails, MomRecord } from './types';

type Project = { projectId: string; /** As it is called, where that is known. */ projectName?: string };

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

/** New minutes are published: those whom their author has picked hear of it, typed addresses don't. */
export function notifyMomPublished({ template, projectId, shareWith }: MomDetails, projectName?: string) {
  const picked = shareWith.flatMap((one) => (typeof one === 'object' && one.id ? { _id: one.id, email: one.email } : []));
  return notify(actions[template] ?? '', { projectId, projectName }, these(picked));
}

/** Somebody commented on minutes: who wrote them hears of it, and all whom they went to. */
export const notifyMomComment = ({ projectId, userId, shareWith }: MomRecord, projectName?: string) =>
  notify('Comment Icon', { projectId, projectName }, {
    ids: async () => [userId, ...(await getUsersByEmails(shareWith)).map(({ _id }) => _id)],
    emails: () => shareWith,
  });
