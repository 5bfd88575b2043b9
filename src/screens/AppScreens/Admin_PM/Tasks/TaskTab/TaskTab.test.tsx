import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useContext } from 'react';
import { deleteTask } from '@/backend/testing';
import { editMember } from '@/domain/people/team';
import { editTask, getFirmMembers, getTasksByKind, getTasksOfProjects } from '@/domain/tasks/requests';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskListFlag, TaskRecord } from '@/domain/tasks/types';
import { type FeatureRedirect, FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import { navigationRef } from '@/navigation/navigationRef';
import { staffScreens } from '@/navigation/staffScreens';
import { useShowTasks } from '@/navigation/useShowTasks';
import { failNext, goTo, holdNext, leaveAndReturn, openApp, openStaffRoute, people, press, signInAs } from '@/testing/app';

const goBack = () => act(async () => navigationRef.goBack());
/** Returns the current route of the staff stack, not of the tabs in it. */
const route = () => navigationRef.getRootState()?.routes.at(-1)?.state?.routes.at(-1);

const projectsOf = async (flag: TaskListFlag) => (await getTasksOfProjects(flag)).data ?? [];
const card = ({ projectName, tasksArray }: { projectName: string; tasksArray: unknown[] }) =>
  screen.queryByRole('button', { name: `${projectName}, ${tasksArray.length}` });

let showTasks: ReturnType<typeof useShowTasks>;
let redirect: FeatureRedirect;

staffScreens.Open_File = function Form() {
  showTasks = useShowTasks();
  redirect = useContext(FeatureRedirectContext)!;
  return null;
};

test('a chip pressed while a list loads shows its own tasks, and a failed list can be asked for again', async () => {
  await signInAs(people.manager);
  const [own, assigned] = [await projectsOf(0), await projectsOf(1)];
  const others = assigned.filter(({ projectId }) => !own.some((project) => project.projectId === projectId));
  expect(others.length).toBeGreaterThan(0);

  await openApp();
  const release = holdNext('/api/timelines2/get-projects-by-userId?flag=0');
  await press('Task', 'tab');
  failNext('/api/timelines2/get-projects-by-userId?flag=1', 500);
  await press('Assigned By Me', 'tab');
  await press('Try again');
  await waitFor(() => expect(card(others[0])).toBeOnTheScreen());
  await act(async () => release());
  await act(async () => void (await projectsOf(0)));
  expect(card(others[0])).toBeOnTheScreen();
});

test('who has created a task lands on it, and finds the list as it was after a look at the task', async () => {
  await openStaffRoute('Open_File', undefined, people.manager);
  const project = (await projectsOf(1)).find(({ tasksArray }) => tasksArray.length > 1)!;
  const task = project.tasksArray[1];
  await act(async () => showTasks('Assigned By Me', project.projectId, task._id));

  expect(await screen.findByRole('tab', { name: 'Assigned By Me', selected: true })).toBeOnTheScreen();
  await fireEvent.press((await screen.findAllByText(nameOf(task)))[0]);
  expect(route()).toMatchObject({ name: 'TaskSpecificTab', params: { id: task._id, projectName: project.projectName } });

  await goBack();
  await waitFor(() => expect(card(project)).toBeExpanded());
  await goTo({ screen: 'Open_File' });
  await waitFor(() =>
    expect(redirect.redirectInfo).toMatchObject({ screen: '', topTab: '', subTab: '', group: project.projectId, id: task._id }),
  );
});

test('a notice leads to the task that it names: to the own one, past a filter set earlier', async () => {
  await signInAs(people.engineer);
  await openApp();
  await press('Task', 'tab');
  await press('Filters');
  // The engineer has no material requests: the filter leaves no task.
  await press('Material Request', 'checkbox');
  await press('Apply');
  expect(await screen.findByText('No Task')).toBeOnTheScreen();
  await goTo({ screen: 'Open_File' });
  const project = (await projectsOf(0)).find(({ tasksArray }) => tasksArray.length > 1)!;
  const task = project.tasksArray.at(-1)!;
  const notice = `Meera Nair assigned you “${nameOf(task)}”`;
  await act(async () => showTasks('Assigned By Me', project.projectId, '', notice));
  expect(await screen.findByRole('tab', { name: 'My Task', selected: true })).toBeOnTheScreen();
  await waitFor(() => expect(card(project)).toBeExpanded());
  await goTo({ screen: 'Open_File' });
  await waitFor(() => expect(redirect.redirectInfo.id).toBe(task._id));
});

test('who comes back to the app sees what others did meanwhile, in the list and in a task', async () => {
  await openStaffRoute('TaskTab', undefined, people.engineer);
  const project = (await projectsOf(0)).find(({ tasksArray }) => tasksArray.filter(({ taskType }) => taskType === 'Todo').length > 1)!;
  const [task, gone] = project.tasksArray.filter(({ taskType }) => taskType === 'Todo');
  await waitFor(() => expect(card(project)).toBeOnTheScreen());
  deleteTask(gone._id);
  await leaveAndReturn();
  const { projectName, tasksArray } = project;
  await waitFor(() => expect(card({ projectName, tasksArray: tasksArray.slice(1) })).toBeOnTheScreen());

  await goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });
  await screen.findByText('Task Info');
  await editTask({ taskId: task._id }, { progress: '73%' });
  await leaveAndReturn();
  expect(await screen.findByText('73%')).toBeOnTheScreen();
});

