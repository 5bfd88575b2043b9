import { screen, waitFor } from '@testing-library/react-native';
import { outbox } from '@/backend/testing';
import { createIssue } from '@/domain/issues/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { getTask, getTaskLogs } from '@/domain/tasks/requests';
import { goTo, openApp, people, press, signInAs, type } from '@/testing/app';

test('an issue that was raised on a project is measured, worked on and resolved', async () => {
  const engineer = await signInAs(people.engineer);
  const me = await signInAs(people.manager);
  const [project] = (await getActiveProjects(me._id)).data!;
  const parties = { userId: me._id, assignedBy: me._id, assignedTo: engineer._id };
  const link = 'https://files.example/plan.pdf';
  const issue = {
    ...parties,
    projectId: project._id,
    taskName: 'Cable tray is missing',
    endDate: new Date().toISOString(),
    priority: 2,
    notes: [{ text: 'Above the pantry' }],
    fileLink: [{ link, description: '', isAttachedWhileCreating: true }],
  };
  const { _id: id } = (await createIssue('Issue', issue, 'one')).data!;
  await signInAs(people.engineer);
  await openApp();
  const load = async () => (await getTask(id)).data!;
  await goTo({ screen: 'TaskSpecificTab', params: { id, data: await load() } });
  expect(await screen.findByText('Above the pantry')).toBeOnTheScreen();

  await press(/^Unit for work update/);
  await press('Meter');
  await type('Total work', '20');
  await press('Save');
  await press('Yes');
  await waitFor(async () => expect(await load()).toMatchObject({ uomType: 'meter', uomTotalWork: 20, isUpdatedFirstTime: true, status: 0 }));

  await press('Update Progress');
  await type('Work Done Today', '20');
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect(await load()).toMatchObject({ progress: '100%', status: 2 });
  expect((await getTaskLogs(id)).data).toMatchObject([{ logText: 'Did 20 meters, 20 of 20 in all' }, { logText: 'Raised', updateFileLink: [{ link }] }]);
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'Resolved: Cable tray is missing' }));
  expect(outbox().at(-1)?.text).toContain('Arjun Das resolved');
});
