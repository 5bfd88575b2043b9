import { cleanup, screen } from '@testing-library/react-native';
import type { Channel } from '@/domain/chat/types';
import { getProfile } from '@/domain/company/requests';
import { getAccountsAndFinance } from '@/domain/dashboard/requests';
import type { AccountsAndFinance } from '@/domain/dashboard/types';
import type { FileTransmittal } from '@/domain/files/types';
import { getLeadsData } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import type { MaterialPart } from '@/domain/material/types';
import { loadWorkOrders } from '@/domain/material/workOrders';
import { normalizeBudget } from '@/domain/money/lakhs';
import { saveMember } from '@/domain/people/saveMember';
import { getMembers, membersIn } from '@/domain/people/team';
import { getActiveProjects } from '@/domain/projects/requests';
import { getTasksOfProjects } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import type { UserRecord } from '@/services/userLookup';
import { getState } from '@/store';
import type { SignedInUser } from '@/store/userInfo/types';
import { answer } from '@/testing/answers';
import { goTo, openApp, openStaffRoute, people, press, signInAs } from '@/testing/app';

// A firm's own services answer the same requests, often with fewer fields than those in `backend/`.
const changes = new Map<string, (answer: never) => unknown>();
const answerWith = <Body,>(path: string, change: (answer: Body) => unknown) => void changes.set(path, change);
const send = globalThis.fetch;
globalThis.fetch = async (...request) => {
  const whole = await send(...request);
  const change = changes.get(new URL(String(request[0])).pathname);
  return change ? Response.json(change((await whole.json()) as never)) : whole;
};
afterEach(() => changes.clear());
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));

test('a client can write in a channel whose members have only names', async () => {
  answerWith('/rooms/get-room-by-projectId', (channels: Channel[]) =>
    channels.map((channel) => ({ ...channel, members: channel.members.map(({ fullName }) => ({ fullName })) })),
  );
  await signInAs(people.client);
  await openApp();
  await press('Chat', 'tab');
  await press(/Site/);
  expect(await screen.findByLabelText('Write Something')).toBeEnabled();
});

test('a transmittal unfolds without its files and receivers', async () => {
  answerWith('/api/file/get-file-transmittor', (listed: FileTransmittal[]) =>
    listed.map(({ fileIdsDetails: _files, transmitTo: _to, notify: _notify, ...one }) => one),
  );
  const { _id } = await openStaffRoute('Admin_PMHome', undefined, people.engineer);
  const [project] = await answer(getActiveProjects(_id));
  await goTo({ screen: 'Files_Home', params: { projectId: project._id, tab: 'Transmittals' } });
  await press(/Drawings for the site office/);
  expect(await screen.findByText('Reason of issue')).toBeOnTheScreen();
});

test('a review without its approvers isn’t called approved, and names its submitter', async () => {
  const createdAt = new Date().toISOString();
  const review = { reviewName: 'Revised plans', createdAt, dueDate: createdAt, submitterName: 'Kabir', fileIdsDetails: [{ fileName: 'Floor plan.pdf' }] };
  answerWith('/api/file/get-reviews', () => [review]);
  const { _id } = await openStaffRoute('Admin_PMHome', undefined, people.engineer);
  const [project] = await answer(getActiveProjects(_id));
  await goTo({ screen: 'Files_Home', params: { projectId: project._id, tab: 'Approval Status' } });
  await press(/Revised plans/);
  expect(await screen.findByText('Kabir')).toBeOnTheScreen();
  // Only the chip above the list has this text.
  expect(screen.getAllByText('Approved')).toHaveLength(1);
});

test('whom an RFI names as its assignee can answer it', async () => {
  answerWith('/api/timelines2/get-all-type-tasks-by-id', ({ assignedTo, ...task }: TaskRecord) => ({ ...task, assignee: assignedTo }));
  await signInAs(people.designer);
  const tasks = (await answer(getTasksOfProjects(0))).flatMap(({ tasksArray }) => tasksArray);
  const task = tasks.find(({ taskType, status }) => taskType === 'RFI' && status !== 2)!;
  await openApp();
  await goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });
  expect(await screen.findByRole('button', { name: /Update Progress/, disabled: false })).toBeOnTheScreen();
});

test('the bill of materials of each item is found, though only the one of the first item comes, perhaps without its id', async () => {
  const { _id } = await signInAs(people.owner);
  const projects = await answer(getActiveProjects(_id));
  const load = () => Promise.all(projects.map((project) => answer(loadWorkOrders(project._id))));
  const whole = await load();
  expect(whole.flat().flatMap(({ groups }) => groups).flatMap(({ offers }) => offers).some(({ bomItems }) => bomItems.length > 0)).toBe(true);
  type Bill = { _id: string; part: MaterialPart[] };
  answerWith('/api/main-quotation/get-item-by-ids', ([first]: Bill[]) => [first]);
  expect(await load()).toEqual(whole);
  answerWith('/api/main-quotation/get-item-by-ids', ([{ part }]: Bill[]) => [{ part }]);
  expect(await load()).toEqual(whole);
});

test('a new role leaves a member’s name, phone number and birthday as they are, though only the full name comes', async () => {
  await signInAs(people.owner);
  const harpreet = async () => membersIn(await answer(getMembers(1)))!.find(({ firstName }) => firstName === 'Harpreet')!;
  const opened = await harpreet();
  answerWith('/user/getUserById', ({ data: { _id, fullName, email } }: { data: UserRecord }) => ({ data: { _id, fullName, email } }));
  await answer(saveMember({ opened, draft: { user: { ...opened, roleName: 'Designer' } }, picked: {} }, ''));
  const { firstName, lastName, phoneNumber, dateOfBirth } = opened;
  expect(await harpreet()).toMatchObject({ firstName, lastName, phoneNumber, dateOfBirth, roleName: 'Designer' });
});

test('the rights from the sign-in stay if the profile comes without them', async () => {
  const { rolesAssigned } = await signInAs(people.designer);
  answerWith('/user/profile', ({ data: { rolesAssigned: _rights, isSuperAdmin: _owner, ...data } }: { data: SignedInUser }) => ({ data }));
  await answer(getProfile());
  expect(getState().userInfoReducer.userInfo.data?.rolesAssigned).toEqual(rolesAssigned);
});

test('amounts that come as numbers can be edited', async () => {
  await signInAs(people.owner);
  const [lead] = await answer(getLeadsData());
  answerWith('/user/get-specific-leads', ({ data }: { data: LeadRecord }) => ({ data: { ...data, budget: 500_000 } }));
  await openStaffRoute('Add_Lead', { addNewLead: false, leadDetails: lead });
  expect(await screen.findByDisplayValue('500000')).toBeOnTheScreen();
  await cleanup();
  await openStaffRoute('CompanyAttendance', { companySettingDetails: { attendanceRadius: 200 } as never });
  expect(await screen.findByDisplayValue('200')).toBeOnTheScreen();
});

test('the home screen shows the balance of the accounts, though the total of the quotations is missing', async () => {
  await signInAs(people.owner);
  const { balance } = await answer(getAccountsAndFinance());
  answerWith('/api/newdashboard/admin-accounts-and-finance', ({ boqValue: _total, ...figures }: AccountsAndFinance) => figures);
  await openApp();
  expect(await screen.findByText(`₹ ${normalizeBudget(balance)}`)).toBeOnTheScreen();
});
