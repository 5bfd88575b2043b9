import { waitFor } from '@testing-library/react-native';
import { templatesOf } from '@/backend/notifications/templates';
import { recordNotices } from '@/testing/notices';
import * as attendance from './attendance/notices';
import * as chat from './chat/notices';
import * as company from './company/notices';
import * as issues from './issues/notices';
import { issueKinds, listKinds } from './issues/kinds';
import * as leads from './leads/notices';
import * as material from './material/notices';
import * as minutes from './minutes/notices';
import * as people from './people/notices';
import * as projects from './projects/notices';
import * as rfi from './rfi/notices';
import * as tasks from './tasks/notices';
import type { TaskRecord } from './tasks/types';

afterEach(() => jest.restoreAllMocks());

/** Returns a record with the fields that any of the notifications needs. */
const record = (more: object = {}) =>
  ({
    _id: 'one', name: 'Villa', projectId: 'villa', userId: 'meera', clientId: 'rohan', projectAdmin: 'meera', status: 1,
    taskName: 'Tiles', subject: 'Tiles', dependencyName: 'Tiles', assignedTo: 'meera', assignedBy: 'vikram', assignedToName: 'Meera',
    assignee: 'meera', email: 'meera@firm.example', fullName: 'Meera', roleName: 'Lead', firstName: 'Ila', lastName: 'Roy',
    phoneNumber: '98', leadSource: 'Web', shareWith: [], startDate: new Date(), endDate: new Date(), clientName: 'Rohan', projectOwner: 'Meera',
    projectName: 'Villa', projectAdminName: 'Meera', location: 'Lake Road', ...more,
  }) as never;

