import { screen, waitFor } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { emptyPoint, pointsToStore } from '@/domain/issues/points';
import { createIssue } from '@/domain/issues/requests';
import { getTask } from '@/domain/tasks/requests';
import { device } from '@/platform/download.fake';
import { pickNext, sampleFile } from '@/platform/imagePicker.fake';
import { noImageLink, s3 } from '@/services/upload';
import { completeTask, outbox } from '@/backend/testing';
import { formatDate } from '@/services/dates';
import { DAY } from '@/services/days';
import { failNext, goTo, holdNext, leaveAndReturn, openApp, people, press, settle, signInAs, type } from '@/testing/app';

const dueDate = new Date(Date.now() - 2 * DAY);

/** Creates a list of two points, due two days ago, raised by the engineer and assigned to the designer, and opens it. */
async function openList(taskName: string) {
  const designer = await signInAs(people.designer);
  const me = await signInAs(people.engineer);
  const [project] = (await getActiveProjects(me._id)).data!;
  const images = pointsToStore(['Loose skirting', 'Cracked tile'].map((description) => ({ ...emptyPoint, description })));
  const issue = {
    projectId: project._id,
    userId: me._id,
    assignedBy: me._id,
    assignedTo: designer._id,
    taskName,
    endDate: dueDate.toISOString(),
    priority: 3,
    images,
  };
  const { _id: id } = (await createIssue('QC/QA', issue, taskName)).data!;
  await signInAs(people.designer);
  await openApp();
  const load = async () => (await getTask(id)).data!;
  await goTo({ screen: 'TaskSpecificTab', params: { id, data: await load() } });
  return load;
}

test('points are resolved one after the other; the last one tells who raised the list', async () => {
  const load = await openList('Flat / 402');
  await press('Update Progress');
  await press('Resolve point 1');
  await type('Result of point 1', 'Glued');
  failNext(`/storage/${s3.bucket}`);
  pickNext([sampleFile('after.jpg', 'image/jpeg')]);
  await press('Photo for point 1');
  await press('Gallery');
  await press('Try again');
  await press('Submit');

  // The user closes the form while a photo uploads: at the next opening the photo is there.
  pickNext([sampleFile('late.jpg', 'image/jpeg')]);
  const release = holdNext(`/storage/${s3.bucket}`);
  await press('Photo for point 1');
  await press('Gallery');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Update' })).toBeDisabled());
  await press('Go back');
  release();
  await settle();
  await press('Update Progress');
  await press('Submit');

  // Results that aren't sent yet are still there after a failure and at the next opening.
  failNext('/api/timelines2/edit-qaqc-items');
  await press('Update');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Update' })).toBeEnabled());
  await press('Go back');
  await press('Go back');
  expect(await screen.findByText('Leave this page?')).toBeOnTheScreen();
  await press('Cancel');
  await press('Update Progress');
  expect(await screen.findByDisplayValue('Glued')).toBeOnTheScreen();
  const answer = holdNext('/api/timelines2/get-all-type-tasks-by-id');
  const stored = holdNext('/api/timelines2/edit-qaqc-items');
  await press('Update');
  await press('Go back');
  stored();
  expect(await screen.findByText('Task Successfully')).toBeOnTheScreen();
  expect(await screen.findByText('Reply')).toBeOnTheScreen();

  // The list reloads while the user resolves the next point.
  await press('Update Progress');
  await press('Resolve point 2');
  await type('Result of point 2', 'Changed');
  answer();
  await settle();
  expect(screen.getByDisplayValue('Changed')).toBeOnTheScreen();
  expect(await load()).toMatchObject({
    status: 1,
    progress: '50%',
    images: [
      { isResolved: true, resolvedDescription: 'Glued', resolvedLink: expect.stringMatching(/late\.jpg$/) },
      { isResolved: false, resolvedLink: noImageLink },
    ],
  });

  await press('Update');
  await waitFor(() => expect(screen.getAllByText('Reply')).toHaveLength(2));
  // The list still shows its planned end, next to today as the day on which it was completed.
  await waitFor(() => expect(screen.getAllByText(formatDate(dueDate, 'MMMM DD, YY'))).toHaveLength(1));
  expect(await load()).toMatchObject({ status: 2, progress: '100%' });
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'Resolved: Flat / 402' }));
  await press('Update Progress');
  expect(await screen.findByText('This Task Has Been Completed!')).toBeOnTheScreen();

  failNext(`/storage/${s3.bucket}`);
  await press('Share');
  await press('Try again');
  await screen.findByText(/File\.pdf$/);
  await press('Download');
  await waitFor(() => expect(device.downloads['Flat - 402_File.pdf']).toContain('Resolved'));
});

test('a list that was completed with open points opens again when one of them is resolved', async () => {
  const load = await openList('Flat 403');
  completeTask((await load())._id);
  await leaveAndReturn();
  await settle();
  await press('Update Progress');
  await press('Resolve point 2');
  // The user touches the first point by mistake, and takes that back. A photo that arrives then neither opens nor resolves it.
  await press('Resolve point 1');
  pickNext([sampleFile('late.jpg', 'image/jpeg')]);
  const release = holdNext(`/storage/${s3.bucket}`);
  await press('Photo for point 1');
  await press('Gallery');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Update' })).toBeDisabled());
  await press('Cancel resolving point 1');
  release();
  await press('Update');
  expect(await screen.findByText('Task Successfully')).toBeOnTheScreen();
  expect(await load()).toMatchObject({ status: 1, progress: '50%', images: [{ isResolved: false }, { isResolved: true }] });
});
