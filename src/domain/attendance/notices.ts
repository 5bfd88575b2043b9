import dayjs from 'dayjs';
import { type Group, notificationServiceFunction, projectAdmin, sender } from '@/services/notifications';
import { findUser } from '@/services/userLookup';

/** The person whom the signed-in user reports to, or the owner if that person has left the firm. */
const manager: Group = {
  async ids({ me, recipients }) {
    const found = await findManager(me._id);
    if (found?.hasLeft) return recipients.superAdminIds;
    return found ? [found._id] : [];
  },
  async emails({ me, recipients }) {
    const found = await findManager(me._id);
    if (found?.hasLeft) return recipients.superAdminEmails;
    return found?.email ? [found.email] : [];
  },
};

async function findManager(userId: string) {
  const reportTo = (await findUser(userId))?.reportTo;
  if (!reportTo) return undefined;
  const found = await findUser(reportTo);
  return { _id: reportTo, email: found?.email, hasLeft: found?.isDeactivated || found?.isDeleted };
}

function notifyPunch(action: 'Clock In' | 'Clock Out') {
  const time = dayjs().format('h:mm A');
  return notificationServiceFunction({
    featureName: 'Attendance',
    action,
    to: { superAdmin: projectAdmin, otherReceivers: manager, reciever: sender },
    texts: ({ recipients: { companyName } }) => {
      const values = { companyName, time };
      return { body: values, bell: values, push: values };
    },
  });
}

export const notifyClockIn = () => notifyPunch('Clock In');
export const notifyClockOut = () => notifyPunch('Clock Out');
