import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { outbox } from '@/backend/testing';
import { getActiveProjects } from '@/domain/projects/requests';
import { getProjectTasks, getTask } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { s3 } from '@/services/upload';
import { failNext, goTo, holdNext, openStaffRoute, people, restartApp } from '@/testing/app';

const press = async (name: string | RegExp, at = 0) =>
  fireEvent.press((await screen.findAllByRole('button', { name }))[at]);
const type = async (label: string, text: string, at = 0) =>
  fireEvent.changeText((await screen.findAllByLabelText(label)).at(at)!, text);
const pickDay = async (name: string) => {
  await press(name);
  await press('OK');
};
const add = async (what: string) => {
  await press('Add to the task');
  await press(what);
};
const attach = async (name: string, at = 0) => {
  pickNext([sampleFile(name, name.endsWith('pdf') ? 'application/pdf' : 'image/png')]);
  await press('Attach Files', at);
  await press('File Manager');
};

const STORAGE = `/storage/${s3.bucket}`;

async function open() {
  const user = await openStaffRoute('Create_Task', undefined, people.manager);
  const [project] = (await act(() => getActiveProjects(user._id))).data!;
  await goTo({ screen: 'Create_Task_V2', params: { projectId: project._id, projectName: project.name } });
  await screen.findByDisplayValue(project.name);
  return { user, project };
}

test('a task is created with its files, checklist and subtask; the assignee is told and the task tab opens on it', async () => {
  const { project } = await open();
  await type('TASK NAME', 'Waterproof the terrace');
  await press('Assign to');
  await press('Search assignee');
  await type('Search Asignee', 'arj');
  expect(screen.queryByRole('button', { name: 'Kabir Sethi' })).toBeNull();
  await press('Arjun Das');
  expect(await screen.findByRole('button', { name: 'Create' })).toBeDisabled();
  await pickDay('Start Date');
  await pickDay('End Date');
  await press('Priority');
  await press('High');

  // A failed upload attaches nothing, and the user can go on.
  failNext(STORAGE, 500);
  await attach('lost.png');
  await press('Cancel');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Attach Files' })).toBeEnabled());
  expect(screen.queryByRole('button', { name: 'Add' })).toBeNull();
  const stored = holdNext(STORAGE);
  await attach('Terrace.png');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Create' })).toBeDisabled());
  await act(async () => stored());
  await press('Add');
  expect(await screen.findByText('ATTACHED FILES')).toBeOnTheScreen();

  await add('Add Checklist');
  await add('Add Subtask');
  await press('Create');
  expect(await screen.findByText('Checklist empty field not allowed!')).toBeOnTheScreen();
  expect(await screen.findByText('Subtask Name and Assigned to required!')).toBeOnTheScreen();
  await type('ITEM NAME', 'Slope');
  await press('Category of item 1: -');
  await press('Numeric');
  await type('TASK NAME', 'Primer', 1);
  await press('Assign to');
  await press('Meera Nair');
  await attach('Datasheet.pdf', 1);
  await screen.findByText(/^PDF .*Datasheet\.pdf$/);
  await press('Add');

  // A failed save keeps everything that was entered.
  failNext('/api/timelines2/save-multiple-tasks', 500);
  await press('Create');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Create' })).toBeEnabled());
  expect(screen.queryByText('Success')).toBeNull();
  await press('Create');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Project View'));

  const { data: tasks } = await act(() => getProjectTasks(project._id, 1));
  const task = tasks!.find(({ taskName }) => taskName === 'Waterproof the terrace');
  const { data: full } = await act(() => getTask(task!._id));
  expect(full).toMatchObject({
    assignedToName: 'Arjun Das',
    priority: 3,
    plannedDate: dayjs().startOf('day').toISOString(),
    plannedEndDate: dayjs().startOf('day').toISOString(),
    fileLink: [{ link: expect.stringMatching(/Terrace\.png$/), isAttachedWhileCreating: true }],
    checkList: [{ itemName: 'Slope', category: '2' }],
    subTasks: [{ subTaskName: 'Primer', subTaskFileLink: [{ link: expect.stringMatching(/Datasheet\.pdf$/) }] }],
  });
  await waitFor(() =>
    expect(outbox().at(-1)).toMatchObject({ subject: 'New task: Waterproof the terrace', to: ['arjun@alderfinch.example'] }),
  );
});

test('a removed subtask takes nothing from the others', async () => {
  await open();
  for (const name of ['Primer', 'Membrane']) {
    await add('Add Subtask');
    await type('TASK NAME', name, -1);
  }
  await press('Add Note', 2);
  await type('NOTE', 'Two layers');
  await press('Remove subtask 1');
  expect(screen.getByText('Subtask 1.1')).toBeOnTheScreen();
  expect(screen.queryByText('Subtask 1.2')).toBeNull();
  expect(screen.getByDisplayValue('Membrane')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('Two layers')).toBeOnTheScreen();
});

test('a half-typed task is there again after the system ended the app, with its people', async () => {
  const { project } = await open();
  await type('TASK NAME', 'Hang the doors');
  await press('Assign to');
  await press('Arjun Das');
  await add('Add Subtask');
  await type('TASK NAME', 'Fit the hinges', 1);
  await press('Assign to');
  await press('Kabir Sethi');
  await restartApp();
  await goTo({ screen: 'Create_Task_V2', params: { projectId: project._id, projectName: project.name } });
  for (const text of ['Hang the doors', 'Fit the hinges']) expect(await screen.findByDisplayValue(text)).toBeOnTheScreen();
  for (const name of ['Arjun Das', 'Kabir Sethi']) expect(await screen.findByRole('button', { name })).toBeOnTheScreen();
});
