import dayjs from 'dayjs';
import { type Group, notificationServiceFunction, projectAdmin, sender } from '@/services/notifications';
import { findUser } from '@/services/userLookup';

/** The person whom the signed-in user reports to. */
const manager: Group = {
  ids: async ({ me }) => {
    const reportTo = (await findUser(me._id))?.reportTo;
    return reportTo ? [reportTo] : [];
  },
  emails: async ({ me }) => {
    const reportTo = (await findUser(me._id))?.reportTo;
    const email = reportTo ? (await findUser(reportTo))?.email : undefined;
    return email ? [email] : [];
  },
};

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
