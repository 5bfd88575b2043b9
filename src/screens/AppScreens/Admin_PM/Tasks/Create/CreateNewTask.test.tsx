import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { getProjectTasks, getTask } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { failNext, goTo, openStaffRoute, people } from '@/testing/app';

const press = async (name: string | RegExp, at = 0) =>
  fireEvent.press((await screen.findAllByRole('button', { name })).at(at)!);
const type = async (label: string, text: string, at = 0) =>
  fireEvent.changeText((await screen.findAllByLabelText(label)).at(at)!, text);

test('the older form asks for the project, and posts what was typed once it is complete', async () => {
  const { _id: me } = await openStaffRoute('Open_File', undefined, people.manager);
  const [project] = (await act(() => getActiveProjects(me))).data!;
  await goTo({ screen: 'Create_Task' });
  await press('Submit');
  expect(await screen.findByText('Please Fill The Details!!!')).toBeOnTheScreen();
  expect(screen.queryByLabelText('TASK NAME')).toBeNull();

  await press('Select Project');
  await fireEvent.press(await screen.findByText(project.name));
  await type('TASK NAME', 'Paint the hall');
  await press('Select, Assign To');
  await fireEvent.press(await screen.findByText('Arjun Das'));
  await type('DAYS', '5');
  pickNext([sampleFile('report.final.pdf')]);
  await press('Attach');
  await press('Files');
  expect(await screen.findByText('repor...pdf')).toBeOnTheScreen();
  await press('Add');
  await press(/^Add Subtask/);
  await type('TASK NAME', 'Primer', -1);
  await press('Add note', -1);
  await type('Note', 'Two coats');
  expect(screen.getByText('(9/100)')).toBeOnTheScreen();
  await press('OK');
  await press('Add');
  await press(/^Add Subtask/);
  await type('TASK NAME', 'A slip', -1);
  await press('Subtask options', -1);
  await press('Delete');
  await waitFor(() => expect(screen.queryByDisplayValue('A slip')).toBeNull());

  failNext('/api/timelines2/save-multiple-tasks', 500);
  await press('Submit');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeEnabled());
  await press('Submit');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Open_File'));

  const { data: tasks } = await act(() => getProjectTasks(project._id, 1));
  const { data: task } = await act(() => getTask(tasks!.find(({ taskName }) => taskName === 'Paint the hall')!._id));
  expect(task).toMatchObject({
    assignedToName: 'Arjun Das',
    fileLink: [{ link: expect.stringMatching(/report\.final\.pdf$/) }],
    subTasks: [{ subTaskName: 'Primer', subTaskNotes: [{ text: 'Two coats' }] }],
  });
});
