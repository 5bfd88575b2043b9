import { waitFor } from '@testing-library/react-native';
import { setConnection } from '@/platform/connectivity.fake';
import { recordNotices, templatesFor } from '@/testing/notices';
import { type Notice, type ReceiverFlag, companyReceivers, itemReceivers, notificationServiceFunction, prepareNotice, sender } from '.';

afterEach(() => jest.restoreAllMocks());

const SEND = '/api/notifications/send-service';
const item: Notice = {
  featureName: 'Task Manager',
  action: 'Edit Task',
  projectId: 'villa',
  projectName: 'Villa',
  receiverId: 'meera',
  to: itemReceivers,
};
const company: Notice = { featureName: 'LMS', action: 'Edit Task', to: { ...companyReceivers, reciever: sender } };
const run = async (notice: Notice) => (await prepareNotice(notice))();
const mails = (...names: string[]) => names.map((name) => name && `${name}@firm.example`);

test('one notice of an item, in all three ways', async () => {
  const posted = recordNotices([...templatesFor('Edit Task', '@taskName'), ...templatesFor('Edit', 'another action')]);
  await run({
    ...item,
    texts: () => ({ body: { taskName: 'A & B' }, bell: { taskName: 'A & B' }, push: { taskName: 'Push' } }),
  });
  expect(posted).toEqual([
    {
      type: 1,
      companyName: 'Alder & Finch',
      recieverEmails: mails('meera', 'asha', 'vikram', 'rohan'),
      subject: '@taskName',
      htmlContent: 'A &#38; B',
      replyTo: 'asha@firm.example',
    },
    {
      type: 2,
      userId: 'asha',
      projectId: 'villa',
      receiverId: 'meera',
      notification: 'A & B',
      featureName: 'Task Manager',
      featureLink: '/page',
      extraUserIds: ['asha', 'vikram'],
    },
    { type: 3, notification: 'Push', receiverIds: ['meera', 'asha', 'vikram'], projectName: 'Villa' },
  ]);
});

test('a company-wide bell names neither a project nor a main receiver', async () => {
  const posted = recordNotices([{ type: 2, CTA: 'Edit Task', notificationString: 'Hello', admin: true }]);
  await run(company);
  expect(posted).toEqual([
    { type: 2, userId: 'asha', notification: 'Hello', featureName: 'LMS', featureLink: '', extraUserIds: ['vikram', 'asha'] },
  ]);
});

test.each<[ReceiverFlag[], string, Notice, string[], string[]]>([
  [['projectAdmin'], 'an item', item, [], ['meera']],
  [['client', 'reciever'], 'an item', item, mails('meera', 'rohan'), ['meera']],
  [['otherReceivers'], 'an item', item, [], []],
  // Without a project there is no project admin, so the list keeps an empty entry.
  [['projectAdmin', 'sender'], 'the company', company, mails('asha', ''), ['asha', '']],
  [['reciever', 'superAdmin', 'admin'], 'the company', company, mails('vikram', 'asha'), ['vikram', 'asha']],
  [['sender', 'reciever'], 'administrators only', { ...company, adminsOnly: true }, [], []],
  [['sender', 'admin'], 'administrators only', { ...company, adminsOnly: true }, mails('vikram', 'asha'), ['vikram', 'asha']],
])('templates for %s, in a notice of %s', async (flags, _, notice, recieverEmails, receiverIds) => {
  const named = Object.fromEntries(flags.map((flag) => [flag, true]));
  const posted = recordNotices([1, 3].map((type) => ({ type, CTA: 'Edit Task', ...named })));
  await run(notice);
  expect(posted).toMatchObject([{ recieverEmails }, { receiverIds }]);
});

test('a screen can name the receivers, the templates and their types itself', async () => {
  const posted = recordNotices([]);
  const templates = templatesFor('Edit Task', '').map((template) => ({ featureName: '', CTA: '', page: '/own', type: 0, ...template }));
  const to = () => ({ emails: [], extraUserIds: ['vikram', 'meera', 'vikram'], receiverIds: [] });
  await run({ ...item, templates, types: [2], to });
  expect(posted).toMatchObject([{ type: 2, receiverId: 'meera', featureLink: '/own', extraUserIds: ['vikram', 'meera'] }]);
});

test('an action can have several templates of one type', async () => {
  const texts = ['For the admin', 'For the client'];
  const posted = recordNotices(texts.map((subject) => ({ type: 1, CTA: 'Edit Task', subject, reciever: true })));
  await notificationServiceFunction(company);
  await waitFor(() => expect(posted.map(({ subject }) => subject)).toEqual(texts));
});

test('personal mails name each receiver; without the names there are none yet', async () => {
  const template = { type: 1, CTA: 'Edit Task', emailString: 'Hello @Recipient', reciever: true, client: true };
  const posted = recordNotices([template]);
  await run({ ...item, personal: 'Recipient' });
  expect(posted).toMatchObject([
    { recieverEmails: mails('meera'), htmlContent: 'Hello Meera' },
    { recieverEmails: mails('rohan'), htmlContent: 'Hello Rohan &#60;Iyer&#62;' },
  ]);
  const late = recordNotices([template], { '/user/get-user-details-by-emailId': 1 });
  await notificationServiceFunction({ ...item, personal: 'Recipient' });
  expect(late).toEqual([]);
  await waitFor(() => expect(late).toHaveLength(2));
});

test.each([
  ['an item', item, 3],
  ['the company', company, 1],
])('a notice of %s, while its first send has no answer yet', async (_, notice, leaving) => {
  const posted = recordNotices(templatesFor('Edit Task', ''));
  const answer = jest.mocked(fetch).getMockImplementation()!;
  const { promise, resolve } = Promise.withResolvers<void>();
  jest.mocked(fetch).mockImplementation(async (...request) => {
    const answered = answer(...request);
    if (String(request[0]).includes(SEND)) await promise;
    return answered;
  });
  const sent = run(notice);
  await new Promise((done) => setTimeout(done, 100));
  expect(posted).toHaveLength(leaving);
  resolve();
  await sent;
  expect(posted).toHaveLength(3);
});

test.each([
  ['a failed send keeps back no other', { [SEND]: 1 }, 3],
  ['templates that fail to load send nothing', { '/api/notifications/get-specific-feature-notification': 1 }, 0],
  ['a project and a company that fail to load leave the main receiver', { '/user/profile': 1, '/api/projects/get-specific-project': 1 }, 3],
])('%s', async (_, fails, count) => {
  const posted = recordNotices(templatesFor('Edit Task', ''), fails);
  await run(item);
  expect(posted).toHaveLength(count);
  if (count > 0) expect(posted.at(-1)).toMatchObject({ receiverIds: expect.arrayContaining(['meera', 'asha']) });
});

test('what has not arrived is sent again, but nothing twice', async () => {
  const posted = recordNotices(templatesFor('Edit Task', ''), { '/api/notifications/get-specific-feature-notification': 1, [SEND]: 1 });
  await notificationServiceFunction(item);
  expect(posted).toEqual([]);
  await waitFor(() => expect(posted).toHaveLength(4));
  // If the app still had something to send, it would do so now, before the next notice.
  for (const isConnected of [false, true]) setConnection(isConnected);
  await run({ ...item, types: [2] });
  expect(posted.map(({ type }) => type).sort()).toEqual([1, 1, 2, 2, 3]);
});