test('a notice about a task that the user gave leads to it among those', async () => {
  await openStaffRoute('Open_File', undefined, people.manager);
  const own = await projectsOf(0);
  const { projectId, tasksArray } = (await projectsOf(1)).find((project) => !own.some((one) => one.projectId === project.projectId))!;
  await act(async () => showTasks('Assigned By Me', projectId, '', `Arjun Das completed “${nameOf(tasksArray[0])}”`));
  expect(await screen.findByRole('tab', { name: 'Assigned By Me', selected: true })).toBeOnTheScreen();
  await goTo({ screen: 'Open_File' });
  await waitFor(() => expect(redirect.redirectInfo.id).toBe(tasksArray[0]._id));
});

test('a notice about a task between two colleagues leads the owner to the team’s tasks', async () => {
  await openStaffRoute('Open_File', undefined, people.owner);
  const given = await projectsOf(1);
  const project = (await projectsOf(2)).find((one) => !given.some(({ projectId }) => projectId === one.projectId))!;
  await act(async () => showTasks('Assigned By Me', project.projectId, '', 'Arjun Das commented: The second coat is dry.'));
  expect(await screen.findByRole('tab', { name: 'Team Task', selected: true })).toBeOnTheScreen();
  await waitFor(() => expect(card(project)).toBeExpanded());

  // In this project the owner has given other tasks.
  const { projectId, tasksArray } = given[0];
  const shared = (await projectsOf(2)).find((one) => one.projectId === projectId)!;
  const task = shared.tasksArray.find((one) => !tasksArray.some((mine) => nameOf(mine) === nameOf(one)))!;
  await goTo({ screen: 'Open_File' });
  await act(async () => showTasks('Assigned By Me', projectId, '', `Arjun Das raised “${nameOf(task)}”`));
  await waitFor(() => expect(card(shared)).toBeExpanded());
  await goTo({ screen: 'Open_File' });
  await waitFor(() => expect(redirect.redirectInfo.id).toBe(task._id));
});

test('the owner finds the open tasks of a colleague who has left', async () => {
  await openStaffRoute('TaskTab', undefined, people.owner);
  const isArjuns = ({ assignedTo, status }: TaskRecord) => assignedTo === arjun && status !== 2;
  const { data: { data: staff } = { data: [] } } = await getFirmMembers();
  const arjun = staff.find(({ memberName }) => memberName === 'Arjun Das')!.memberId;
  await editMember(arjun, true);
  const project = (await projectsOf(2)).find(({ tasksArray }) => tasksArray.some(isArjuns))!;
  await press('Team Task', 'tab');
  await waitFor(() => expect(card(project)).toBeOnTheScreen());
  await press('Filters');
  await press('Team Member', 'tab');
  await press('Arjun Das (left)', 'checkbox');
  await press('Apply');
  await waitFor(() => expect(card(project)).toBeNull());
  expect(screen.getByRole('button', { name: new RegExp(`^${project.projectName}, `) })).toBeOnTheScreen();
  await editMember(arjun, false);
});

test('tasks by date are found by name, and narrowed by a filter that lasts until its chip has no use for it', async () => {
  await openStaffRoute('TaskTab', { screen: 'Task View' }, people.manager);
  const all = ((await getTasksByKind(2)).data ?? []).flatMap((project) => Object.values(project).flat());
  await press('All', 'tab');
  expect(await screen.findByRole('button', { name: /^Completed, [1-9]/ })).toBeOnTheScreen();

  await press('Filters');
  await press('Task Status', 'tab');
  await press('Not-Started', 'checkbox');
  await press('Team Member', 'tab');
  await press('Arjun Das', 'checkbox');
  await press('Apply');
  expect(await screen.findByRole('button', { name: 'Completed, 0' })).toBeOnTheScreen();
  await press('Filters, in use');
  await press('Task Status', 'tab');
  await press('All', 'checkbox');
  await press('Apply');
  await press('My Task', 'tab');
  expect(await screen.findByRole('button', { name: 'Filters' })).toBeOnTheScreen();

  await press('All', 'tab');
  const name = nameOf(all[0]);
  fireEvent.changeText(await screen.findByLabelText('Search Task'), ` ${name.toUpperCase()}`);
  expect((await screen.findAllByText(name)).length).toBeGreaterThan(0);
  fireEvent.changeText(screen.getByLabelText('Search Task'), 'nothing like it');
  expect(await screen.findByText('No Search Result')).toBeOnTheScreen();
});
