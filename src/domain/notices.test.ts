import { waitFor } from '@testing-library/react-native';
import { templatesOf } from '@/../backend/notifications/templates';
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

/** A record of whatever is asked for. */
const any = (more: object = {}) =>
  ({
    _id: 'one', name: 'Villa', projectId: 'villa', userId: 'meera', clientId: 'rohan', projectAdmin: 'meera', status: 1,
    taskName: 'Tiles', subject: 'Tiles', dependencyName: 'Tiles', assignedTo: 'meera', assignedBy: 'vikram', assignedToName: 'Meera',
    assignee: 'meera', email: 'meera@firm.example', fullName: 'Meera', roleName: 'Lead', firstName: 'Ila', lastName: 'Roy',
    phoneNumber: '98', leadSource: 'Web', shareWith: [], startDate: new Date(), endDate: new Date(), clientName: 'Rohan', projectOwner: 'Meera',
    projectName: 'Villa', projectAdminName: 'Meera', location: 'Lake Road', ...more,
  }) as never;

const sent: Record<string, [string, () => Promise<unknown>][]> = {
  'Task Manager': [
    ['Create Task', () => tasks.notifyTaskCreated(any(), 'Villa')],
    ['Edit Task', () => tasks.notifyTaskEdited(any(), 'Villa')],
    ['Delete Task', () => tasks.notifyTaskDeleted(any())],
    ['Update', () => tasks.notifyTaskUpdated(any())],
    ['Task(Update)', () => tasks.notifyTaskCompleted(any())],
    ['Comment icon', () => tasks.notifyCommented(any())],
    ['Issue(Update)', () => tasks.notifyIssueResolved(any() as TaskRecord, 'Floor')],
    ['Raise Issue(within a task)', () => tasks.notifyIssueRaised(any(), any())],
    ['Material Request', () => material.notifyMaterialRequested(any({ assignee: { userId: 'meera', name: 'Meera' } }), 'Villa')],
    ['RFI', () => rfi.notifyRfiRaised(any(), 'Villa')],
    ['RFI(Update)', () => rfi.notifyRfiAnswered(any())],
    ...(Object.keys(issueKinds) as (keyof typeof issueKinds)[]).map((kind): [string, () => Promise<unknown>] => [
      issueKinds[kind].action,
      () => issues.notifySiteIssueRaised(kind, any(), 'Villa'),
    ]),
    ...Object.values(listKinds).map(({ action }): [string, () => Promise<unknown>] => [action, () => issues.notifySiteIssueResolved(action, any())]),
    ['Issue(Update)', () => issues.notifySiteIssueResolved('Issue(Update)', any())],
  ],
  'Project Management': [
    ['New Project -> New Project', () => projects.notifyProjectCreated(any({ fromLead: false }))],
    ['New Project -> From Lead', () => projects.notifyProjectCreated(any({ fromLead: true }))],
    ['New-Project -> Next -> Next -> Submit', () => projects.notifyMemberAdded(any(), 'meera')],
    ['Edit Team member', () => projects.notifyMemberRemoved(any(), 'meera')],
    ['Save', () => projects.notifyProjectAdminSaved(any(), 'meera')],
    ['Invite client', () => projects.notifyClientInvited(any())],
    ['Mark as Active', () => projects.notifyProjectMarked(any(), 'Active')],
    ['Delete Project', async () => (await projects.prepareDeletionNotice(any()))()],
  ],
  MOM: [
    ['Submit', () => minutes.notifyMomPublished(any({ template: 'Minutes' }), 'Villa')],
    ['Share Meeting Agenda', () => minutes.notifyMomPublished(any({ template: 'Agenda' }), 'Villa')],
    ['Create Item Selection', () => minutes.notifyMomPublished(any({ template: 'Material' }), 'Villa')],
    ['Comment Icon', () => minutes.notifyMomComment(any(), 'Villa')],
  ],
  LMS: [
    ['Add Lead', () => leads.notifyLeadSaved('Add Lead', any())],
    ['Edit Lead', () => leads.notifyLeadSaved('Edit Lead', any())],
    ['Assign Lead To', () => leads.notifyLeadAssigned(any(), any())],
    ['Delete Lead', () => leads.notifyLeadDeleted(any())],
    ['Send Email', () => leads.notifyLeadMailed(any({ assignedTo: { _id: 'meera' } }), 'Sent')],
    ['Follow Up -> Follow Up', () => leads.notifyLeadCalled(any(), 2)],
    ['Follow Up -> Interested', () => leads.notifyLeadCalled(any(), 3)],
    ['Follow Up -> Not Interested', () => leads.notifyLeadCalled(any(), 5)],
  ],
  Chat: [
    ['Create', () => chat.notifyChannelCreated(any(), [any()])],
    ['Add', () => chat.notifyMemberAdded(any(), any(), 'Site')],
    ['Three Dots>Channel Info>Channel members', () => chat.notifyMemberRemoved(any(), any(), 'Site')],
    ['Three Dots>Channel Info>Delete Channel', () => chat.notifyChannelDeleted(any(), [any()], 'Site')],
  ],
  'Team Management': [
    ['Add New User', () => people.notifyMemberAdded(any())],
    ['Edit Member', () => people.notifyMemberEdited(any())],
    ['Archive Member', () => people.notifyMemberArchived(any())],
    ['Add, Save', () => people.notifyRoleAdded(any())],
    ['Edit Role', () => people.notifyRoleEdited(any(), [])],
    ['Delete Role', () => people.notifyRoleDeleted(any(), [])],
  ],
  'Company Setting': [
    ['Edit Profile ', async () => (await company.prepareProfileNotice('Alder'))()],
    ['Add Location', () => company.notifyLocationSaved(true)],
    ['Edit Location', () => company.notifyLocationSaved(false)],
    ['Delete Location', () => company.notifyLocationDeleted(any())],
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
