import { act, screen } from '@testing-library/react-native';
import { editTask, getTask, getTasksByKind, reportProgress } from '@/domain/tasks/requests';
import type { ProjectTasksByKind } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { goTo, openStaffRoute, people, press, settle } from '@/testing/app';

/** Opens the firm's first task of a kind. */
async function openFirst(kind: keyof ProjectTasksByKind, email: string, feature?: string) {
  await openStaffRoute('Admin_PMHome', undefined, email);
  const tasks = ((await getTasksByKind(2)).data ?? []).flatMap((group) => group[kind] ?? []);
  const task = tasks.find(({ featureName }) => featureName === feature)!;
  await goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });
  return task;
}

test('who is asked to approve something gets to it and finds it approved afterwards; nobody else does', async () => {
  const { _id: taskId, projectName } = await openFirst('approvalTasks', people.owner, 'Quotation');
  expect(await screen.findByText('Quotation for approval')).toBeOnTheScreen();
  await press('View Details');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'Quotation_Home', params: { projectName } });

  await editTask({ taskId }, { status: 2 });
  await act(async () => navigationRef.goBack());
  expect(await screen.findAllByText('Approved')).toHaveLength(2);

  await openFirst('approvalTasks', people.admin, 'Quotation');
  await settle();
  expect(screen.getByRole('button', { name: 'View Details' })).toBeDisabled();
});

test('requested material shows by where it comes from', async () => {
  const task = await openFirst('materialRequestsTasks', 'harpreet@alderfinch.example');
  const { items = [] } = (await getTask(task._id)).data!;
  const names = ['From Quotation', 'Outside Quotation'];
  const [origin, other] = items[0].isFromBOQ ? names : names.toReversed();
  expect(await screen.findByRole('header', { name: origin })).toBeOnTheScreen();
  await press(other, 'tab');
  expect(await screen.findByText('No Items')).toBeOnTheScreen();

  await reportProgress(task, { progress: '100%', status: 2, fileLink: [] });
  await goTo({ screen: 'Admin_PMHome' });
  await goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });
  expect(await screen.findAllByText('Completed')).toHaveLength(2);
  expect(screen.getByText('100%')).toBeOnTheScreen();
});
