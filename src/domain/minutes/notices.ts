import {
  type Group,
  companyReceivers,
  findUsersByEmails,
  getUsersByEmails,
  groupOf,
  notificationServiceFunction,
  projectAdmin,
} from '@/services/notifications';
import { sendAgain } from '@/services/sendAgain';
import { signedInUserId } from '@/services/signedInUser';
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

/**
 * Notifies the people whom the author has picked of new minutes. A stored draft has only their addresses: there, an address that the
 * author has typed counts as picked, too, if it belongs to a user.
 */
export async function notifyMomPublished({ template, projectId, shareWith }: MomDetails, projectName?: string) {
  const sender = signedInUserId();
  const picked = shareWith.flatMap((one) => (typeof one === 'object' && one.id ? { _id: one.id, email: one.email } : []));
  const addresses = shareWith.filter((one) => typeof one === 'string');
  const tell = async () => {
    const found = addresses.length > 0 ? await findUsersByEmails(addresses) : [];
    // If another user has signed in meanwhile, the notice would go out in their name.
    if (found && signedInUserId() === sender) await notify(actions[template] ?? '', { projectId, projectName }, groupOf([...picked, ...found]));
    return found !== undefined;
  };
  if (!(await tell())) await sendAgain(tell, sender);
}

/** Notifies the author of minutes, and everybody with whom they are shared, of a new comment. */
export const notifyMomComment = ({ projectId, userId, shareWith }: MomRecord, projectName?: string) =>
  notify('Comment Icon', { projectId, projectName }, {
    ids: async () => [userId, ...(await getUsersByEmails(shareWith)).map(({ _id }) => _id)],
    emails: () => shareWith,
  });
