import { waitFor } from '@testing-library/react-native';
import { filledWords, recordNotices, templatesFor } from '@/testing/notices';
import { startTask, toSend } from './draft';
import { notifyTaskCreated, notifyTaskEdited, notifyTaskHeld } from './notices';
import type { EditedTask, TaskRecord } from './types';

afterEach(() => jest.restoreAllMocks());

const WORDS = ['taskName', 'projectName', 'username', 'User', 'sender', 'Sender', 'yourName', 'companyName', 'startDate', 'dueDate'];
const template = WORDS.map((word) => `@${word}`).join('|');
const filledIn = filledWords(WORDS);

const plan = { taskName: 'Primer', assignedTo: 'meera', startDate: new Date(2027, 0, 5), endDate: new Date(2027, 0, 8) };
const task = { ...toSend(startTask('villa', 'asha')), ...plan };
const day = (date: string) => expect.stringMatching(new RegExp(`^${date} 2027 00:00:00 GMT\\+0100$`));

test('a new task is told to its assignee alone, whatever the templates say', async () => {
  const posted = recordNotices(templatesFor('Create Task', template));
  await notifyTaskCreated(task, 'Villa');
  await waitFor(() => expect(posted).toHaveLength(3));
  const [mail, bell, push] = posted;
  expect(mail).toMatchObject({ recieverEmails: ['meera@firm.example'], replyTo: 'asha@firm.example' });
  expect(filledIn(mail.subject)).toEqual({ taskName: 'Primer', projectName: 'Villa' });
  expect(filledIn(mail.htmlContent)).toEqual({
    taskName: 'Primer',
    projectName: 'Villa',
    username: 'Meera',
    User: 'Meera',
    Sender: 'Asha',
    startDate: day('Tue Jan 05'),
    dueDate: day('Fri Jan 08'),
  });
  const notice = { taskName: 'Primer', username: 'Asha' };
  expect(filledIn(bell.notification)).toEqual(notice);
  expect(bell).toMatchObject({ userId: 'asha', projectId: 'villa', receiverId: 'meera', extraUserIds: [], featureName: 'Task Manager' });
  expect(filledIn(push.notification)).toEqual(notice);
  expect(push).toMatchObject({ receiverIds: ['meera'], projectName: 'Villa' });
});

test('a changed task is told to all whom the templates name', async () => {
  const posted = recordNotices(templatesFor('Edit Task', template));
  await notifyTaskEdited({ ...task, assignedToName: 'Meera' } as EditedTask, 'Villa');
  await waitFor(() => expect(posted).toHaveLength(3));
  const [mail, bell, push] = posted;
  expect(mail.recieverEmails).toEqual(['meera', 'asha', 'vikram', 'rohan'].map((name) => `${name}@firm.example`));
  expect(filledIn(mail.htmlContent)).toEqual({
    taskName: 'Primer',
    username: 'Meera',
    sender: 'Asha',
    Sender: 'Asha',
    yourName: 'Asha',
    companyName: 'Alder &#38; Finch',
  });
  expect(bell).toMatchObject({ receiverId: 'meera', extraUserIds: ['asha', 'vikram'] });
  expect(push).toMatchObject({ receiverIds: ['meera', 'asha', 'vikram'], projectName: 'Villa' });
});

test.each([
  ['the assignee, that it is on hold', 'Hold Task', 'meera', true, 'meera'],
  ['the assigner, if the assignee has resumed it', 'Resume Task', 'asha', false, 'vikram'],
  ['the assignee, that it was changed, if a firm’s own services have no text for a hold', 'Edit Task', 'meera', true, 'meera'],
])('a held task is told to %s, and to who still has a subtask', async (_, action, assignedTo, holdTask, receiverId) => {
  const posted = recordNotices(templatesFor(action, '@taskName'));
  const subTasks = [{ status: 1, subTaskAssignedTo: 'neel' }, { status: 2, subTaskAssignedTo: 'divya' }, { status: 0 }];
  await notifyTaskHeld({ taskName: 'Primer', assignedTo, assignedBy: 'vikram', subTasks } as TaskRecord, { holdTask });
  await waitFor(() => expect(posted).toHaveLength(3));
  const [mail, bell, push] = posted;
  expect(bell).toMatchObject({ notification: 'Primer', receiverId });
  for (const told of [mail.recieverEmails, bell.extraUserIds, push.receiverIds]) {
    expect(String(told)).toMatch(/neel/);
    expect(String(told)).not.toMatch(/divya/);
  }
});
