import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getProjectTasks, getTasksOfProjects } from '@/domain/tasks/requests';
import { nameOf } from '@/domain/tasks/standing';
import { navigationRef } from '@/navigation/navigationRef';
import { goTo, holdNext, openApp, people, press, signInAs } from '@/testing/app';

test("a project's own list shows whose tasks were asked for, and starts new ones", async () => {
  await signInAs(people.manager);
  const assigned = (await getTasksOfProjects(1)).data!.flatMap(({ tasksArray }) => tasksArray);
  const task = assigned.find(({ taskType }) => taskType !== 'Timeline')!;
  const [projectId, projectName] = [String(task.projectId), task.projectName];
  await openApp();
  const release = holdNext('/api/timelines2/get-tasks-by-projectId?flag=0');
  await goTo({ screen: 'Project_Home', params: { projectId, projectName, featuresList: ['taskManager'] } });
  await press('Tasks', 'tab');
  await press('Assigned By Me', 'tab');
  await act(async () => release());

  await fireEvent.press((await screen.findAllByText(nameOf(task)))[0]);
  // Not `getCurrentRoute()`: the task's screen may have tabs, which are routes too.
  expect(navigationRef.getRootState()?.routes.at(-1)?.state?.routes.at(-1)).toMatchObject({
    name: 'TaskSpecificTab',
    params: { projectId, projectName, cameFrom: 'Assigned By Me', data: { projectName } },
  });
  await act(async () => navigationRef.goBack());
  const timelines = (await getProjectTasks(projectId, 1)).data!.filter(({ taskType }) => taskType === 'Timeline');
  for (const one of timelines) expect(screen.queryByText(nameOf(one))).toBeNull();

  for (const [name, role] of [['Filters', 'button'], ['RFI', 'checkbox'], ['Priority', 'tab'], ['Low', 'checkbox'], ['Apply', 'button']]) {
    await press(name, role);
  }
  expect(await screen.findByText('Nothing fits the filter')).toBeOnTheScreen();

  await press('Create');
  await press('Issue');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('addOutsideIssue'));
});
