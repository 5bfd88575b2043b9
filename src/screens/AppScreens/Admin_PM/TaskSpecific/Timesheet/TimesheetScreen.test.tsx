import { cleanup, screen, waitFor } from '@testing-library/react-native';
import { completeTask, deleteTask } from '@/backend/testing';
import { withAnswer } from '@/domain/tasks/answers';
import { editChecklist, editTimesheetTask, getTask, getTaskLogs, getTasksByKind } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { failNext, goTo, leaveAndReturn, loseNext, openStaffRoute, people, press, settle, type } from '@/testing/app';

const HOURS = '/api/timesheet/edit-timesheet-task';
const CHECKLIST = '/api/timelines2/edit-checklist';
const LOG = '/api/timelines2/save-task-logs';

let task: TaskRecord;

const open = () => goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });

/** Opens a timesheet task as its assignee, the designer. */
async function openTimesheet() {
  await openStaffRoute('Admin_PMHome', undefined, people.designer);
  const tasks = ((await getTasksByKind(0)).data ?? []).flatMap(({ timesheetTasks = [] }) => timesheetTasks);
  task = tasks.find(({ status }) => status === 1)!;
  await open();
}

const stored = async () => (await getTask(task._id)).data!;
const logs = async () => ((await getTaskLogs(task._id)).data ?? []).map(({ logText }) => logText);

test('a designer books hours, and none is lost or counted twice when answers get lost or another phone books too', async () => {
  await openTimesheet();
  const spent = Number(task.spentHours);
  await press('Enter Hours');
  await press('Update');
  expect(await screen.findByText('No Changes Made !!!')).toBeOnTheScreen();

  for (const half of ['2.', '2,']) {
    await type('Enter Hours', half);
    expect(screen.getByDisplayValue(half)).toBeOnTheScreen();
    expect(screen.getByText(`${spent + 2}/${task.allocatedHours} Hours`)).toBeOnTheScreen();
  }
  await type('Enter Hours', '12');
  expect(screen.getByDisplayValue('10')).toBeOnTheScreen();
  expect(screen.getByText(`${spent + 10}/${task.allocatedHours} Hours`)).toBeOnTheScreen();
  const sheets = Number((await stored()).checkList?.[0].type) || 0;
  await press('More: Sheets that are checked');
  await type('How was your day? (Optional)', 'Sections are done');

  failNext(CHECKLIST, 500);
  await press('Update');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect((await stored()).spentHours).toBe(spent);

  // The designer books more hours on another phone.
  await editTimesheetTask(task, { spentHours: spent + 3 });
  for (const path of [HOURS, LOG]) {
    loseNext(path);
    await press('Update');
    await settle();
    expect(screen.getByDisplayValue('Sections are done')).toBeOnTheScreen();
  }
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  const { spentHours, progress, checkList } = await stored();
  expect([spentHours, progress, checkList?.[0].type]).toEqual([spent + 13, task.progress, sheets + 1]);
  expect((await logs()).slice(0, 3)).toEqual(['Daily Log : Sections are done', 'Worked 10 hours', 'Worked 3 hours']);

  // The user can send a checklist answer and a log entry without booking hours.
  await press('Enter Hours');
  await press('More: Sheets that are checked');
  await type('How was your day? (Optional)', 'Waited for the survey');
  loseNext(LOG);
  await press('Update');
  await settle();
  // The next day, the user writes the next log over the one whose answer got lost.
  await type('How was your day? (Optional)', 'The survey is here');
  await press('Update');
  await waitFor(async () => expect((await logs())[0]).toBe('Daily Log : The survey is here'));
  expect(await logs()).toContain('Daily Log : Waited for the survey');
  const { spentHours: unchanged, checkList: answered } = await stored();
  expect([unchanged, answered?.[0].type]).toEqual([spentHours, sheets + 2]);

  await press('Enter Hours');
  await type('Enter Hours', '1');
  deleteTask(task._id);
  await press('Update');
  expect(await screen.findByText('This task is no longer there')).toBeOnTheScreen();
});

test('a request for more hours stays until it is sent, and shows to the manager', async () => {
  await openTimesheet();
  await press('Update Progress');
  await press('Request more hours');
  await type('Enter the required hours', '6');
  await press('Close sheet');
  await press('Go back');
  await press('Update Progress');
  await press('Request more hours');
  expect(await screen.findByLabelText('Enter the required hours')).toHaveDisplayValue('6');
  await press('Request');
  expect(await screen.findByText('Please Enter Hours/Reason !!!')).toBeOnTheScreen();
  await type('State Reason', 'Two more sections');
  loseNext(HOURS);
  await press('Request');
  await settle();
  await press('Request');
  expect(await screen.findByText('More Hours Requested Successfully !!!')).toBeOnTheScreen();
  await settle();

  await cleanup();
  await openStaffRoute('Admin_PMHome', undefined, people.manager);
  await open();
  expect(await screen.findAllByText('Two more sections')).toHaveLength(1);
  expect(screen.getByRole('button', { name: 'Update Progress' })).toBeDisabled();
});

test('the checklist of a completed timesheet can still be answered', async () => {
  await openTimesheet();
  const { checkList: read = [] } = await stored();
  const item = read.find(({ category }) => Number(category) === 3)!;
  await editChecklist(task._id, { read, checkList: withAnswer(read, item._id!, 'yes/no') });
  completeTask(task._id);
  await leaveAndReturn();
  await settle();
  await press('Update Progress');
  await press(new RegExp(item.itemName.replace('?', '')));
  await press('No');
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect(await stored()).toMatchObject({ status: 2, checkList: expect.arrayContaining([expect.objectContaining({ _id: item._id, type: 'No' })]) });
});
