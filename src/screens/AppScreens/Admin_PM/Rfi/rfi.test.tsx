import { screen, waitFor } from '@testing-library/react-native';
import { completeTask, outbox } from '@/backend/testing';
import { getActiveProjects } from '@/domain/projects/requests';
import { createRfis } from '@/domain/rfi/requests';
import type { RfiRecord } from '@/domain/rfi/types';
import { getProjectTasks, getTask } from '@/domain/tasks/requests';
import { pickNext, sampleFile } from '@/platform/imagePicker.fake';
import { signedInUserId } from '@/services/signedInUser';
import { s3 } from '@/services/upload';
import { failNext, goTo, holdNext, openApp, people, press, settle, signInAs, type } from '@/testing/app';

async function projectOf(email: string) {
  const me = await signInAs(email);
  const [project] = (await getActiveProjects(me._id)).data!;
  return project;
}

const attach = async (button: string, name: string) => {
  pickNext([sampleFile(name, 'image/jpeg')]);
  await press(button);
  await press('Gallery');
};

test('a question that was completed without an answer can still be answered', async () => {
  const designer = await signInAs(people.designer);
  const { _id: projectId } = await projectOf(people.engineer);
  const question = {
    projectId,
    userId: signedInUserId()!,
    subject: 'Sill',
    details: 'Stone or wood?',
    assignee: designer._id,
    dueDate: new Date().toISOString(),
    natureOfInfo: 1,
    isCostImpact: false,
    isTimeImpact: false,
    notifyTo: [],
    rfiAttachments: [],
  };
  await createRfis([question], 'sill');
  const listed = (await getProjectTasks(projectId, 1)).data!.find(({ taskName }) => taskName === 'Sill')!;
  completeTask(listed._id);
  await signInAs(people.designer);
  await openApp();
  await goTo({ screen: 'TaskSpecificTab', params: { id: listed._id, data: listed } });
  await press('Update Progress');
  await type('Response', 'Stone');
  failNext('/api/rfi/edit-rfi?rfiId', 500);
  await press('Update');
  await settle();
  expect(await screen.findByText(/^Your response is saved/)).toBeOnTheScreen();
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect((await getTask(listed._id)).data).toMatchObject({ status: 2, reply: [{ text: 'Stone' }] });
});

test('a question goes to the designer and comes back answered', async () => {
  const project = await projectOf(people.engineer);
  await openApp();
  await goTo({ screen: 'CreateRfi', params: { projectId: project._id, projectName: project.name } });
  await press('Add RFI');
  expect(await screen.findByText('Please fill all fields')).toBeOnTheScreen();
  await press('Select Assignee*');
  expect(screen.queryByRole('button', { name: 'Rohan Iyer' })).toBeNull();
  await press('Kabir Sethi');
  await press('Add Watchers (Optional)');
  await press('Meera Nair');
  await press('Due Date*');
  await press('OK');
  await type('Subject*', 'Handles');
  await type('Query*', 'Brass or steel?');
  await press('Nature of info*');
  await press(/^Incoordination/);
  await attach('Upload', 'door.jpg');
  await screen.findByLabelText('Attachment 1');

  failNext('/api/rfi/create-rfi');
  await press('Submit');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeEnabled());
  expect(screen.getByDisplayValue('Brass or steel?')).toBeOnTheScreen();
  await press('Submit');
  expect(await screen.findByText('successfully created')).toBeOnTheScreen();
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'RFI: Handles', to: [people.designer] }));

  const designer = await signInAs(people.designer);
  const listed = (await getProjectTasks(project._id, 0)).data!.find(({ taskName }) => taskName === 'Handles')!;
  const load = async () => (await getTask(listed._id)).data as RfiRecord;
  expect(await load()).toMatchObject({
    subject: 'Handles',
    natureOfInfo: 3,
    assignee: designer._id,
    notifyTo: [expect.any(String)],
    rfiAttachments: [{ link: expect.stringMatching(/door\.jpg$/) }],
    status: 1,
  });
  await goTo({ screen: 'TaskSpecificTab', params: { id: listed._id, data: listed } });
  expect(await screen.findByText('Uncoordinated Drawings')).toBeOnTheScreen();
  await press('Update Progress');
  await type('Response', 'Brass');
  // The user closes the answer while a photo uploads, and opens it again: text and photo are still there.
  const release = holdNext(`/storage/${s3.bucket}`);
  await attach('Attach a file', 'handle.jpg');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Update' })).toBeDisabled());
  await press('Go back');
  await press('Update Progress');
  expect(screen.getByRole('button', { name: 'Update' })).toBeDisabled();
  release();
  await screen.findByLabelText('Open attachment 1');

  // The answer is stored, but marking the RFI as answered fails. After leaving the screen, "Update" repeats only that.
  failNext('/api/rfi/edit-rfi?rfiId', 500);
  await press('Update');
  expect(await screen.findByText(/^Your response is saved/)).toBeOnTheScreen();
  await settle();
  expect(await load()).toMatchObject({ status: 1, reply: [{ text: 'Brass' }] });
  expect(outbox().at(-1)?.subject).toBe('RFI: Handles');
  await press('Go back');
  await press('Go back');
  await goTo({ screen: 'TaskSpecificTab', params: { id: listed._id, data: listed } });
  await press('Update Progress');
  expect(await screen.findByDisplayValue('Brass')).toBeOnTheScreen();
  failNext('/api/rfi/edit-rfi?flag=1', 500);
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect(await screen.findByText('Brass')).toBeOnTheScreen();
  expect(await load()).toMatchObject({ status: 2, reply: [{ attachedFiles: [{ link: expect.stringMatching(/handle\.jpg$/) }] }] });
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'Answered: Handles', to: [people.engineer] }));
  await press('Update Progress');
  expect(await screen.findByText('This Task Has Been Completed!')).toBeOnTheScreen();
});
