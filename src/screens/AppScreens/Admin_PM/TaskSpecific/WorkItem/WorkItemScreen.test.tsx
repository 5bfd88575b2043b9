import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask, deleteTask } from '@/backend/testing';
import { withAnswer } from '@/domain/tasks/answers';
import { addSubTask, addSubTaskNote, editChecklist, editTask, getTask, getTaskLogs, getTasksOfProjects, reportProgress } from '@/domain/tasks/requests';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { navigationRef } from '@/navigation/navigationRef';
import { pickNext, sampleFile } from '@/platform/pickers.fake';
import { formatDate } from '@/services/dates';
import { s3 } from '@/services/upload';
import { bells, failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle, signInAs, type } from '@/testing/app';

async function listedTask(wanted: (task: TaskRecord) => boolean, email = people.engineer) {
  await signInAs(email);
  const groups = (await getTasksOfProjects(0)).data ?? [];
  const task = groups.flatMap(({ tasksArray }) => tasksArray).find(wanted);
  if (!task) throw new Error('No such task');
  return task;
}

const open = (data: TaskRecord, email = people.engineer) => openStaffRoute('TaskSpecificTab', { id: data._id, data }, email);
const stored = async ({ _id }: TaskRecord) => (await getTask(_id)).data!;
const isFresh = ({ taskType, status, holdTask }: TaskRecord, kind: string) => taskType === kind && status === 0 && !holdTask;

test('the planned days of a task stay the same while it loads', async () => {
  const task = await listedTask((one) => one.taskType === 'Todo' && one.status === 1);
  const load = holdNext('/api/timelines2/get-all-type-tasks-by-id');
  await open(task);
  const shownDays = () => screen.getAllByText(/^\w+ \d\d, /).map(({ props }) => props.children as string);
  await screen.findByText('PLANNED START DATE');
  const days = [task.startDate, task.endDate].map((date) => formatDate(date, 'MMMM DD, YY'));
  expect(shownDays()).toEqual(days);
  load();
  // Once the task has loaded, the day on which the work began stands before the planned days.
  await waitFor(() => expect(shownDays().slice(1, 3)).toEqual(days));
});

test('an engineer measures a to-do, records a part of it with a photo, and its assigner hears of it', async () => {
  const task = await listedTask((one) => isFresh(one, 'Todo') && one.checkList!.length > 0 && one.assignedByName === 'Meera Nair');
  await open(task);

  const choose = async (answer: string) => {
    await press('Unit for work update: Percentage');
    await press('Square Meter');
    await type('Total work', '250.5');
    await press('Save');
    await press(answer);
  };
  await choose('Cancel');
  await settle();
  expect(screen.getByRole('button', { name: 'Unit for work update: Percentage' })).toBeOnTheScreen();
  await choose('Yes');
  expect(await screen.findByText('Total Work: 250')).toBeOnTheScreen();

  await press('Update Progress');
  await type('Work Done Today', '251');
  expect(await screen.findByText('More then work left not allowed!!!')).toBeOnTheScreen();
  // The point must stay in the field, or the next digit would turn 2 into 25.
  await type('Work Done Today', '2.');
  expect(screen.getByDisplayValue('2.')).toBeOnTheScreen();
  expect(screen.getByText('2/250 sqmt')).toBeOnTheScreen();
  await type('Work Done Today', '60');
  expect(screen.getByText('60/250 sqmt')).toBeOnTheScreen();
  pickNext([sampleFile('floor.png', 'image/png')]);
  failNext(`/storage/${s3.bucket}`);
  await press('Attach a file');
  await press('Gallery');
  expect(await screen.findByText('File not uploaded!!')).toBeOnTheScreen();
  await press('Try again');
  await press('Add');
  await press(/^More: /);
  await press('Go back');
  await press('Go back');
  expect(await screen.findByText('Leave this page?')).toBeOnTheScreen();
  await press('Cancel');
  await press('Update Progress');
  expect(screen.getByText('60/250 sqmt')).toBeOnTheScreen();

  // If storing the checklist or the progress fails, nothing may look like a success.
  const saves = ['/api/timelines2/edit-checklist', '/api/timelines2/edit-task'];
  for (const path of saves) {
    failNext(path, 500);
    await press('Update');
    await press('OK');
    expect(screen.getByDisplayValue('60')).toBeOnTheScreen();
    expect((await stored(task)).progress).toBe('0%');
  }
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect(await screen.findByText('In-Progress: 60/250 sqmt', { includeHiddenElements: true })).toBeTruthy();
  const after = await stored(task);
  expect(after).toMatchObject({ progress: '24%', status: 1, uomType: 'square meter', uomTotalWork: 250 });
  expect(after.checkList!.some(({ type: answer }) => answer === 1)).toBe(true);
  const [log] = (await getTaskLogs(task._id)).data!;
  expect(log.updateFileLink).toMatchObject([{ link: expect.stringContaining('floor.png') }]);

  // One of 250 is less than a percent.
  await waitFor(() => expect(screen.queryByText('Task Successfully Updated')).toBeNull());
  await press('Update Progress');
  await type('Work Done Today', '1');
  await press('Update');
  expect(await screen.findByText('In-Progress: 61/250 sqmt', { includeHiddenElements: true })).toBeTruthy();
  expect(await stored(task)).toMatchObject({ progress: '24%', totalWorkDone: 61 });
  expect(await bells(people.manager)).toContain(`Arjun Das made progress on “${nameOf(task)}”`);
});

