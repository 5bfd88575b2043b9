import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { addItem, startTask, toSend } from '@/domain/tasks/draft';
import { createTask, editTask, getProjectMembers, getTask, getTaskLogs } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { failNext, goTo, openStaffRoute, people, type } from '@/testing/app';

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

test('a task takes what was changed of it, also after a failed try', async () => {
  const { _id: me } = await openStaffRoute('Create_Task', undefined, people.manager);
  const [project] = (await act(() => getActiveProjects(me))).data!;
  const members = (await act(() => getProjectMembers(project._id))).data!.data!;
  const idOf = (name: string) => members.find(({ memberName }) => memberName === name)!.memberId;
  const draft = {
    ...toSend(startTask(project._id, me)),
    taskName: 'Primer',
    assignedTo: idOf('Arjun Das'),
    priority: 2,
    notes: [{ text: 'Two coats' }],
    fileLink: ['Wall.png', 'Shade card.pdf'].map((name) => ({ link: `https://files.example/uploads/${name}` })),
    checkList: ['Dry', 'Flat'].flatMap((itemName) => addItem([]).map((item) => ({ ...item, itemName, category: '3', type: 'No' }))),
  };
  const { _id } = (await act(() => createTask(draft, 'draft'))).data!;
  const { data } = await act(() => getTask(_id));
  await goTo({ screen: 'editTask', params: { data: data! } });

  expect(await screen.findByDisplayValue(project.name)).toBeOnTheScreen();
  expect(screen.getByDisplayValue('Two coats')).toBeOnTheScreen();
  await press('Priority: Medium');
  await press('Clear');
  await press('Remove attachment 1');
  await press('Arjun Das');
  await press('Meera Nair');
  await press('Remove note');
  await press('Category of item 1: Yes/No');
  await press('Short Answer');
  // Whoever corrects a mispressed category keeps the answer that somebody has given.
  await press('Category of item 2: Yes/No');
  await press('Numeric');
  await press('Category of item 2: Numeric');
  await press('Yes/No');
  await press('Add to the task');
  expect(screen.queryByRole('button', { name: 'Add Subtask' })).toBeNull();
  await press('Add Checklist');
  await fireEvent.changeText((await screen.findAllByLabelText('ITEM NAME'))[2], 'Shade');
  await press('Submit');
  expect(await screen.findByText('Checklist empty field not allowed!')).toBeOnTheScreen();
  await press('Category of item 3: -');
  await press('Short Answer');
  await type('TASK NAME', '');
  expect(await screen.findByRole('button', { name: 'Submit' })).toBeDisabled();
  await type('TASK NAME', 'Primer and paint');

  // A colleague attaches a file and moves the end date meanwhile.
  const later = new Date(new Date(data!.plannedEndDate!).getTime() + 2 * 86_400_000).toISOString();
  const theirs = { link: 'https://files.example/uploads/Lobby.png' };
  await act(() => editTask({ taskId: _id }, { fileLink: [...draft.fileLink, theirs], endDate: later }));
  failNext('/api/timelines2/edit-task');
  await press('Submit');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Submit' })).toBeEnabled());
  await press('Submit');
  expect(await screen.findByText('Success')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Create_Task'));

  expect((await act(() => getTask(_id))).data).toMatchObject({
    taskName: 'Primer and paint',
    assignedToName: 'Meera Nair',
    priority: 0,
    notes: [],
    fileLink: [draft.fileLink[1], theirs],
    checkList: [
      { itemName: 'Dry', category: '5', type: 'shortAnswer' },
      { itemName: 'Flat', category: '3', type: 'No' },
      { itemName: 'Shade', category: '5', type: 'shortAnswer' },
    ],
    plannedDate: data!.plannedDate,
    plannedEndDate: later,
  });
  const logged = async () => ((await getTaskLogs(_id)).data ?? []).map(({ logText }) => logText);
  await waitFor(async () => expect(await logged()).toEqual([`assigned "Primer and paint" to~receiver~${idOf('Meera Nair')}`]));
});
