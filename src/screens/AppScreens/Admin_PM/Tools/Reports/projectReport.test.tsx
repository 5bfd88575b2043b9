import { screen, waitFor } from '@testing-library/react-native';
import { deleteTask } from '@/backend/testing';
import { getReports } from '@/domain/reports/requests';
import { getTask } from '@/domain/tasks/requests';
import { readUpdateTaskKey } from '@/domain/tasks/tree';
import { navigationRef } from '@/navigation/navigationRef';
import { getState } from '@/store';
import { failNext, loseNext, openStaffRoute, people, press, type } from '@/testing/app';

const failed = 'Server Error! please try later.';

test('a project’s report has its notes once, however often sending fails', async () => {
  const { _id: me } = await openStaffRoute('Create_Report_TasksPage', undefined, people.engineer);
  const before = (await getReports(me)).data ?? [];
  await press(/^Project Name/);
  await press('Shah Family Apartment');
  await press(/Call the stone supplier/);
  await type('Add Note', 'He calls back tomorrow');
  await press('More progress');
  await press('Next');
  await press('Glue and edge tape', 'checkbox');

  failNext('/api/timelines2/edit-task', 500);
  await press('Submit');
  expect(await screen.findByText(failed)).toBeOnTheScreen();
  expect(Object.keys(getState().taskManagerReducer.updateTaskObj)).toContainEqual(expect.stringMatching(/#P$/));
  await waitFor(() => expect(screen.queryByText(failed)).toBeNull());

  loseNext('/api/daily-report/save-report');
  await press('Submit');
  expect(await screen.findByText(failed)).toBeOnTheScreen();
  await press('Go back');
  await press('Next');
  await press('Submit');
  expect(await screen.findByText('My Reports')).toBeOnTheScreen();
  expect(navigationRef.getRootState()?.routes.at(-1)?.state?.routes).not.toContainEqual(
    expect.objectContaining({ name: 'Create_Report_MRPage' }),
  );

  const [report, ...others] = ((await getReports(me)).data ?? []).slice(before.length);
  expect(others).toEqual([]);
  expect(report).toMatchObject({ tasks: [{ note: 'He calls back tomorrow' }], materialRequests: [expect.any(String)] });
  expect((await getTask(report.tasks[0].task)).data).toMatchObject({ progress: '1%', notes: [] });
  expect(getState().dprReducer.createDPREditedTasksInfoArr).toEqual([]);
});

test('a report can be sent although a colleague has deleted one of its tasks', async () => {
  await openStaffRoute('Create_Report_TasksPage', undefined, people.engineer);
  await press(/^Project Name/);
  await press('Shah Family Apartment');
  await press(/Call the stone supplier/);
  await press('More progress');
  const [edit] = Object.keys(getState().taskManagerReducer.updateTaskObj);
  deleteTask(readUpdateTaskKey(edit).ids[0]);
  await press('Next');
  await press('Submit');
  expect(await screen.findByText('Somebody has deleted a task of this report')).toBeOnTheScreen();
  expect(await screen.findByText('My Reports')).toBeOnTheScreen();
});