test('answers alone are stored for a to-do; without any change nothing is sent', async () => {
  const task = await listedTask((one) => one.taskType === 'Todo' && one.status === 1 && !one.holdTask && one.checkList!.length > 0);
  await open(task);
  await press('Update Progress');
  await press('Update');
  expect(await screen.findByText('No Changes Made!!!')).toBeOnTheScreen();
  await press(/^More: /);
  // A colleague answers another item meanwhile.
  const read = task.checkList!;
  const other = read.find(({ category }) => Number(category) !== 2)!;
  await editChecklist(task._id, { read, checkList: withAnswer(read, other._id!, 'No') });
  await press('Update');
  expect(await screen.findByText('Checklist Updated Successfully!')).toBeOnTheScreen();
  await press('Update');
  expect(await screen.findByText('No Changes Made!!!')).toBeOnTheScreen();
  const { checkList, progress } = await stored(task);
  expect(progress).toBe(task.progress);
  const changed = checkList!.filter(({ type }, at) => type !== read[at].type).map(({ type }) => type);
  expect(changed.toSorted()).toEqual([expect.any(Number), 'No']);
});

test.each([
  ['Timeline', 'Arjun Das completed'],
  ['SubTask', undefined],
  ['Dependencies', 'Arjun Das resolved'],
  ['SubTask Dependencies', 'Arjun Das resolved'],
])('a %s is completed at once', async (kind, told) => {
  const task = await listedTask((one) => isFresh(one, kind));
  await open(task);
  await press('Update Progress');
  await press('Update');
  expect(await screen.findByText('No Progress Made!!!')).toBeOnTheScreen();
  const thumb = screen.getByLabelText('Progress');
  await fireEvent(thumb, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(screen.getByText('1/100 %')).toBeOnTheScreen();
  await type('Work Done Today', '100');
  await press('Update');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect(await stored(task)).toMatchObject({ status: 2, progress: '100%', isUpdatedFirstTime: true });
  await waitFor(() => expect(screen.queryByText('Task Successfully Updated')).toBeNull());
  await press('Update Progress');
  expect(await screen.findByText('This Task Has Been Completed!')).toBeOnTheScreen();
  if (!told) return;
  const [firstName] = task.assignedByName!.toLowerCase().split(' ');
  const heard = await bells(`${firstName}@alderfinch.example`);
  // People get no notice of what they did themselves.
  expect(heard.includes(`${told} “${nameOf(task)}”`)).toBe(task.assignedByName !== 'Arjun Das');
});

test('the assignee of a subtask reads each note that was added to it', async () => {
  const task = await listedTask((one) => one.taskType === 'SubTask');
  for (const text of ['White tiles', 'Grey, not white']) await addSubTaskNote({ taskId: task.task_id!, subTasksId: task._id }, text);
  await open(task);
  expect(await screen.findByText(/White tiles Grey, not white$/)).toBeOnTheScreen();
});

test('an issue raised on a subtask and a comment on it count once, though their first answers got lost', async () => {
  const task = await listedTask((one) => isFresh(one, 'SubTask') && one.subTaskDependencies!.length === 0);
  const { accessToken: token } = await signInAs(people.designer);
  await ask(`/api/timelines2/add-comment?taskId=${task._id}`, { token, body: { text: 'Is it dry?' } });
  await open(task);
  await press('Raise issue');
  await press('Submit');
  expect(await screen.findByText('Please Enter Task Name / Assigned To / Due Date !!!')).toBeOnTheScreen();
  await type('Issue Name', 'Slab is cracked');
  await press(/^Assigned To/);
  await press('Meera Nair');
  await press('Due Date');
  await press('OK', 'button');
  // A photo on its way belongs to this issue, also if the user closes the form meanwhile.
  pickNext([sampleFile('crack.jpg', 'image/jpeg')]);
  const release = holdNext(`/storage/${s3.bucket}`);
  await press('Attach Files');
  await press('Gallery');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled());
  await press('Go back');
  await press('Raise issue');
  expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
  release();
  await screen.findByText('ATTACHED FILES');
  loseNext('/api/timelines2/add-subtask-dependency');
  await press('Submit');
  expect(await screen.findByText('Server Error! please try later.')).toBeOnTheScreen();
  await press('Submit');
  expect(await screen.findByText('Task Successfully Updated')).toBeOnTheScreen();
  expect((await stored(task)).subTaskDependencies).toMatchObject([{ dependencyName: 'Slab is cracked', assignedToName: 'Meera Nair' }]);
  expect(await screen.findByText('Issues', { includeHiddenElements: true })).toBeTruthy();

  await waitFor(() => expect(screen.queryByText('Task Successfully Updated')).toBeNull());
  await press(/Comments/);
  await type('Comment', 'Stop here');
  loseNext('/api/timelines2/add-comment');
  await press('Send comment');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Send comment');
  await waitFor(() => expect(screen.queryByDisplayValue('Stop here')).toBeNull());
  expect(await screen.findAllByText('Stop here')).toHaveLength(1);
  expect(await bells(people.manager)).toContain(`Arjun Das raised “Slab is cracked” in “${nameOf(task)}”`);
  // The manager has assigned the subtask, and the designer has asked something.
  for (const one of [people.manager, people.designer]) expect(await bells(one)).toContain(`Arjun Das commented on “${nameOf(task)}”`);
});

