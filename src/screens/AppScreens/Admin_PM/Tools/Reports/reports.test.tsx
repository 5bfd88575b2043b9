import { act, screen, waitFor } from '@testing-library/react-native';
import { getReport, getReports, getRunningProjects } from '@/domain/reports/requests';
import { getFirmMembers, getTasksByKind } from '@/domain/tasks/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { getState, getStore } from '@/store';
import { setAllProjectsForMaterialRequestArr, setAllUpdatedTasksArr, setMaterialRequestIdsObj } from '@/store/dpr/actions';
import type { DprUpdatedTask, ProjectMaterialRequest } from '@/store/dpr/types';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, restartApp, settle, type } from '@/testing/app';

const SAVE = '/api/daily-report/save-report';
const ASK = '/api/material-request/save-material-request';

const tick = (name: string) => press(name, 'checkbox');
const drafts = () => getState().dprReducer.allProjectsForMaterialRequestArr;
const screensOpen = () => {
  const { routes } = navigationRef.getRootState() ?? {};
  const state = routes?.at(-1)?.state;
  return state?.routes?.map(({ name }) => name);
};

test('the day’s tasks are updated and sent as one report, also when its answer is lost or an older one was left', async () => {
  const { _id: me } = await openStaffRoute('Admin_PMHome', undefined, people.engineer);
  const before = (await getReports(me)).data ?? [];
  getStore().dispatch(setAllUpdatedTasksArr({ barn: [{ taskId: 'roof' } as DprUpdatedTask] }));
  getStore().dispatch(setAllProjectsForMaterialRequestArr([{ items: [{ itemName: 'Sand' }] } as ProjectMaterialRequest]));
  getStore().dispatch(setMaterialRequestIdsObj({ barn: ['nails'] }));
  // Open the first step from the staff home, so that no list of reports lies below it.
  await act(async () => navigationRef.navigate('Admin_PMStack', { screen: 'SelectProjectsToUpdateTasksScreen' }));
  await tick('Iyer Residence');
  expect([drafts(), getState().dprReducer.materialRequestIdsObj]).toEqual([[], {}]);
  await press('Next');
  await press(/^Iyer Residence, \d+$/);
  await press(/Level the terrace floor/);
  await press('UPDATE');
  await press('More progress');
  await press('UPDATE');
  await screen.findByText('Success');
  await waitFor(() => expect(screen.queryByText('Success')).toBeNull());
  await press('Previous');
  await press('Next');
  await press('No , Generate Report');

  expect(await screen.findByLabelText('IN PROGRESS: 1')).toBeOnTheScreen();
  loseNext(SAVE);
  await press('Submit');
  expect(await screen.findByText('could not  generate report !!!')).toBeOnTheScreen();
  expect(screen.getByText('Level the terrace floor')).toBeOnTheScreen();

  // Restart the app, as if the system had ended it. The user continues the same report.
  await restartApp();
  getStore().dispatch(setAllUpdatedTasksArr({}));
  await goTo({ screen: 'SelectProjectsToUpdateTasksScreen' });
  await tick('Iyer Residence');
  await press('Next');
  await press('Next');
  await press('No , Generate Report');

  // The user goes back before the answer arrives: the app must leave them there.
  const answer = holdNext(SAVE);
  await press('Submit');
  await press('Go back');
  answer();
  await settle();
  await press('Next');
  await press('No , Generate Report');

  await press('Submit');
  expect(await screen.findByText('My Reports')).toBeOnTheScreen();
  expect(screensOpen()).toEqual(['Admin_PMHome', 'Create_Report']);
  expect(getState().dprReducer.allUpdatedTasksArr).toEqual({});

  const reports = (await getReports(me)).data ?? [];
  expect(reports).toHaveLength(before.length + 1);
  const { data } = await getReport(reports.at(-1)?._id ?? '');
  expect(data?.projects).toMatchObject([{ name: 'Iyer Residence', tasks: [{ taskName: 'Level the terrace floor', progress: '1%' }] }]);
});

test('material is asked for once a project; what is half done or failed keeps its step open', async () => {
  const { _id: me } = await openStaffRoute('SelectProjectsToUpdateTasksScreen', undefined, people.engineer);
  const [villa, barn, attic] = (await getRunningProjects(me)).data ?? [];
  await tick(villa.name);
  await press('Next');
  const ask = (selectedProjects = [villa, barn, attic]) =>
    goTo({ screen: 'materialReqSelectedProjectsScreen', params: { selectedProjects } });
  await ask();
  await waitFor(() => expect(drafts()).toHaveLength(3));
  const fill = (place: number, changes: Partial<ProjectMaterialRequest>) =>
    act(async () => {
      const changed = drafts().map((draft, at) => (at === place ? { ...draft, ...changes } : draft));
      getStore().dispatch(setAllProjectsForMaterialRequestArr(changed));
    });
  const items = [{ itemId: '', itemName: 'Nails', part: [] }];
  const members = (await getFirmMembers()).data?.data ?? [];
  const { memberId, memberName } = members.find((member) => member.memberId !== me)!;
  const assignee = { name: memberName, userId: memberId };
  await fill(0, { items, assignee });
  await fill(1, { items });
  const requests = async () =>
    ((await getTasksByKind(1)).data ?? []).flatMap(({ materialRequestsTasks = [] }) => materialRequestsTasks);
  const before = (await requests()).length;

  loseNext(ASK);
  await press('Submit');
  expect(await screen.findByText('Server Error! please try later.')).toBeOnTheScreen();
  expect(drafts()).toHaveLength(3);
  await press('Previous');
  // Whoever comes back for another project finds those ticked that have a request already.
  await goTo({ screen: 'SelectProjectsForMaterialReqScreen' });
  for (const [{ name }, isTicked] of [[villa, true], [barn, true], [attic, false]] as const) {
    expect(await screen.findByRole('checkbox', { name, checked: isTicked })).toBeOnTheScreen();
  }
  // Without its tick, a project's request is neither shown nor sent. With the tick it is there again.
  await ask([attic]);
  await screen.findByRole('button', { name: new RegExp(`^${attic.name}`) });
  expect(screen.queryByRole('button', { name: new RegExp(`^${villa.name}`) })).toBeNull();
  await ask();

  await press('Submit');
  expect(await screen.findByText('Please fill all fields')).toBeOnTheScreen();
  expect(drafts().map(({ projectId }) => projectId)).toEqual([barn._id, attic._id]);

  await fill(0, { assignee });
  await press('Submit');
  await waitFor(() => expect(screensOpen()?.at(-1)).toBe('SelectedProjectsToUpdateTask'));
  expect(screensOpen()).not.toContain('materialReqSelectedProjectsScreen');
  expect(await requests()).toHaveLength(before + 2);
  expect(getState().dprReducer.materialRequestIdsObj).toEqual({
    [villa._id]: [expect.any(String)],
    [barn._id]: [expect.any(String)],
  });
});

