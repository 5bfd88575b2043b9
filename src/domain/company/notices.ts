import { radiusOf } from '@/domain/attendance/rules';
import { getAllUsers } from '@/domain/people/team';
import {
  admins,
  type Group,
  type Groups,
  type NoticeContext,
  type Notice,
  notificationServiceFunction,
  prepareNotice,
  sender,
  superAdmins,
} from '@/services/notifications';
import { listInData } from '@/services/loading';
import { logFailure } from '@/services/requests';
import type { AttendanceSettings, CompanyLocation } from './types';

async function everybody() {
  const { data, error } = await getAllUsers();
  if (error) logFailure("Error while getting the company's people : ", error);
  return listInData(data) ?? [];
}

const allStaff: Group = {
  ids: async () => (await everybody()).map(({ _id }) => _id),
  emails: async () => (await everybody()).map(({ email }) => email).filter(Boolean),
};

const administrators: Groups = { admin: admins, superAdmin: superAdmins, sender };
/** Receivers of changes that concern all staff, such as holidays. */
const wholeFirm: Groups = { admin: admins, superAdmin: superAdmins, reciever: allStaff, sender };

type Values = Record<string, string | undefined>;

const changed = (action: string, to: Groups, values: (known: NoticeContext) => Values): Notice => ({
  featureName: 'Company Setting',
  action,
  to,
  texts(known) {
    const all = { companyName: known.recipients.companyName, ...values(known) };
    return { body: all, bell: all, push: all };
  },
});

const bySender = ({ me }: NoticeContext): Values => ({ Sender: me.fullName });

/** Looks up the receivers before the profile is saved. The returned function notifies them with the templates' own texts. */
export const prepareProfileNotice = (companyName: string) =>
  // In the templates, the name of this action ends with a space.
  prepareNotice({ featureName: 'Company Setting', action: 'Edit Profile ', to: administrators, companyName: () => companyName });

export const notifyLocationSaved = (isNew: boolean) =>
  notificationServiceFunction(changed(isNew ? 'Add Location' : 'Edit Location', administrators, bySender));

export const notifyLocationDeleted = ({ location }: Pick<CompanyLocation, 'location'>) =>
  notificationServiceFunction(changed('Delete Location', administrators, (known) => ({ ...bySender(known), address: location })));

/** Looks up the receivers before the holidays are saved. The returned function notifies them. */
export const prepareHolidayNotice = () => prepareNotice(changed('Add Holiday', wholeFirm, () => ({})));

export const notifyWorkTimingSaved = () =>
  notificationServiceFunction(changed('Edit(Calendar & Attendance)', wholeFirm, bySender));

/** Notifies the staff of a changed radius and of changed clock-in times, each in a notification of its own. */
export async function notifyAttendanceSaved(before: Partial<AttendanceSettings>, now: Partial<AttendanceSettings>) {
  const values = ({ me: { fullName } }: NoticeContext): Values => ({
    // If the user has emptied the field, the default radius applies.
    newRadius: String(radiusOf(now)),
    Unit: 'Meters',
    modifierName: fullName,
    MmodifierName: fullName,
    clockin: now.attendanceClockIn || '-',
    time: now.attendancePunchOut || '-',
  });
  const isNew = (name: keyof AttendanceSettings) => before[name] !== now[name];
  if (isNew('attendanceRadius')) await notificationServiceFunction(changed('Edit(radius)', wholeFirm, values));
  if (isNew('attendanceClockIn') || isNew('attendancePunchOut')) {
    await notificationServiceFunction(changed('Edit', wholeFirm, values));
  }
}
