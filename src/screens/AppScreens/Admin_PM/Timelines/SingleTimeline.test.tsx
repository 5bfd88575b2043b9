import { screen } from '@testing-library/react-native';
import { getClientProjects } from '@/domain/portal/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { getTimeline, getTimelines } from '@/domain/timelines/requests';
import { failNext, openStaffRoute, people, press, signInAs, type } from '@/testing/app';

async function siteWork(email: string, project: string) {
  const { _id, isClient } = await signInAs(email);
  const { data: projects } = await (isClient ? getClientProjects() : getActiveProjects(_id));
  const { _id: projectId } = projects!.find(({ name }) => name === project)!;
  const timelines = (await getTimelines(projectId)).data!;
  return (await getTimeline(timelines.find(({ timelineName }) => timelineName === 'Site work')!._id)).data!;
}

test('a manager opens a timeline from the tools, its chart, and the log of a task', async () => {
  const { timlineTasks: tasks } = await siteWork(people.manager, 'Pillai Row House');
  const task = tasks.at(-1)!;
  await openStaffRoute('Select_Project', { cameFrom: 'timelines' }, people.manager);
  failNext('/api/timelines2/get-timelines', 500);
  await type('Search Here', 'Pillai');
  await press(/Pillai Row House/);
  await press('Try again');
  await press(/^Site work/);
  expect(await screen.findByText(task.taskName!)).toBeOnTheScreen();
  await press('Show as chart');
  await press(task.taskName!);
  expect(await screen.findByText('Log Data')).toBeOnTheScreen();
  await press('Close sheet');
  await press('View log');
  expect(await screen.findByText('Log Data')).toBeOnTheScreen();
});

test('a client reads a shared timeline and is offered no change of it', async () => {
  const timeline = await siteWork(people.client, 'Iyer Weekend House');
  await openStaffRoute('Single_Timeline', { timeline, cameFrom: 'client' }, people.client);
  expect(await screen.findByText(timeline.timlineTasks[0].taskName!)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Edit timeline' })).toBeNull();
  await press('Show as chart');
  await press(timeline.timlineTasks.at(-1)!.taskName!);
  expect(await screen.findByText('Log Data')).toBeOnTheScreen();
});
