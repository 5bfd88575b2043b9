import { radiusOf } from '@/domain/attendance/rules';
import { getAllUsers } from '@/domain/people/team';
import {
  admins,
  type Group,
  type Groups,
  type Known,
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

const keepers: Groups = { admin: admins, superAdmin: superAdmins, sender };
/** For what all work by. */
const wholeFirm: Groups = { admin: admins, superAdmin: superAdmins, reciever: allStaff, sender };

type Values = Record<string, string | undefined>;

const changed = (action: string, to: Groups, values: (known: Known) => Values): Notice => ({
  featureName: 'Company Setting',
  action,
  to,
  texts(known) {
    const all = { companyName: known.recipients.companyName, ...values(known) };
    return { body: all, bell: all, push: all };
  },
});

const bySender = ({ me }: Known): Values => ({ Sender: me.fullName });

/** To be looked up before the profile is saved. Its texts stand as the templates have them. */
export const prepareProfileNotice = (companyName: string) =>
  // The blank at its end belongs to the action.
  prepareNotice({ featureName: 'Company Setting', action: 'Edit Profile ', to: keepers, companyName: () => companyName });

export const notifyLocationSaved = (isNew: boolean) =>
  notificationServiceFunction(changed(isNew ? 'Add Location' : 'Edit Location', keepers, bySender));

export const notifyLocationDeleted = ({ location }: Pick<CompanyLocation, 'location'>) =>
  notificationServiceFunction(changed('Delete Location', keepers, (known) => ({ ...bySender(known), address: location })));

/** To be looked up before the holidays are saved. */
export const prepareHolidayNotice = () => prepareNotice(changed('Add Holiday', wholeFirm, () => ({})));

export const notifyWorkTimingSaved = () =>
  notificationServiceFunction(changed('Edit(Calendar & Attendance)', wholeFirm, bySender));

/** One notice for the radius, one for the times: only of what is new. */
export async function notifyAttendanceSaved(before: Partial<AttendanceSettings>, now: Partial<AttendanceSettings>) {
  const values = ({ me: { fullName } }: Known): Values => ({
    // By which it is measured, also where the field was emptied.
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
