import { act, screen, waitFor } from '@testing-library/react-native';
import { notStored } from '@/components/feedback/snackbar';
import { timelineTaskTarget } from '@/components/tasks/tree/addTargets';
import { editMember } from '@/domain/people/team';
import { getActiveProjects } from '@/domain/projects/requests';
import { getTaskLogs } from '@/domain/tasks/requests';
import { getTimeline, getTimelines } from '@/domain/timelines/requests';
import { pickNext, sampleFile } from '@/platform/imagePicker.fake';
import { signedInUserId } from '@/services/signedInUser';
import { s3 } from '@/services/upload';
import { getState } from '@/store';
import { bells, failNext, goTo, holdNext, openStaffRoute, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

/** Opens a timeline whose last task has not begun. */
async function openEditor() {
  await signInAs(people.manager);
  const projects = (await getActiveProjects(signedInUserId()!)).data!;
  const { _id: projectId } = projects.find(({ name }) => name === 'Little Oak Child Clinic')!;
  const timeline = (await getTimelines(projectId)).data!.find(({ timelineName }) => timelineName === 'Site work')!;
  const read = async () => (await getTimeline(timeline._id)).data!.timlineTasks;
  const tasks = await read();
  await openStaffRoute('Single_Timeline', { timeline }, people.manager);
  return { read, timeline, task: tasks.at(-1)! };
}

test('what is edited waits for "Submit"; what fails stays, and goes with the next one', async () => {
  const { read, task } = await openEditor();
  // The login page of a Wi-Fi may answer any request like this.
  failNext('/api/timelines2/get-timeline?userId', 200, { signIn: true });
  await press('Edit timeline');
  await press('Try again');
  await press(new RegExp(`^${task.taskName!.slice(0, 10)}`));
  await type('Edit Task Name', 'Signs');
  await press(/^Assign To/);
  await press('Kabir Sethi');
  await type('Add Note', 'x');
  await type('Add Note', '');
  await press('Submit');
  expect(await screen.findByText(`The note of "${task.taskName}" is empty`)).toBeOnTheScreen();
  await press('Cancel');
  await settle();
  expect((await read()).at(-1)).toMatchObject({ taskName: task.taskName, assignedTo: task.assignedTo });

  // The app sends each edit in a separate request, the new assignee first. Only that first request fails.
  failNext('/api/timelines2/edit-task', 500);
  await press('Submit');
  await press('Submit without it');
  expect(await screen.findByText('Server Error! please try later.')).toBeOnTheScreen();
  expect((await read()).at(-1)).toMatchObject({ taskName: 'Signs', assignedTo: task.assignedTo });
  await press('Submit');
  expect(await screen.findByText('Signs')).toBeOnTheScreen();
  expect((await read()).at(-1)).toMatchObject({ assignedToName: 'Kabir Sethi' });
  const log = (await getTaskLogs(task._id)).data!.slice(0, 2).map(({ logText }) => logText.split('~')[0]);
  expect(log).toEqual(['assigned "Signs" to', `renamed task "${task.taskName}" to "Signs"`]);
  await waitFor(async () => expect(await bells('kabir@alderfinch.example')).toContain('“Signs”, a task of yours, was changed'));
});

test('a task and a subtask of it are added at once; leaving with changes asks first', async () => {
  const { read } = await openEditor();
  await press('Edit timeline');
  const add = async (option: string, field: string, name: string) => {
    await press(option);
    await type(field, name);
    await press('Assign To: ');
    await press('Kabir Sethi');
    await waitFor(() => expect(screen.getByRole('button', { name: 'Assign To: Kabir Sethi' })).toBeOnTheScreen());
    await press(option.replace('+ ', ''));
  };
  const answer = holdNext('/api/timelines2/add-task');
  const adding = add('+ Add Task', 'Edit Task Name', 'Curtains');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Add Task' })).toBeBusy());
  // The answer comes while the user types the next task, and must not reset it.
  await press('Cancel');
  await press('+ Add Task');
  await type('Edit Task Name', 'Blinds');
  answer();
  await adding;
  await settle();
  expect(screen.getByDisplayValue('Blinds')).toBeOnTheScreen();
  await press('Cancel');
  await press(/^Curtains/);
  await press('More options');
  await add('Add Subtask', 'Edit Subtask Name', 'Hem');
  await press(/^Hem/);
  const added = (await read()).at(-1)!;
  expect(added).toMatchObject({ taskName: 'Curtains', subTasks: [{ subTaskName: 'Hem' }] });
  await waitFor(async () =>
    expect((await getTaskLogs(added._id)).data!.map(({ logText }) => logText)).toEqual(['created "Hem"', 'created "Curtains"']),
  );
  await type('Add Note', 'Blue');
  await press('Go back');
  await press('YES');
  expect(await screen.findByText('Curtains')).toBeOnTheScreen();
  expect(screen.queryByText('Submit')).toBeNull();
  expect((await bells('kabir@alderfinch.example')).slice(0, 2)).toEqual(['Meera Nair assigned you “Hem”', 'Meera Nair assigned you “Curtains”']);
});

test('changes that are not published yet are there again after the system ended the app', async () => {
  const { read, task, timeline } = await openEditor();
  await press('Edit timeline');
  await press(new RegExp(`^${task.taskName!.slice(0, 10)}`));
  await type('Edit Task Name', 'Handrails');
  await restartApp();
  await goTo({ screen: 'Edit_Single_Timeline', params: { timeline } });
  await press(/^Handrails/);
  await press('Submit');
  await waitFor(async () => expect((await read()).at(-1)).toMatchObject({ taskName: 'Handrails' }));
  await settle();
  await goTo({ screen: 'Edit_Single_Timeline', params: { timeline } });
  await screen.findByRole('button', { name: 'Submit' });
  expect(getState().timelineReducer.editTimelineObj).toEqual({});
});

test('a file is waited for until it is stored, and goes with the next "Submit"', async () => {
  const { read, task } = await openEditor();
  await press('Edit timeline');
  await press(new RegExp(`^${task.taskName!.slice(0, 10)}`));
  pickNext([sampleFile('wall.jpg', 'image/jpeg')]);
  const store = holdNext(`/storage/${s3.bucket}`);
  await press('Attach files');
  await press('Gallery');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled());
  const [other] = await read();
  await press(new RegExp(`^${other.taskName!.slice(0, 10)}`));
  expect(await screen.findByText('The file is still being stored')).toBeOnTheScreen();
  await press('Go back');
  expect(await screen.findByText('Your changes are not published')).toBeOnTheScreen();
  await press('Cancel');
  store();
  await press('Add');
  await press('Submit');
  await press('Show as chart');
  expect((await read()).at(-1)!.fileLink).toHaveLength(task.fileLink!.length + 1);
});

test('a task still names whom it was given to, though they have left the firm', async () => {
  const { task } = await openEditor();
  await signInAs(people.owner);
  expect((await editMember(task.assignedTo!, true)).error).toBeUndefined();
  await openEditor();
  await press('Edit timeline');
  expect(await screen.findAllByRole('button', { name: new RegExp(`, ${task.assignedToName}, `) })).not.toHaveLength(0);
});

test('after a lost answer the list shows whether a new task is stored', async () => {
  const { timeline } = await openEditor();
  await press('Edit timeline');
  await screen.findByText('Submit');
  const day = new Date();
  const entry = { name: 'Awning', assignedTo: signedInUserId()!, note: '', files: [], startDate: day, endDate: day, saveId: 'a' };
  await act(async () => void (await timelineTaskTarget(timeline).add(entry)));
  expect(screen.queryByText('Awning')).toBeNull();
  await act(async () => notStored('Not stored : ', Object.assign(new Error('No answer'), { mayBeStored: true })));
  expect(await screen.findByText('Awning')).toBeOnTheScreen();
});