test('an issue stays if the user writes the next one over it, before or after its answer gets lost', async () => {
  const task = await listedTask((one) => isFresh(one, 'SubTask'));
  await open(task);
  await press('Raise issue');
  await type('Issue Name', 'Drain is blocked');
  await press(/^Assigned To/);
  await press('Meera Nair');
  await press('Due Date');
  await press('OK', 'button');
  const { promise, resolve } = Promise.withResolvers<void>();
  loseNext('/api/timelines2/add-subtask-dependency', promise);
  await press('Submit');
  await press('Go back');
  await press('Raise issue');
  await type('Issue Name', 'Door jams');
  resolve();
  await screen.findByText('Server Error! please try later.');
  await settle();
  loseNext('/api/timelines2/add-subtask-dependency');
  await press('Submit');
  await screen.findByRole('button', { name: 'Submit', busy: false });
  // Whoever opens the form again writes the next one.
  await press('Go back');
  await press('Raise issue');
  await type('Issue Name', 'Gate squeaks');
  await press('Submit');
  await screen.findByText('Task Successfully Updated');
  const issues = (await stored(task)).subTaskDependencies!.map(({ dependencyName }) => dependencyName);
  expect(issues).toEqual(expect.arrayContaining(['Drain is blocked', 'Door jams', 'Gate squeaks']));
});

test('its assigner holds a to-do, resumes it a day later, and deletes it; its assignee hears of it, and who has a subtask', async () => {
  const task = await listedTask((one) => isFresh(one, 'Todo') && one.assignedByName === 'Meera Nair');
  const { _id: subTaskAssignedTo } = await signInAs(people.designer);
  const days = { subTaskStartData: new Date(), subTaskEndDate: new Date(), subTaskNumberOfDays: 1 };
  const skirting = { subTaskName: 'Skirting', subTaskAssignedTo, subTaskAssignedBy: task.assignedBy, subTaskFileLink: [], brief: '', ...days };
  await addSubTask(task._id, skirting, 'skirting');
  await open(task, people.manager);
  await press('More options');
  await press('Hold');
  await press('Hold Task');
  expect(await screen.findByText('Please Give Reason For Hold!')).toBeOnTheScreen();
  await press('Client', 'tab');
  await type('Reason for hold:', 'Away');
  await press('Hold Task');
  await press('Resume');
  expect(await stored(task)).toMatchObject({ holdTask: true, holdReason: 'Client Hold', holdReasonNote: 'Away' });

  await press('One day later');
  await press('Resume');
  await press('More options');
  expect((await stored(task)).holdTask).toBe(false);
  await press('Delete');
  await press('Confirm');
  expect(await screen.findByText('Task Successfully Deleted')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('TaskSpecificTab'));
  expect(await stored(task)).toBeNull();
  const notices = [`put “${nameOf(task)}” on hold: “Away”`, `resumed “${nameOf(task)}”`].map((text) => `Meera Nair ${text}`);
  expect(await bells(people.engineer)).toEqual(expect.arrayContaining(notices));
  expect(await bells(people.designer)).toEqual(expect.arrayContaining(notices));
});

