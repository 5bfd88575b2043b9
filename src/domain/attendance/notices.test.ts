import { waitFor } from '@testing-library/react-native';
import { people, recordNotices, templatesFor } from '@/testing/notices';
import { notifyClockIn, notifyClockOut } from './notices';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['Clock In', notifyClockIn],
  ['Clock Out', notifyClockOut],
])('%s tells whom the person reports to, then the person', async (action, tell) => {
  const templates = templatesFor(action, '@companyName, @time, @Sender').map((one) => ({ ...one, superAdmin: false }));
  const posted = recordNotices(templates);
  await tell();
  await waitFor(() => expect(posted).toHaveLength(3));
  const filled = expect.stringMatching(/^Alder & Finch, \d{1,2}:\d\d [AP]M, @Sender$/);
  expect(posted).toMatchObject([
    {
      subject: '@companyName, @time, @Sender',
      htmlContent: expect.stringMatching(/^Alder &#38; Finch, \d{1,2}:\d\d [AP]M, @Sender$/),
      recieverEmails: ['vikram@firm.example', 'asha@firm.example'],
    },
    { notification: filled, featureName: 'Attendance', featureLink: '', extraUserIds: ['vikram', 'asha'] },
    { notification: filled, receiverIds: ['vikram', 'asha'] },
  ]);
});

test.each(['isDeactivated', 'isDeleted'] as const)('the owner learns who clocks in if the manager has left: %s', async (state) => {
  people.vikram[state] = true;
  const posted = recordNotices(templatesFor('Clock In', '@time').map((one) => ({ ...one, superAdmin: false, reciever: false })));
  await notifyClockIn();
  await waitFor(() => expect(posted).toHaveLength(3));
  people.vikram[state] = false;
  expect(posted).toMatchObject([{ recieverEmails: ['asha@firm.example'] }, { extraUserIds: ['asha'] }, { receiverIds: ['asha'] }]);
});
