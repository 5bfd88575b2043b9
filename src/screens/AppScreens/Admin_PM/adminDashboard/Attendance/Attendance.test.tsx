import { act, fireEvent, screen } from '@testing-library/react-native';
import { getAttendanceRecords } from '@/domain/attendance/requests';
import { editWorkTiming } from '@/domain/company/requests';
import { device } from '@/platform/position.fake';
import { wait } from '@/services/timing';
import { failNext, holdNext, loseNext, openApp, openStaffRoute, people, settle, signInAs } from '@/testing/app';

const studio = { latitude: 12.9784, longitude: 77.6408 };

const press = async (name: string | RegExp) => fireEvent.press((await screen.findAllByRole(/^(button|radio)$/, { name }))[0]);
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Type your reason'), text);

const records = async (userId: string) => (await getAttendanceRecords(userId)).data?.data ?? [];

async function openCard(email: string) {
  const { _id } = await signInAs(email);
  const before = await records(_id);
  await openApp();
  /** Returns the records that this test has stored, latest first. */
  return () => act(async () => (await records(_id)).slice(0, -before.length));
}

const RealDate = Date;
afterEach(() => {
  jest.restoreAllMocks();
  globalThis.Date = RealDate;
});

beforeEach(() => {
  Object.assign(device, { positionOn: true, positionAllowed: true, positionRefused: false, position: studio });
});

