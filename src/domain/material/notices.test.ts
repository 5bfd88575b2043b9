import { waitFor } from '@testing-library/react-native';
import { templatesOf } from '@/backend/notifications/templates';
import { recordNotices } from '@/testing/notices';
import { notifyMaterialRequested } from './notices';

afterEach(() => jest.restoreAllMocks());

test('only the assignee is told of a request, with every word of the templates filled in', async () => {
  const posted = recordNotices(templatesOf('Task Manager', 'Asha').filter(({ CTA }) => CTA === 'Material Request'));
  const assignee = { userId: 'meera', name: 'Meera' };
  const request = { projectId: 'villa', taskName: 'Tiles', dueDate: '', userId: 'asha', assignee, items: [] };
  await notifyMaterialRequested(request, 'Villa');
  await waitFor(() => expect(posted).toHaveLength(3));
  const [mail, bell, push] = posted;
  expect(mail).toMatchObject({ recieverEmails: ['meera@firm.example'], subject: 'Material request for Villa' });
  expect(mail.htmlContent).toMatch(/Hello Meera,.*Asha asks for material for <b>Villa<\/b>/s);
  expect(bell).toMatchObject({ receiverId: 'meera', extraUserIds: [], notification: 'Asha asks you for material: “Tiles”' });
  expect(push).toMatchObject({ receiverIds: ['meera'], notification: bell.notification });
  expect(`${mail.htmlContent}${mail.subject}${bell.notification}`).not.toContain('@');
});