const sent: Record<string, [string, () => Promise<unknown>][]> = {
  'Task Manager': [
    ['Create Task', () => tasks.notifyTaskCreated(record(), 'Villa')],
    ['Edit Task', () => tasks.notifyTaskEdited(record(), 'Villa')],
    ['Delete Task', () => tasks.notifyTaskDeleted(record())],
    ['Hold Task', () => tasks.notifyTaskHeld(record(), { holdTask: true, holdReasonNote: 'Other tiles' })],
    ['Resume Task', () => tasks.notifyTaskHeld(record(), { holdTask: false })],
    ['Update', () => tasks.notifyTaskUpdated(record())],
    ['Task(Update)', () => tasks.notifyTaskCompleted(record())],
    ['Comment icon', () => tasks.notifyCommented(record(), [])],
    ['Issue(Update)', () => tasks.notifyIssueResolved(record() as TaskRecord, 'Floor')],
    ['Raise Issue(within a task)', () => tasks.notifyIssueRaised(record(), record())],
    ['Material Request', () => material.notifyMaterialRequested(record({ assignee: { userId: 'meera', name: 'Meera' } }), 'Villa')],
    ['RFI', () => rfi.notifyRfiRaised(record(), 'Villa')],
    ['RFI(Update)', () => rfi.notifyRfiAnswered(record())],
    ...(Object.keys(issueKinds) as (keyof typeof issueKinds)[]).map((kind): [string, () => Promise<unknown>] => [
      issueKinds[kind].action,
      () => issues.notifySiteIssueRaised(kind, record(), 'Villa'),
    ]),
    ...Object.values(listKinds).map(({ action }): [string, () => Promise<unknown>] => [action, () => issues.notifySiteIssueResolved(action, record())]),
    ['Issue(Update)', () => issues.notifySiteIssueResolved('Issue(Update)', record())],
  ],
  'Project Management': [
    ['New Project -> New Project', () => projects.notifyProjectCreated(record({ fromLead: false }))],
    ['New Project -> From Lead', () => projects.notifyProjectCreated(record({ fromLead: true }))],
    ['New-Project -> Next -> Next -> Submit', () => projects.notifyMemberAdded(record(), 'meera')],
    ['Edit Team member', () => projects.notifyMemberRemoved(record(), 'meera')],
    ['Save', () => projects.notifyProjectAdminSaved(record(), 'meera')],
    ['Invite client', () => projects.notifyClientInvited(record())],
    ['Mark as Active', () => projects.notifyProjectMarked(record(), 'Active')],
    ['Delete Project', async () => (await projects.prepareDeletionNotice(record()))()],
  ],
  MOM: [
    ['Submit', () => minutes.notifyMomPublished(record({ template: 'Minutes' }), 'Villa')],
    ['Share Meeting Agenda', () => minutes.notifyMomPublished(record({ template: 'Agenda' }), 'Villa')],
    ['Create Item Selection', () => minutes.notifyMomPublished(record({ template: 'Material' }), 'Villa')],
    ['Comment Icon', () => minutes.notifyMomComment(record(), 'Villa')],
  ],
  LMS: [
    ['Add Lead', () => leads.notifyLeadSaved('Add Lead', record())],
    ['Edit Lead', () => leads.notifyLeadSaved('Edit Lead', record())],
    ['Assign Lead To', () => leads.notifyLeadAssigned(record(), record())],
    ['Delete Lead', () => leads.notifyLeadDeleted(record())],
    ['Send Email', () => leads.notifyLeadMailed(record({ assignedTo: { _id: 'meera' } }), 'Sent')],
    ['Follow Up -> Follow Up', () => leads.notifyLeadCalled(record(), 2)],
    ['Follow Up -> Interested', () => leads.notifyLeadCalled(record(), 3)],
    ['Follow Up -> Not Interested', () => leads.notifyLeadCalled(record(), 5)],
  ],
  Chat: [
    ['Message', () => chat.notifyMessage(record({ fileLink: [] }), 'save')],
    ['Create', () => chat.notifyChannelCreated(record(), [record()])],
    ['Add', () => chat.notifyMemberAdded(record(), record(), 'Site')],
    ['Three Dots>Channel Info>Channel members', () => chat.notifyMemberRemoved(record(), record(), 'Site')],
    ['Three Dots>Channel Info>Delete Channel', () => chat.notifyChannelDeleted(record(), [record()], 'Site')],
  ],
  'Team Management': [
    ['Add New User', () => people.notifyMemberAdded(record())],
    ['Edit Member', () => people.notifyMemberEdited(record())],
    ['Archive Member', () => people.notifyMemberArchived(record())],
    ['Add, Save', () => people.notifyRoleAdded(record())],
    ['Edit Role', () => people.notifyRoleEdited(record(), [])],
    ['Delete Role', () => people.notifyRoleDeleted(record(), [])],
  ],
  'Company Setting': [
    ['Edit Profile ', async () => (await company.prepareProfileNotice('Alder'))()],
    ['Add Location', () => company.notifyLocationSaved(true)],
    ['Edit Location', () => company.notifyLocationSaved(false)],
    ['Delete Location', () => company.notifyLocationDeleted(record())],
    ['Add Holiday', async () => (await company.prepareHolidayNotice())()],
    ['Edit(Calendar & Attendance)', () => company.notifyWorkTimingSaved()],
    ['Edit(radius)', () => company.notifyAttendanceSaved({}, { attendanceRadius: '50' } as never)],
    ['Edit', () => company.notifyAttendanceSaved({}, { attendanceClockIn: '09:00' } as never)],
  ],
  Attendance: [
    ['Clock In', () => attendance.notifyClockIn()],
    ['Clock Out', () => attendance.notifyClockOut()],
  ],
};

const all = Object.entries(sent).flatMap(([feature, notices]) => notices.map(([action, tell]) => [feature, action, tell] as const));

test.each(all)('%s, %s: each word of its texts is filled', async (feature, action, tell) => {
  const templates = templatesOf(feature, 'Asha').filter(({ CTA }) => CTA === action);
  expect(templates).not.toEqual([]);
  const posted = recordNotices(templates);
  await tell();
  await waitFor(() => expect(posted.some(({ type }) => type === 2)).toBe(true));
  const texts = posted.flatMap(({ subject, htmlContent, notification }) => [subject, htmlContent, notification]).filter(Boolean);
  expect(texts.join('\n')).not.toMatch(/(?<!\w)@|undefined/);
});