test('a request for material stays if its answer was lost and the next one is written over it after a restart', async () => {
  const { _id: me } = await openStaffRoute('SelectProjectsToUpdateTasksScreen', undefined, people.engineer);
  const [villa] = (await getRunningProjects(me)).data ?? [];
  const ask = () => goTo({ screen: 'materialReqSelectedProjectsScreen', params: { selectedProjects: [villa] } });
  const { memberId, memberName } = (await getFirmMembers()).data!.data!.find((member) => member.memberId !== me)!;
  await ask();
  await waitFor(() => expect(drafts()).toHaveLength(1));
  const written = { items: [{ itemId: '', itemName: 'Putty', part: [] }], assignee: { name: memberName, userId: memberId } };
  await act(async () => void getStore().dispatch(setAllProjectsForMaterialRequestArr([{ ...drafts()[0], ...written }])));
  loseNext(ASK);
  await press('Submit');
  await screen.findByText('Server Error! please try later.');

  await restartApp();
  getStore().dispatch(setAllProjectsForMaterialRequestArr([]));
  await goTo({ screen: 'SelectProjectsToUpdateTasksScreen' });
  await ask();
  await press(new RegExp(`^${villa.name}`));
  await type('WORK DESCRIPTION', 'Primer');
  await press('Submit');
  await waitFor(() => expect(screensOpen()?.at(-1)).toBe('SelectedProjectsToUpdateTask'));
  const requests = ((await getTasksByKind(1)).data ?? []).flatMap(({ materialRequestsTasks = [] }) => materialRequestsTasks);
  const asked = JSON.stringify(requests);
  expect([asked.includes('Putty'), asked.includes('Primer')]).toEqual([true, true]);
});

test('what was written for a report is dropped only after a question', async () => {
  const { _id: me } = await openStaffRoute('Create_Report', undefined, people.engineer);
  const before = (await getReports(me)).data ?? [];
  await goTo({ screen: 'SelectedProjectsToUpdateTask' });
  const updates = { villa: [{ taskId: 'tiles', taskName: 'Lay the tiles', fileLink: [] as object[] } as DprUpdatedTask] };
  await act(async () => {
    getStore().dispatch(setAllUpdatedTasksArr(updates));
    getStore().dispatch(setAllProjectsForMaterialRequestArr([{ items: [{ itemName: 'Sand' }] } as ProjectMaterialRequest]));
  });
  await press('Previous');
  await press('Cancel');
  await press('Next');
  await press('No , Generate Report');
  await press('Submit');
  expect(await screen.findByText('Submit without the material?')).toBeOnTheScreen();
  await press('Cancel');
  await press('Close');
  await press('Cancel');
  expect(getState().dprReducer.allUpdatedTasksArr).toEqual(updates);

  await press('Close');
  await press('Leave');
  expect(await screen.findByText('My Reports')).toBeOnTheScreen();
  expect([getState().dprReducer.allUpdatedTasksArr, drafts()]).toEqual([{}, []]);
  expect((await getReports(me)).data).toHaveLength(before.length);
});

test('a report shows what is left of it, and can be asked for again when its answer makes no sense', async () => {
  const READ = '/api/daily-report/get-dpr-by-id';
  const createdAt = '2026-03-05T12:00:00.000Z';
  failNext(READ, 200, { createdAt });
  await openStaffRoute('ViewSingleReport', { reportId: 'report' });
  expect(await screen.findByText('This could not be loaded')).toBeOnTheScreen();

  failNext(READ, 200, { createdAt, projectId: [null, { _id: 'villa', name: 'Villa' }], tasks: [{ task: 'tiles' }] });
  failNext('/api/timelines2/get-all-task-for-dr', 200, [
    { _id: 'tiles', projectId: 'villa', taskName: 'Lay the tiles', progress: '5%', fileLink: '' },
  ]);
  await press('Try again');
  expect(await screen.findByText('Lay the tiles')).toBeOnTheScreen();
});

test('a custom range narrows the reports once both of its days are picked', async () => {
  await openStaffRoute('Create_Report', undefined, people.engineer);
  const reports = () => screen.queryAllByRole('button', { name: /^View report of / }).length;
  await waitFor(() => expect(reports()).toBeGreaterThan(1));
  const all = reports();
  await press(/^Any time/);
  await press(/^Custom range/);
  await press('End dd/mm/yy');
  await press('OK');
  await screen.findByText('Start');
  expect(reports()).toBe(all);
  await press('Start dd/mm/yy');
  await press('OK');
  await waitFor(() => expect(reports()).toBeLessThan(all));
});