test('a day: in at the studio, out from elsewhere with a reason, at the second try', async () => {
  const stored = await openCard(people.engineer);
  await press('Clock In');
  await screen.findByText('Your position is known');
  const place = (await screen.findAllByRole('button', { name: /^Studio/ }))[0];
  const requests = jest.spyOn(globalThis, 'fetch');
  const goOn = holdNext('/api/punchIn');
  await fireEvent.press(place);
  await fireEvent.press(place);
  goOn();
  expect(await screen.findByText('Clocked In')).toBeOnTheScreen();
  expect(requests.mock.calls.filter(([address]) => String(address).includes('/api/punchIn'))).toHaveLength(1);
  expect(screen.getByText('Not Clocked In', { includeHiddenElements: true })).toBeOnTheScreen();
  const days = await stored();
  expect(days).toHaveLength(1);
  expect(days[0]).toMatchObject({ ...studio, isCorrectLocation: true, reason: '' });
  expect(days[0]).not.toHaveProperty('projectId');

  expect(await screen.findByText('00 : 00 Hrs')).toBeOnTheScreen();
  device.position = { latitude: 13, longitude: 77.6 };
  await press('Clock Out');
  await screen.findByText('Your position is known');
  await press(/^Workshop/);
  expect(await screen.findByText('You are away from the office/ project.')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
  await type('Buying hinges');
  failNext('/api/punchOut');
  await press('Confirm');
  expect(await screen.findByText('Clock Out was not confirmed. Please try again.')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('Buying hinges')).toBeOnTheScreen();
  await press('Confirm');
  expect(await screen.findByText('Clocked Out')).toBeOnTheScreen();
  expect(await stored()).toMatchObject([{ punch_out_reason: 'Buying hinges', punch_out_isCorrectLocation: false }]);

  await screen.findByText(/^Clock Out: /);
  expect(screen.getByRole('button', { name: 'Clock Out' })).toBeDisabled();
});

test('a position that comes late clocks in who is there, and nobody twice', async () => {
  const stored = await openCard(people.manager);
  const fix = Promise.withResolvers<typeof studio>();
  device.position = fix.promise;
  await press('Clock In');
  await press(/^Studio/);
  expect(await screen.findByText('Checking whether you are here…')).toBeOnTheScreen();
  await type('Work from h');
  await act(async () => fix.resolve(studio));
  expect(await screen.findByText('Clocked In')).toBeOnTheScreen();

  const late = Promise.withResolvers<typeof studio>();
  device.position = late.promise;
  await press('Clock Out');
  await press(/^Studio/);
  await press('Work from home');
  await press('Confirm');
  expect(await screen.findByText('Clocked Out')).toBeOnTheScreen();
  await act(async () => late.resolve(studio));
  expect(await stored()).toMatchObject([{ reason: '', isCorrectLocation: true, punch_out_reason: 'Work from home' }]);
});

test('a change of mind keeps the search, a tap beside the sheet the reason', async () => {
  await openCard(people.designer);
  await press('Clock In');
  await screen.findByText('Your position is known');
  failNext('/api/punchIn');
  await press(/^Studio/);
  await screen.findByText('Clock In was not confirmed. Please try again.');
  await fireEvent.changeText(screen.getByLabelText('Project Name'), 'no such project');
  await press(/^Workshop/);
  await screen.findByText('You are away from the office/ project.');
  expect(screen.queryByText('Clock In was not confirmed. Please try again.')).toBeNull();
  await press('Back');
  expect(await screen.findByText('No Projects to show')).toBeOnTheScreen();

  await press(/^Workshop/);
  await type('Buying hinges');
  await fireEvent.press(screen.getByTestId('backdrop'));
  // Wait longer than a sheet takes to close.
  await act(() => wait(1000));
  expect(screen.getByDisplayValue('Buying hinges')).toBeOnTheScreen();
});

test('whoever has clocked in can clock out, also once their last project is completed', async () => {
  const stored = await openCard('divya@alderfinch.example');
  await press('Clock In');
  await screen.findByText('Your position is known');
  await press(/^Studio/);
  await screen.findByText('Clocked In');
  await screen.findByText('Since Clocking In');
  failNext('/api/projects/get-active-projects', 200, []);
  await press('Clock Out');
  await press(/^Elsewhere/);
  await type('The last project is completed');
  await press('Confirm');
  await screen.findByText('Clocked Out');
  expect(await stored()).toMatchObject([{ isPunchedOut: true, punch_out_reason: 'The last project is completed' }]);
});

test('a day that cannot be read is not one without a clock-in', async () => {
  failNext('/api/get-existing-attendance', 200, {});
  await openCard(people.designer);
  expect(await screen.findByText('Attendance could not be loaded')).toBeOnTheScreen();
  expect(screen.queryByText('Not Clocked In')).toBeNull();
  await press('Try again');
  expect(await screen.findByText('Not Clocked In')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Clock In' })).toBeEnabled();
});

test('without access to the position every place asks for a reason', async () => {
  const stored = await openCard(people.designer);
  device.positionOn = false;
  await press('Clock In');
  expect(await screen.findByText('Please turn ON your Location')).toBeOnTheScreen();
  await press('OK');
  Object.assign(device, { positionOn: true, positionAllowed: false, positionRefused: true });
  await press('Clock In');
  expect(await screen.findByText("App needs access to your phone's location.")).toBeOnTheScreen();
  await press('OK');
  await screen.findByText('No access to your position: give a reason');

  await fireEvent.changeText(screen.getByLabelText('Project Name'), 'no such project');
  expect(screen.getByText('No Projects to show')).toBeOnTheScreen();
  await press(/^Workshop/);
  // Nobody knows where the user is, so the app doesn't say that they are away.
  await screen.findByText('No access to your position: give a reason');
  await press('Work from home');
  await press('Confirm');
  await screen.findByText('Clocked In');
  expect(await stored()).toMatchObject([
    { location: '', latitude: '', longitude: '', reason: 'Work from home', projectName: 'Workshop', projectId: '' },
  ]);
});

test('midnight starts a new day, but ends a clock-out as one', async () => {
  await openCard(people.admin);
  await press('Clock In');
  await screen.findByText('Your position is known');
  await press(/^Studio/);
  await screen.findByText('Clocked In');
  await screen.findByText('Since Clocking In');
  await press('Clock Out');
  await screen.findByText('Your position is known');

  class Tomorrow extends Date {
    constructor(...given: [number]) {
      super(...(given.length > 0 ? given : ([Date.now() + 24 * 60 * 60 * 1000] as const)));
    }
  }
  globalThis.Date = Tomorrow as DateConstructor;
  await screen.findByText('Not Clocked In', { includeHiddenElements: true });
  await press(/^Studio/);
  expect(await screen.findByText('Clocked Out')).toBeOnTheScreen();
  expect(await screen.findByRole('button', { name: 'Clock In' })).toBeEnabled();
});

test('the records can be asked for again; each opens its own remark', async () => {
  failNext('/api/getSpecificEmployeeLog');
  await openStaffRoute('Attendance_Records', undefined, people.manager);
  expect(await screen.findByText('This could not be loaded')).toBeOnTheScreen();

  const open = { _id: 'open', date: '2026-03-04', punch_in: '2026-03-04T08:05:00.000Z', location: 'Studio' };
  failNext('/api/getSpecificEmployeeLog', 200, {
    data: [
      { ...open, status: 1, managerComment: 'Well done' },
      { _id: 'leave', date: '2026-03-03', status: 0, managerComment: 'As agreed', reason: 'Family' },
    ],
  });
  await press('Try again');
  for (const text of ['04/03/2026', '9:05 AM', 'Present', 'Leave', 'Family']) {
    expect(await screen.findByText(text)).toBeOnTheScreen();
  }
  await press(/Admin Remark/);
  expect(screen.getByText('Well done')).toBeOnTheScreen();
  expect(screen.queryByText('As agreed')).toBeNull();
});

test("a firm's own radius decides who is away", async () => {
  await signInAs(people.admin);
  await editWorkTiming(() => ({ attendanceRadius: '3000' }));
  // Two kilometres north of the studio.
  device.position = { ...studio, latitude: studio.latitude + 0.018 };
  const SETTINGS = '/api/enterprise/get-company-settings';
  const answers = [holdNext(SETTINGS), holdNext(SETTINGS)];
  const stored = await openCard('sana@alderfinch.example');
  await press('Clock In');
  await settle();
  // No place can be chosen before the app knows the radius.
  expect(screen.queryByText('All Locations')).toBeNull();
  answers.forEach((answer) => answer());
  await screen.findByText('Your position is known');
  await press(/^Studio/);
  expect(await screen.findByText('Clocked In')).toBeOnTheScreen();
  expect(await stored()).toMatchObject([{ isCorrectLocation: true, reason: '' }]);
});

test('a clock-in whose answer was lost is not sent again, and the card shows it', async () => {
  const stored = await openCard('farhan@alderfinch.example');
  await press('Clock In');
  await screen.findByText('Your position is known');
  const requests = jest.spyOn(globalThis, 'fetch');
  const sent = () => requests.mock.calls.filter(([address]) => String(address).includes('/api/punchIn')).length;
  loseNext('/api/punchIn');
  await press(/^Studio/);
  await screen.findByText('Clock In was not confirmed. Please try again.');
  const before = sent();
  // Nor while the app can't find out whether it is stored.
  failNext('/api/get-existing-attendance', 500);
  await press(/^Studio/);
  await settle();
  await press(/^Studio/);
  expect(await screen.findByText('Clocked In')).toBeOnTheScreen();
  expect(sent()).toBe(before);
  expect(await stored()).toHaveLength(1);
});

test('somebody who has clocked in is not offered to do so again while the app still loads', async () => {
  await signInAs('farhan@alderfinch.example');
  const answer = holdNext('/api/get-existing-attendance');
  await openApp();
  await screen.findByText('See All Records');
  await settle();
  expect(screen.queryByRole('button', { name: 'Clock In' })).toBeNull();
  answer();
  expect(await screen.findByRole('button', { name: 'Clock Out' })).toBeEnabled();
});
