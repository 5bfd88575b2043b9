import { waitFor } from '@testing-library/react-native';
import { recordNotices, templatesFor } from '@/testing/notices';
import * as notices from './notices';

afterEach(() => jest.restoreAllMocks());

const KEEPERS = ['vikram', 'asha'];
const ALL = ['vikram', 'asha', 'meera', 'rohan'];
const rules = { attendanceRadius: '200', attendanceClockIn: '9:30 AM', attendancePunchOut: '' };

test.each<[string, string, () => Promise<unknown>, string[], string]>([
  ['Edit Profile ', '@companyName', async () => (await notices.prepareProfileNotice('Alder'))(), KEEPERS, '@companyName'],
  ['Add Location', '@companyName, @Sender', () => notices.notifyLocationSaved(true), KEEPERS, 'Alder & Finch, Asha'],
  ['Edit Location', '@Sender, @address', () => notices.notifyLocationSaved(false), KEEPERS, 'Asha, @address'],
  ['Delete Location', '@Sender, @address', () => notices.notifyLocationDeleted({ location: 'MG Road' }), KEEPERS, 'Asha, MG Road'],
  ['Add Holiday', '@companyName, @Sender', async () => (await notices.prepareHolidayNotice())(), ALL, 'Alder & Finch, @Sender'],
  ['Edit(Calendar & Attendance)', '@Sender', notices.notifyWorkTimingSaved, ALL, 'Asha'],
  [
    'Edit(radius)',
    '@newRadius @Unit by @modifierName',
    () => notices.notifyAttendanceSaved(rules, { ...rules, attendanceRadius: '50' }),
    ALL,
    '50 Meters by Asha',
  ],
  ['Edit', '@clockin to @time', () => notices.notifyAttendanceSaved({}, rules), ALL, '9:30 AM to -'],
])('"%s" reaches those whom it concerns', async (action, text, tell, receivers, filled) => {
  const posted = recordNotices(templatesFor(action, text));
  await tell();
  await waitFor(() => expect(posted).toHaveLength(3));
  expect(posted).toMatchObject([
    { recieverEmails: receivers.map((name) => `${name}@firm.example`), subject: text },
    { extraUserIds: receivers, featureLink: '', notification: filled },
    { receiverIds: receivers, notification: filled },
  ]);
});

test('the radius and the times are told apart, and only what is new', async () => {
  const templates = ['Edit(radius)', 'Edit'].flatMap((CTA) => templatesFor(CTA, CTA)[1]);
  const posted = recordNotices(templates);
  await notices.notifyAttendanceSaved(rules, { ...rules, attendancePunchOut: '6:00 PM' });
  await waitFor(() => expect(posted).toMatchObject([{ notification: 'Edit' }]));
  await notices.notifyAttendanceSaved(rules, { attendanceRadius: '50', attendanceClockIn: '10:00 AM', attendancePunchOut: '' });
  await waitFor(() => expect(posted).toHaveLength(3));
  expect(posted.slice(1).map(({ notification }) => notification).toSorted()).toEqual(['Edit', 'Edit(radius)']);
});
