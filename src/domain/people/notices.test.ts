import { waitFor } from '@testing-library/react-native';
import { filledWords, recordNotices, templatesFor } from '@/testing/notices';
import * as notices from './notices';
import type { TeamMemberRecord } from './types';

afterEach(() => jest.restoreAllMocks());

const person = (name: string, roleName: string) =>
  ({ _id: name, fullName: name, email: `${name}@firm.example`, roleName }) as TeamMemberRecord;
const members = [person('meera', 'Site Lead'), person('rohan', 'site lead')];
const ila = { fullName: 'Ila', email: 'ila@firm.example', roleName: 'Lead' };
const WORDS = ['companyName', 'Sender', 'User1', 'User2', 'newUserName', 'emailAddress', 'username', 'Role', 'roleName', "person'sName", 'Date'];

const filledIn = filledWords(WORDS);

const firm = { companyName: 'Alder & Finch' };
const inMail = { companyName: 'Alder &#38; Finch' };
const me = { Sender: 'Asha' };
const role = { Role: 'Site Lead', roleName: 'Site Lead', "person'sName": 'Asha' };
const about = { newUserName: 'Ila', emailAddress: 'ila@firm.example', Role: 'Lead' };
const today = { Date: expect.stringMatching(/^\d+(st|nd|rd|th) [A-Z][a-z]+ \d{4}$/) };

test.each<[string, () => Promise<unknown>, mails: string, ids: string, body: object, bell: object]>([
  ['Archive Member', () => notices.notifyMemberArchived(members[0]), 'vikram asha meera', 'vikram asha meera',
    { ...inMail, ...me, User1: 'Asha', User2: 'meera' }, { ...firm, ...me, User1: 'Asha', User2: 'meera' }],
  ['Edit Member', () => notices.notifyMemberEdited(ila), 'vikram asha ila', 'vikram asha',
    { ...inMail, ...me, ...about, username: 'Ila' }, { ...firm, ...me, ...about, username: 'Ila' }],
  ['Edit Role', () => notices.notifyRoleEdited({ roleName: 'Site Lead' }, members), 'vikram asha meera', 'vikram asha meera',
    { ...inMail, ...me, ...role, newUserName: '', username: 'Asha' }, { ...firm, ...me, ...role, emailAddress: '', username: 'Asha' }],
])('%s', async (action, tell, mails, ids, body, bell) => {
  const posted = recordNotices(templatesFor(action, WORDS.map((word) => `@${word}`).join('|')));
  await tell();
  await waitFor(() => expect(posted).toHaveLength(3));
  const [mail, ring, push] = posted;
  expect((mail.recieverEmails as string[]).filter(Boolean)).toEqual(mails.split(' ').map((name) => `${name}@firm.example`));
  expect((ring.extraUserIds as string[]).filter(Boolean)).toEqual(ids.split(' '));
  expect(push.receiverIds).toEqual(ring.extraUserIds);
  expect(filledIn(mail.htmlContent)).toEqual(body);
  expect(filledIn(ring.notification)).toEqual(bell);
});

test('who is told of a new member or a deleted role gets a mail of their own', async () => {
  const [mail] = templatesFor('Delete Role', 'Hello @Recipient, @Date');
  const posted = recordNotices([mail, { ...mail, CTA: 'Add New User', emailString: 'Hello @Receiver' }]);
  await notices.notifyRoleDeleted({ roleName: 'Site Lead', fullName: 'Asha' }, members);
  await waitFor(() => expect(posted).toHaveLength(3));
  expect(posted.map(({ recieverEmails }) => recieverEmails)).toEqual([['asha@firm.example'], ['vikram@firm.example'], ['meera@firm.example']]);
  expect(String(posted[2].htmlContent).split(', ')).toEqual(['Hello Meera', today.Date]);
  await notices.notifyMemberAdded({ ...ila, email: 'rohan@firm.example' });
  await waitFor(() => expect(posted).toHaveLength(6));
  expect(posted.at(-1)).toMatchObject({ recieverEmails: ['rohan@firm.example'], htmlContent: 'Hello Rohan &#60;Iyer&#62;' });
});
