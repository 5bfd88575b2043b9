import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { editSubTask, getTaskLogs, getTasksOfProjects, getTaskTree } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { DAY, dayOf } from '@/services/days';
import { failNext, goTo, holdNext, openStaffRoute, passTime, people, press, restartApp, settle, signInAs } from '@/testing/app';

/** Returns a task with a subtask that has begun. */
async function begunTask() {
  await signInAs(people.manager);
  const tasks = ((await getTasksOfProjects(2)).data ?? []).flatMap(({ tasksArray }) => tasksArray);
  const subtask = tasks.find(({ taskType, status }) => taskType === 'SubTask' && status === 1)!;
  return (await getTaskTree(subtask.task_id!)).data as TaskRecord;
}

const tree = async ({ _id }: TaskRecord) => (await getTaskTree(_id)).data!;
const openTree = (task: TaskRecord) => openStaffRoute('Single_Task', { mainTaskId: task._id }, people.manager);
const closedRow = (name: string) => screen.getByRole('button', { name: new RegExp(`^${name},`) });

test('notes, files, steps and statuses wait for "UPDATE"; what fails stays, and goes with the next one', async () => {
  const task = await begunTask();
  const [subtask] = task.subTasks!;
  await openTree(task);
  await fireEvent.changeText(await screen.findByLabelText('Add Note'), 'Second coat is wet');
  await press('More progress');
  await fireEvent.press(closedRow(subtask.subTaskName!));
  pickNext([sampleFile('slope.pdf')]);
  await press('Attach files');
  await press('File Manager');
  await press('Add');
  await press('Status: Started');
  await press('Completed');
  expect(await screen.findByRole('button', { name: 'Status: Completed' })).toBeOnTheScreen();

  // A colleague attaches a file to the subtask meanwhile.
  const theirs = { link: 'https://files.example/uploads/joint.png' };
  await editSubTask({ taskId: task._id, subTaskId: subtask._id }, { fileLink: [...subtask.fileLink, theirs] });

  failNext('/api/timelines2/edit-task', 500);
  await press('UPDATE');
  expect(await screen.findByText('Server Error! please try later.')).toBeOnTheScreen();
  expect(await tree(task)).toMatchObject({ progress: task.progress, subTasks: [{ status: 2, progress: '100%' }] });
  await press('UPDATE');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Single_Task'));

  const progress = `${Number.parseInt(String(task.progress), 10) + 1}%`;
  const stored = await tree(task);
  expect(stored.progress).toBe(progress);
  expect(stored.notes.filter(({ text }) => text === 'Second coat is wet')).toHaveLength(1);
  const files = stored.subTasks![0].fileLink;
  const own = { link: expect.stringMatching(/slope\.pdf$/) };
  expect(files).toEqual([...subtask.fileLink, theirs, own]);
  const log = (await getTaskLogs(task._id)).data!.slice(0, 4).map(({ logText }) => logText);
  expect(log).toEqual([
    `changed progress of "${task.taskName}" to ${progress}`,
    `completed "${subtask.subTaskName}"`,
    `attached files on "${subtask.subTaskName}"~files~${files.at(-1)!.link}`,
    `added note on "${task.taskName}"~note~Second coat is wet`,
  ]);
});

test('steps back to the start take the start back', async () => {
  await signInAs(people.manager);
  const tasks = ((await getTasksOfProjects(2)).data ?? []).flatMap(({ tasksArray }) => tasksArray);
  const task = tasks.find(({ taskType, status, progress }) => taskType === 'Todo' && status === 0 && progress === '0%')!;
  await openTree(task);
  await press('More progress');
  expect(await screen.findByRole('button', { name: 'Status: Started' })).toBeOnTheScreen();
  await press('Less progress');
  expect(await screen.findByRole('button', { name: 'Status: Not Started' })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Less progress' })).toBeDisabled();
});

async function fillIn(option: string, field: string, name: string) {
  await press('More options');
  await press(option);
  await fireEvent.changeText(await screen.findByLabelText(field), name);
  await press('Assign To: ');
  await press('Meera Nair');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Assign To: Meera Nair' })).toBeOnTheScreen());
}

test('a subtask and an issue on it are added to the tree, with what was typed after a failure', async () => {
  const task = await begunTask();
  await openTree(task);
  const add = async (option: string, field: string, name: string) => {
    await fillIn(option, field, name);
    await press(option);
  };
  failNext('/api/timelines2/add-subtask', 500);
  await add('Add Subtask', 'Edit Subtask Name', 'Grout~the floor');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Add Subtask' })).toBeEnabled());
  expect(screen.getByLabelText('Edit Subtask Name')).toHaveProp('value', 'Grout~the floor');
  await press('Add Subtask');
  await waitFor(() => expect(closedRow('Grout~the floor')).toBeOnTheScreen());
  await waitFor(async () => expect((await getTaskLogs(task._id)).data?.[0].logText).toBe('created "Grout-the floor"'));

  await fireEvent.press(closedRow('Grout~the floor'));
  await add('Add Dependency', 'Edit Dependency Name', 'No grout left');
  await waitFor(() => expect(closedRow('No grout left')).toBeOnTheScreen());
  const added = (await tree(task)).subTasks!.find(({ subTaskName }) => subTaskName === 'Grout~the floor')!;
  expect(added.subTaskDependencies).toMatchObject([{ dependencyName: 'No grout left', assignedToName: 'Meera Nair' }]);
  await waitFor(async () => expect((await getTaskLogs(added._id)).data?.[0].logText).toBe('created "No grout left"'));
});

test('a subtask that is stored while its author is elsewhere does not seem unsent on the way back', async () => {
  const task = await begunTask();
  await openTree(task);
  await fillIn('Add Subtask', 'Edit Subtask Name', 'Seal the joints');
  const release = holdNext('/api/timelines2/add-subtask');
  void press('Add Subtask');
  await screen.findByRole('button', { name: 'Add Subtask', busy: true });
  await goTo({ screen: 'Notification', params: { featuresList: [] } });
  release();
  await waitFor(async () => expect((await tree(task)).subTasks).toContainEqual(expect.objectContaining({ subTaskName: 'Seal the joints' })));
  await settle();
  await act(async () => navigationRef.goBack());
  expect(await screen.findByRole('button', { name: /^Seal the joints,/ })).toBeOnTheScreen();
  expect(screen.queryByLabelText('Edit Subtask Name')).toBeNull();
});

test('a subtask that its author finishes on the next day is planned for that day', async () => {
  const task = await begunTask();
  await openTree(task);
  await fillIn('Add Subtask', 'Edit Subtask Name', 'Wax the floor');
  await restartApp();
  passTime(DAY);
  await goTo({ screen: 'Single_Task', params: { mainTaskId: task._id } });
  await press('More options');
  await press('Add Subtask');
  expect(await screen.findByLabelText('Edit Subtask Name')).toHaveDisplayValue('Wax the floor');
  await press('Add Subtask');
  await waitFor(async () => expect((await tree(task)).subTasks).toContainEqual(expect.objectContaining({ subTaskName: 'Wax the floor' })));
  const added = (await tree(task)).subTasks!.find(({ subTaskName }) => subTaskName === 'Wax the floor')!;
  expect(dayOf(added.subTaskStartData)).toBe(dayOf(new Date()));
});