test('a task that was updated or deleted meanwhile says so, and one that could not be loaded can be asked for again', async () => {
  const task = await listedTask((one) => one.taskType === 'Timeline' && one.status === 1);
  failNext('/api/timelines2/get-all-type-tasks-by-id', 500);
  await open(task);
  await press('Try again');
  await waitFor(() => expect(screen.queryByText('Try again')).toBeNull());
  expect(screen.getByText('Task Info')).toBeOnTheScreen();

  await press('Update Progress');
  await type('Work Done Today', '1');
  await editTask({ taskId: task._id }, { workDoneToday: 20, progress: 99 });
  await press('Update');
  expect(await screen.findByText('More is done already')).toBeOnTheScreen();
  expect(await screen.findByText('99%')).toBeOnTheScreen();
  const thumb = screen.getByLabelText('Progress');
  await fireEvent(thumb, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  await editTask({ taskId: task._id }, { assignedTo: task.assignedBy });
  await press('Update');
  expect(await screen.findByText('Somebody else has this task now')).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Update Progress', includeHiddenElements: true })).toBeDisabled());
  deleteTask(task._id);
  await press('Update');
  expect(await screen.findByText('This task is no longer there')).toBeOnTheScreen();
  await press('Go back');
  await goTo({ screen: 'TaskSpecificTab', params: { id: task._id, data: task } });
  expect(await screen.findByText('This task is no longer there')).toBeOnTheScreen();
});

test('leaving a task asks for the comment, the issue and the reason for a hold that were begun on it', async () => {
  const task = await listedTask((one) => isFresh(one, 'Todo') && one.assignedByName === 'Meera Nair');
  await open(task, people.manager);
  const stays = async (kept: boolean) => {
    await press('Go back');
    if (kept) await press('Cancel');
    else await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('TaskSpecificTab'));
  };
  await press('Comments');
  await type('Comment', 'Wait');
  await press('Go back');
  await stays(true);
  await press('Comments');
  await type('Comment', '');
  pickNext([sampleFile('crack.png', 'image/png')]);
  await press('Attach a file');
  await screen.findByRole('button', { name: /^Remove/ });
  await press('Go back');
  await press('Cancel');
  await screen.findByRole('button', { name: /^Remove/ });
  await press('Go back');
  await press('Remove');

  await press('Raise issue');
  await type('Issue Name', 'Crack');
  await press('Go back');
  await stays(true);
  await press('Raise issue');
  expect(await screen.findByDisplayValue('Crack')).toBeOnTheScreen();
  await type('Issue Name', '');
  await press('Go back');

  const openHold = async () => {
    await press('More options');
    await press('Hold');
  };
  await openHold();
  await type('Reason for hold:', 'Rain');
  await press('Close sheet');
  await stays(true);
  await openHold();
  expect(await screen.findByDisplayValue('Rain')).toBeOnTheScreen();
  await type('Reason for hold:', '');
  await press('Close sheet');
  await stays(false);
});

test.each([
  ['Comments', 'Attach a file'],
  ['Raise issue', 'Attach Files', 'Gallery'],
  ['Update Progress', 'Attach a file', 'Gallery'],
])('leaving a task asks for the photo that “%s” still uploads', async (...buttons) => {
  await open(await listedTask((one) => isFresh(one, 'Todo')));
  pickNext([sampleFile('crack.png', 'image/png')]);
  const release = holdNext(`/storage/${s3.bucket}`);
  for (const button of buttons) await press(button);
  await press('Go back');
  await press('Go back');
  expect(await screen.findByText('Leave this page?')).toBeOnTheScreen();
  release();
});

test('a task of a kind without a screen shows what it is', async () => {
  const task = await listedTask(({ taskType }) => taskType === 'Todo');
  await open({ ...task, taskType: 'Handover' } as TaskRecord);
  expect(await screen.findByText('This kind of task has no details')).toBeOnTheScreen();
  expect(screen.getByRole('header', { name: nameOf(task) })).toBeOnTheScreen();
  await press('Go back');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('TaskSpecificTab'));
});

test.each(['Todo', 'SubTask'])('the checklist of a completed %s can still be answered, and its answers read', async (kind) => {
  const task = await listedTask((one) => isFresh(one, kind));
  const item = { _id: 'c1', itemName: 'Clean?', category: '3', type: 'yes/no', assignedTo: '', priority: 0, form: '' };
  const photo = { ...item, _id: 'c2', itemName: 'Photo', category: '4', type: 'file', file: ['https://files.example/niche.png'] };
  await editChecklist(task._id, { read: task.checkList ?? [], checkList: [item, photo] });
  await reportProgress(task, { progress: '100%', status: 2, fileLink: [] });
  await open(task);
  await press('Update Progress');
  await press(/Clean/);
  await press('Yes');
  expect(screen.queryByText(/Add Attachments/)).toBeNull();
  await press('Update');
  expect(await screen.findByText('Checklist Updated Successfully!')).toBeOnTheScreen();
  expect(await stored(task)).toMatchObject({ status: 2, checkList: [{ type: 'Yes' }, photo] });
  await press('Go back');
  expect(await screen.findByText('Yes')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Open niche.png' })).toBeOnTheScreen();
  await press('Update Progress');
  expect(await screen.findByText('This Task Has Been Completed!')).toBeOnTheScreen();
});
