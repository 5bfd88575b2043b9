import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { addTaskComment, editTask, getTaskComments, getTaskLogs, getTasksOfProjects } from '@/domain/tasks/requests';
import type { StaffRoutes } from '@/navigation/routes';
import { staffScreens } from '@/navigation/staffScreens';
import { createLog } from '@/services/logs';
import { failNext, openStaffRoute, people, press, signInAs } from '@/testing/app';
import { CommentPage } from './CommentPage';
import { LogPage } from './LogPage';
import { MediaPage } from './MediaPage';

/** Opens one of the pages with a task without files. No route leads to these pages yet, so the test registers one. */
async function openPage(Page: ComponentType, prepare?: (taskId: string) => Promise<unknown>) {
  await signInAs(people.engineer);
  const groups = (await getTasksOfProjects(0)).data ?? [];
  const task = groups.flatMap(({ tasksArray }) => tasksArray).find(({ fileLink, taskType }) => taskType === 'Todo' && fileLink.length === 0)!;
  await prepare?.(task._id);
  staffScreens.Open_File = Page;
  await openStaffRoute('Open_File', task as unknown as StaffRoutes['Open_File'], people.engineer);
  return task;
}

test('a comment stays typed until it is stored, and its log line keeps nothing open', async () => {
  const task = await openPage(CommentPage, (id) => addTaskComment(id, { sendedBy: '', text: 'Ordered yesterday' }, 'one'));
  expect(await screen.findByText('Ordered yesterday')).toBeOnTheScreen();
  await press('Add Comments');
  await fireEvent.changeText(await screen.findByPlaceholderText('Enter Text Here'), 'Two are missing');
  await press('Cancel');
  await waitFor(() => expect(screen.queryByText('ADD COMMENT')).toBeNull());
  await press('Add Comments');

  failNext('/api/timelines2/add-comment', 500);
  await press('Submit');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeEnabled());
  expect(screen.getByPlaceholderText('Enter Text Here')).toHaveProp('value', 'Two are missing');

  failNext('/api/timelines2/save-task-logs', 500);
  await press('Submit');
  await waitFor(() => expect(screen.queryByText('ADD COMMENT')).toBeNull());
  await waitFor(() => expect(screen.getAllByText(/Two are missing|Ordered yesterday/)).toHaveLength(2));
  expect(screen.getAllByText(/Two are missing|Ordered yesterday/)[0]).toHaveTextContent('Two are missing');
  expect((await getTaskComments(task._id)).data?.filter(({ text }) => text === 'Two are missing')).toHaveLength(1);
});

test('media shows the files that came since the task was listed', async () => {
  const task = await openPage(MediaPage);
  expect(await screen.findByText('No photos yet')).toBeOnTheScreen();
  await editTask({ taskId: task._id }, { fileLink: [{ link: 'https://files.example/wall.png' }] });
  await screen.unmount();
  await openStaffRoute('Open_File', task as unknown as StaffRoutes['Open_File'], people.engineer);
  await press('Open wall.png');
  expect(await screen.findByRole('button', { name: 'Close file' })).toBeOnTheScreen();
});

test('logs show their progress and their whole text', async () => {
  const task = await openPage(LogPage, (id) => createLog(id, 'added note on "Wall"~note~wet'));
  expect(await screen.findByText('added note on "Wall"~note~wet')).toBeOnTheScreen();
  const [{ progress }] = (await getTaskLogs(task._id)).data ?? [];
  expect(screen.getAllByText(`${progress} Progress`)[0]).toBeOnTheScreen();
});
