import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { saveObservation } from '@/domain/observations/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { editTask, getProjectTasks } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { s3 } from '@/services/upload';
import { delayNext, failNext, goTo, loseNext, openApp, people, press, settle, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;

test('an observation is raised, passed on, and becomes a task of who accepts it', async () => {
  const me = await signInAs(people.manager);
  const project = (await getActiveProjects(me._id)).data!.find(({ name }) => name === 'Iyer Residence')!;
  await openApp();
  const openList = () => goTo({ screen: 'View_Observation', params: { projectId: project._id } });
  await openList();
  await press('Raise Observation');
  failNext(`/storage/${s3.bucket}`);
  pickNext([sampleFile('gap.png', 'image/png')]);
  await press('Upload');
  await press('Try again');
  pickNext([sampleFile('crack.png', 'image/png')]);
  await press('+ Upload more');
  await type('Remark on picture 1', 'Gap above the door');
  await screen.findByLabelText('Remark on picture 2');
  expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await press('Assign To');
  expect(await screen.findByText('Please Select Project')).toBeOnTheScreen();
  await act(async () => void pressBackKey());
  await press('Project Name');
  await press('Reddy Penthouse');
  await press('Assign To');
  await press('Meera Nair');
  // The new project has another team, so the app must offer other people.
  await press(/^Project Name/);
  await press('Iyer Residence');
  await press('Assign To');
  expect(screen.queryByRole('button', { name: 'Joseph Mathew' })).toBeNull();
  await press('Arjun Das');
  await fireEvent.press(await screen.findByRole('tab', { name: 'High' }));
  failNext('/api/timelines2/save-observation', 500);
  await press('Submit');
  await settle();
  expect(route()).toBe('Raise_Observation');
  await press('Submit');
  await screen.findByRole('button', { name: /^Gap above the door/ });
  await type('Search', 'nothing like it');
  expect(await screen.findByText('No Search Result')).toBeOnTheScreen();
  await type('Search', '');
  await press(/^Gap above the door/);
  expect(await screen.findByText('Action Pending')).toBeOnTheScreen();

  await signInAs(people.engineer);
  await openList();
  await press(/^Gap above the door/);
  await press('Decline');
  await press('Assign to');
  expect(screen.queryByRole('button', { name: 'Arjun Das' })).toBeNull();
  await press('Kabir Sethi');
  await press('Send');
  await waitFor(() => expect(route()).toBe('View_Observation'));

  const designer = await signInAs(people.designer);
  await openList();
  await fireEvent.press(await screen.findByRole('tab', { name: 'My Observ.' }));
  await press(/^Gap above the door/);
  await press('Accept');
  expect(await screen.findByDisplayValue('1. Gap above the door\n2. \n')).toBeOnTheScreen();
  expect(screen.getByLabelText('Project Name')).toHaveDisplayValue(project.name);

  // The answer to `add-task` gets lost: the app takes the acceptance back, so that the user can accept again.
  loseNext('/api/timelines2/add-task');
  await press('Submit');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await settle();
  await press('Go back');
  await press('Go back');
  await press(/^Gap above the door/);
  await press('Accept');

  // The connection breaks while the user accepts: the services have the acceptance, but no task.
  loseNext('/api/timelines2/edit-observation');
  failNext('/api/timelines2/edit-observation');
  await press('Submit');
  await screen.findByText('Try again later !!!');
  await openList();
  await settle();
  await press(/^Gap above the door/);
  await press('Accept');
  await press('Submit');
  await waitFor(() => expect(route()).toBe('Project View'));
  const tasks = (await getProjectTasks(project._id, 0)).data!.filter(({ taskName }) => taskName === 'Gap above the door');
  expect(tasks).toMatchObject([{ assignedTo: designer._id, assignedBy: me._id, brief: '1. Gap above the door\n2. \n' }]);
  const photos = ['gap.png', 'crack.png'].map((name) => ({ link: expect.stringMatching(`/${name}$`), isAttachedWhileCreating: true }));
  expect(tasks[0].fileLink).toEqual(photos);
  await openList();
  await settle();
  await press(/^Gap above the door/);
  expect(await screen.findByRole('button', { name: 'Accepted' })).toBeOnTheScreen();
});

test('an observation stays accepted if the user leaves before the answer, and if others have begun its task', async () => {
  const { _id: userId } = await signInAs(people.designer);
  const projectId = (await getActiveProjects(userId)).data!.find(({ name }) => name === 'Iyer Residence')!._id;
  const observed = { projectId, userId, assignedBy: userId, assignedTo: userId, priority: 2, endDate: new Date().toISOString() };
  for (const description of ['Stain', 'Draught']) {
    await saveObservation({ ...observed, images: [{ link: '', description }] }, description);
  }
  await openApp();
  const open = async (name: RegExp) => {
    await goTo({ screen: 'View_Observation', params: { projectId } });
    await settle();
    await press(name);
  };
  await open(/^Stain/);
  await press('Accept');
  const answer = delayNext('/api/timelines2/add-task');
  await press('Submit');
  await press('Go back');
  await press('Leave');
  answer();
  await settle();
  await open(/^Stain/);
  expect(await screen.findByRole('button', { name: 'Accepted' })).toBeOnTheScreen();

  await open(/^Draught/);
  await press('Accept');
  loseNext('/api/timelines2/add-task');
  await press('Submit');
  await screen.findByText('Try again later !!!');
  const task = (await getProjectTasks(projectId, 0)).data!.find(({ taskName }) => taskName === 'Draught')!;
  await editTask({ taskId: task._id }, { priority: 3 });
  await type('Task Name', 'Draught at the door');
  await press('Submit');
  await screen.findByText('The first one had arrived');
  await press('OK');
  await open(/^Draught/);
  expect(await screen.findByRole('button', { name: 'Accepted' })).toBeOnTheScreen();
});
