import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { outbox } from '@/backend/testing';
import { getActiveProjects } from '@/domain/projects/requests';
import { getProjectTasks, getTask } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { setConnection } from '@/platform/connectivity.fake';
import { pickNext, sampleFile } from '@/platform/imagePicker.fake';
import { noImageLink, s3, s3Upload } from '@/services/upload';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, passTime, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

const STORAGE = `/storage/${s3.bucket}`;

async function open() {
  const user = await openStaffRoute('addOutsideIssue', undefined, people.engineer);
  await press('Select Project: none yet');
  await press('Iyer Residence');
  await press('Select Assignee: nobody yet');
  await press('Harpreet Gill');
  await press('Due Date');
  await press('OK');
  return user;
}

async function raised(name: string) {
  const { data: projects } = await getActiveProjects('');
  const project = projects!.find((one) => one.name === 'Iyer Residence')!;
  const { data: tasks } = await getProjectTasks(project._id, 1);
  const found = tasks!.filter((task) => [task.taskName, task.observationName].includes(name));
  expect(found).toHaveLength(1);
  return (await getTask(found[0]._id)).data!;
}

const photo = async (size = 499_999, point = 1) => pick([{ ...sampleFile('wall.jpg', 'image/jpeg'), size }], point);

async function pick(answer: Parameters<typeof pickNext>[0], point = 1) {
  pickNext(answer);
  await press(`Add photo of point ${point}`);
  await press('Gallery');
}

async function confirmPhoto() {
  await screen.findByLabelText('What is wrong here');
  await fireEvent.press((await screen.findAllByRole('button', { name: 'Submit' })).at(-1)!);
}

test('an engineer sends a list of photographed points, and shares its report', async () => {
  await open();
  await fireEvent.press(await screen.findByRole('tab', { name: 'Snag List' }));
  await press('Submit');
  expect(await screen.findByText(/^Please Enter Task Name/)).toBeOnTheScreen();
  await type('Issue Name', 'Flat 402');
  await press('Submit');
  expect(await screen.findByText('Atleast 1 Item/description Required In Snaglist.')).toBeOnTheScreen();

  await pick(new Error('The photo is damaged'));
  expect(await screen.findByText('File not uploaded!!')).toBeOnTheScreen();
  await photo(500_000);
  expect(await screen.findByText('JPEG/PNG allowed. Max size 500Kb')).toBeOnTheScreen();
  // The upload breaks off. The typed description stays, and "Try again" sends the same photo.
  await type('Description of point 1', 'Skirting is loose');
  failNext(STORAGE);
  await photo();
  await press('Try again');
  await type('What is wrong here', 'Skirting is loose in the hall');
  await press('Close file');
  await screen.findByText('Drop this photo?');
  await press('Cancel');
  await confirmPhoto();
  await press('Add Snag List');
  await type('Description of point 2', 'Tile is cracked');
  for (const [name, role] of [['Remove point 1'], ['Issue', 'tab']]) {
    await press(name, role);
    await press('Cancel');
  }

  await press('Add Snag List');
  // Without a connection the photo's upload waits, and the user can go on.
  await act(async () => setConnection(false));
  failNext(STORAGE);
  await photo(1, 3);
  await screen.findByText('Waiting for a connection to upload …');
  await settle();
  expect(screen.queryByText('File not uploaded!!')).toBeNull();
  await act(async () => setConnection(true));
  await screen.findByRole('button', { name: 'Change photo of point 3' });

  // The list is stored, but the answer gets lost: sending it again must not create a second one.
  loseNext('/api/timelines2/create-issues');
  await press('Submit');
  expect(await screen.findByText('Send without some photos?')).toBeOnTheScreen();
  await press('Send');
  expect(await screen.findByText('Server Error! please try later.')).toBeOnTheScreen();
  await press('Submit');
  await press('Send');
  expect(await screen.findByText('Issue Successfully')).toBeOnTheScreen();
  expect(await screen.findByText(/File\.pdf$/)).toBeOnTheScreen();

  const list = await raised('Flat 402');
  expect(list).toMatchObject({
    taskType: 'Snaglist',
    assignedToName: 'Harpreet Gill',
    images: [
      { description: 'Skirting is loose in the hall', link: expect.stringMatching(/wall\.jpg$/), isResolved: false },
      { description: 'Tile is cracked', link: noImageLink },
    ],
  });
  expect((await fetch(noImageLink)).headers.get('Content-Type')).toBe('image/jpeg');
  await waitFor(() => expect(outbox().at(-1)).toMatchObject({ subject: 'New issue in Iyer Residence' }));
  await press('Close sheet');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('addOutsideIssue'));
});

test('a single issue has a note, and leads to the task tab', async () => {
  await open();
  await type('Issue Name', 'Lift is blocked');
  await press('Add Notes');
  await type('Note', 'Since Monday');
  // Closing the sheet keeps the typed note, its cross discards it.
  await press('Close sheet');
  await press('Add Notes');
  await type('Note', 'Since Tuesday');
  await press('Close note');
  // A photo whose upload takes long is attached without opening over the form: the user has gone on meanwhile.
  const upload = jest.spyOn(s3Upload, 'put');
  const release = holdNext(STORAGE);
  pickNext([sampleFile('lift.jpg', 'image/jpeg')]);
  await press('Attach Files');
  await press('Gallery');
  await waitFor(() => expect(upload).toHaveBeenCalled());
  passTime(10_000);
  release();
  await press('Submit');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Project View'));
  const fileLink = [{ link: expect.stringMatching(/lift\.jpg$/) }];
  expect(await raised('Lift is blocked')).toMatchObject({ notes: [{ text: 'Since Monday' }], fileLink, status: 0 });
});

test('an issue is there again after a sign-out or the end of the app, counts once, and stays if the next is written over it', async () => {
  await open();
  // People also write issues where there is no connection, as in a basement.
  await act(async () => setConnection(false));
  await type('Issue Name', 'Gas smells');
  expect(screen.queryByText('No Internet Connection')).toBeNull();
  await act(async () => setConnection(true));
  failNext('/api/timelines2/create-issues', 401);
  await press('Submit');
  await press('Sign In');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('addOutsideIssue'));
  await signInAs(people.engineer);
  for (const _ of ['first', 'again']) {
    await restartApp();
    await goTo({ screen: 'addOutsideIssue' });
    loseNext('/api/timelines2/create-issues');
    await press('Submit');
    await screen.findByText('Server Error! please try later.');
  }
  await restartApp();
  await goTo({ screen: 'addOutsideIssue' });
  await type('Issue Name', 'Door jams');
  await press('Submit');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Project View'));
  await raised('Gas smells');
  await raised('Door jams');
  await goTo({ screen: 'addOutsideIssue' });
  expect(await screen.findByLabelText('Issue Name')).toHaveDisplayValue('');
});
