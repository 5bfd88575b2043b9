import { screen, waitFor } from '@testing-library/react-native';
import { editTask, getTask, getTaskLogs, getTasksOfProjects, reportProgress } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { getState } from '@/store';
import { statusOf } from '@/testing/answers';
import { failNext, openStaffRoute, people, press, signInAs } from '@/testing/app';

/** Signs in as this person and returns a matching task from their daily report. */
async function listedTask(email: string, wanted: (task: TaskRecord) => boolean) {
  await signInAs(email);
  const groups = (await getTasksOfProjects(0)).data ?? [];
  const task = groups.flatMap(({ tasksArray }) => tasksArray).find(wanted);
  if (!task) throw new Error('No such task');
  return task;
}

const open = (data: TaskRecord, email = people.engineer) => openStaffRoute('TaskSpecificTab-Dpr', { data, cameFrom: 'DPR' }, email);
const reported = ({ _id, projectId }: TaskRecord) =>
  (getState().dprReducer.allUpdatedTasksArr[projectId as string] ?? []).filter(({ taskId }) => taskId === _id);

test.each(['Todo', 'SubTask', 'Dependencies'])('a %s is updated for the report, also after a failure', async (kind) => {
  const task = await listedTask(people.engineer, ({ taskType, status }) => taskType === kind && status < 2);
  const progress = `${Number.parseInt(String(task.progress), 10) + 2}%`;
  await open(task);
  await press('UPDATE');
  await press('More progress');
  await press('More progress');

  const edits = { Todo: 'edit-task', SubTask: 'edit-subTask', Dependencies: 'edit-task-dependency' };
  failNext(`/api/timelines2/${edits[kind as keyof typeof edits]}`, 500);
  await press('UPDATE');
  await waitFor(() => expect(screen.getByRole('button', { name: 'UPDATE' })).toBeEnabled());
  expect(screen.getByLabelText(`Progress: ${progress}`)).toBeOnTheScreen();
  expect(reported(task)).toEqual([]);

  await press('UPDATE');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  expect((await getTask(task._id)).data).toMatchObject({ progress, status: 1 });
  await waitFor(async () => expect((await getTaskLogs(task._id)).data?.[0]).toMatchObject({ logText: 'Progress Updated' }));
  expect(reported(task)).toMatchObject([{ progress, status: 1, comment: '' }]);

  await waitFor(() => expect(screen.queryByText('Success')).toBeNull());
  await press('Next');
  await press('No , Generate Report');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('DailyProgressReportScreen'));
});

test('a report from an outdated phone takes back nothing, and says why', async () => {
  const task = await listedTask(people.engineer, ({ taskType, status }) => taskType === 'Todo' && status === 1);
  await open(task);
  await press('UPDATE');
  await press('More progress');
  await editTask({ taskId: task._id }, { progress: '95%' });
  await press('UPDATE');
  expect(await screen.findByText('More is done already')).toBeOnTheScreen();
  expect(await screen.findByText('95%')).toBeOnTheScreen();

  await press('UPDATE');
  await press('More progress');
  await editTask({ taskId: task._id }, { assignedTo: task.assignedBy });
  await press('UPDATE');
  expect(await screen.findByText('Somebody else has this task now')).toBeOnTheScreen();
  expect(await screen.findByText('NOTE : This task is not assign to you!')).toBeOnTheScreen();
  expect((await getTask(task._id)).data).toMatchObject({ progress: '95%' });
});

test.each([
  ['QA/QC', people.engineer, /^Open this list .* first$/],
  ['RFI', people.designer, /^Open this RFI .* first$/],
])('a %s can be reported on, but not completed before its own screen was used', async (kind, email, refusal) => {
  const task = await listedTask(email, ({ taskType, status }) => taskType === kind && status < 2);
  for (const changes of [{ status: 2 }, { status: 1, progress: '100%' }]) {
    expect(await statusOf(editTask({ taskId: task._id }, changes))).toBe(409);
  }
  await open(task, email);
  await press('UPDATE');
  await press(/^Status: /);
  await press('Completed');
  await press('UPDATE');
  expect(await screen.findByText(refusal)).toBeOnTheScreen();
  await press('Less progress');
  await press('UPDATE');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  expect((await getTask(task._id)).data).toMatchObject({ progress: '99%', status: 1 });
});

test('an issue keeps its planned end when it is resolved', async () => {
  const hasIssue = ({ dependencies = [] }: TaskRecord) => dependencies.some(({ status }) => status < 2);
  const task = await listedTask(people.engineer, hasIssue);
  const issue = task.dependencies!.find(({ status }) => status < 2)!;
  await editTask({ taskId: issue._id }, { endDate: '2031-03-14T18:30:00.000Z' });
  await reportProgress(issue, { progress: '100%', status: 2, fileLink: [] });
  await open(task);
  expect(await screen.findByText('March 14, 11:59 PM')).toBeOnTheScreen();
});

test("somebody else's task can't be updated", async () => {
  const task = await listedTask(people.engineer, ({ taskType, status }) => taskType === 'Todo' && status === 1);
  await open(task, people.manager);
  expect(await screen.findByText('NOTE : This task is not assign to you!')).toBeOnTheScreen();
  expect(screen.getByText('ASSIGN TO')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'UPDATE' })).toBeDisabled();
});

test('an observation gets more time, and is approved', async () => {
  const task = await listedTask(people.manager, ({ isApproved }) => isApproved === false);
  await open(task, people.manager);
  await press('Modify Date');
  await press('Accept');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Success')).toBeNull());
  failNext('/api/timelines2/edit-observation', 500);
  await press('Approve');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Approve' })).toBeEnabled());
  await press('Approve');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  expect((await getTask(task._id)).data).toMatchObject({ isApproved: true, status: 2, progress: '100%' });
  await waitFor(() => expect(screen.queryByText('Approve')).toBeNull());
});

test('a task that could not be loaded can be asked for again', async () => {
  const task = await listedTask(people.engineer, ({ taskType }) => taskType === 'Todo');
  failNext('/api/timelines2/get-all-type-tasks-by-id');
  await open(task);
  await press('Try again');
  expect(await screen.findByText('TASK DETAILS')).toBeOnTheScreen();
});
