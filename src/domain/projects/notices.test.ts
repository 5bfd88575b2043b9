import { waitFor } from '@testing-library/react-native';
import { filledWords, recordNotices, templatesFor } from '@/testing/notices';
import * as notices from './notices';

afterEach(() => jest.restoreAllMocks());

const project = {
  _id: 'villa',
  name: 'Villa',
  status: 3,
  clientId: 'rohan',
  clientName: 'Rohan',
  projectAdmin: 'meera',
  projectOwner: 'Meera',
} as const;
const created = {
  projectId: 'villa',
  projectName: 'Villa',
  projectAdmin: 'meera',
  projectAdminName: 'Meera',
  firstName: 'Rohan',
  lastName: 'Iyer',
  clientName: 'Iyer & Co',
  email: 'typed@client.example',
  fromLead: false,
};

// All placeholders that the notices fill. Each notice fills some of them and leaves the others as they are.
const WORDS = [
  'projectName', 'Sender', 'sender', 'username', 'userName', 'companyName', 'clientName',
  'projectOwner', 'leadName', 'oldStatus', 'newStatus', 'User', 'Name', 'Date',
];
const mail = (names: string) => names.split(' ').map((name) => (name.includes('@') ? name : `${name}@firm.example`));
const filledIn = filledWords(WORDS);

const me = { Sender: 'Asha', sender: 'Asha' };
const dated = { Date: expect.stringMatching(/^\d+ \w+ \d{4}, \d+:\d\d [AP]M$/) };
const byMe = { username: 'Asha', userName: 'Asha' };
const firm = { companyName: 'Alder &#38; Finch' };
const member = { ...byMe, Name: 'Vikram' };
const memberMail = { Sender: 'Asha', username: 'Asha', ...firm, clientName: 'Rohan', projectOwner: 'Meera', User: 'Vikram', Name: 'Vikram' };

test.each<[string, () => Promise<unknown>, string, string, object, object]>([
  [
    'New Project -> New Project',
    () => notices.notifyProjectCreated(created),
    'meera asha vikram typed@client.example',
    'meera asha vikram',
    { Sender: 'Asha', ...firm, clientName: 'Iyer &#38; Co', projectOwner: 'Meera' },
    { leadName: 'Rohan Iyer', ...byMe },
  ],
  [
    'New Project -> From Lead',
    () => notices.notifyProjectCreated({ ...created, fromLead: true }),
    'meera asha vikram typed@client.example',
    'meera asha vikram',
    { Sender: 'Asha', ...firm, clientName: 'Iyer &#38; Co', projectOwner: 'Meera' },
    { leadName: 'Rohan Iyer', ...byMe },
  ],
  [
    'Invite client',
    () => notices.notifyClientInvited(project),
    'rohan asha vikram',
    'rohan asha vikram meera',
    { ...me, clientName: 'Rohan &#60;Iyer&#62;' },
    { ...me, clientName: 'Rohan <Iyer>' },
  ],
  [
    'Mark as Inactive',
    () => notices.notifyProjectMarked(project, 'Inactive'),
    'meera asha vikram rohan',
    'meera asha vikram',
    { ...me, ...dated, oldStatus: 'Completed', newStatus: 'Inactive' },
    {},
  ],
  [
    'Delete Project',
    async () => (await notices.prepareDeletionNotice(project))(),
    'meera asha vikram rohan',
    'meera asha vikram',
    { ...me, ...dated },
    {},
  ],
  [
    'Save',
    () => notices.notifyProjectAdminSaved(project, 'vikram'),
    'vikram asha rohan',
    'vikram asha meera',
    { Sender: 'Asha', ...firm, ...dated },
    byMe,
  ],
  [
    'New-Project -> Next -> Next -> Submit',
    () => notices.notifyMemberAdded(project, 'vikram'),
    'vikram asha rohan',
    'vikram asha meera',
    memberMail,
    member,
  ],
  ['Edit Team member', () => notices.notifyMemberRemoved(project, 'vikram'), 'vikram asha rohan', 'vikram asha meera', memberMail, member],
])('%s', async (action, tell, emails, ids, inMail, inNotice) => {
  const posted = recordNotices(templatesFor(action, WORDS.map((word) => `@${word}`).join('|')));
  await tell();
  await waitFor(() => expect(posted).toHaveLength(3));
  const [email, bell, push] = posted;
  const [main, ...others] = ids.split(' ');
  const projectName = 'Villa';
  expect(email.recieverEmails).toEqual(mail(emails));
  expect(filledIn(email.subject)).toEqual({ projectName });
  expect(filledIn(email.htmlContent)).toEqual({ projectName, ...inMail });
  expect(bell).toMatchObject({ featureName: 'Project Management', projectId: 'villa', receiverId: main, extraUserIds: others });
  expect(filledIn(bell.notification)).toEqual({ projectName, ...inNotice });
  expect(push).toMatchObject({ receiverIds: ids.split(' '), projectName, notification: bell.notification });
});
