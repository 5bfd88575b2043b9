import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/navigationRef';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { failNext, openStaffRoute, people, press, settle } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;
const at = (name: string) => waitFor(() => expect(route()).toBe(name));
const tick = async (name: string) => fireEvent.press(await screen.findByRole('checkbox', { name }));

const create = async (kind: string) => {
  await press('Create Progress Report');
  await fireEvent.press(await screen.findByText('Daily Progress Report'));
  await fireEvent.press((await screen.findAllByText(kind)).at(-1)!);
  await press('Next');
};

test('a custom report goes from its projects to its view, and is done at the start', async () => {
  await openStaffRoute('newReports', undefined, people.manager);
  await create('Custom Progress Report');
  expect(await screen.findByRole('button', { name: 'Next', disabled: true })).toBeOnTheScreen();
  await tick('Little Oak Child Clinic');
  await press('Next');
  // "All" selects everybody but the user, and stays selected until it is pressed again.
  await tick('Meera Nair (You)');
  await screen.findByRole('checkbox', { name: 'Kabir Sethi' });
  await tick('All');
  expect(screen.getByRole('checkbox', { name: 'Meera Nair (You)' })).not.toBeChecked();
  await tick('Kabir Sethi');
  expect(screen.getByRole('checkbox', { name: 'All' })).toBeChecked();
  await press('Next');
  await at('SelectTaskTypes');
  await tick('All');
  await tick('RFI');
  expect(screen.getByRole('checkbox', { name: 'All' })).not.toBeChecked();
  await press('Next');
  await press('Skip & Generate');
  await press('Done');
  await at('Reports Root');
});

test('a team’s report runs over all reports, with files of the phone', async () => {
  await openStaffRoute('newReports', undefined, people.manager);
  await create('Team’s Daily Progress Report');
  await tick('Little Oak Child Clinic');
  failNext('/api/projects/get-projects-members', 500);
  await press('Next');
  await press('Try again');
  await tick('Kabir Sethi');
  await press('Next');
  pickNext([sampleFile('wall.png', 'image/png')]);
  await press('Attach files');
  await press('New Upload');
  expect(await screen.findByLabelText('Attachment 1')).toBeOnTheScreen();
  await press('Skip & Generate');
  expect(await screen.findByText('Total Tasks : 16')).toBeOnTheScreen();
  for (const step of ['AddRemarksForTDPR', 'SelectUsersForTDPR', 'SelectProjectsForTDPR', 'Reports Root']) {
    await press('Go back');
    await at(step);
  }
});

test('one updated task leads on to the questions and the report', async () => {
  failNext('/api/daily-report/get-my-tasks', 500);
  await openStaffRoute('newReports', { screen: 'DailyProjectReport' }, people.engineer);
  // `settle` would never end if the screen loaded its list again and again.
  await settle();
  await press('Try again');
  // The card lists subtasks by their names, too.
  await press(/^Rangan Apartment, /);
  expect(await screen.findByText('Cut the openings for the downlights')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Next', disabled: true })).toBeOnTheScreen();
  await fireEvent.press((await screen.findAllByRole('button', { name: 'Update' }))[0]);
  await press('Next');
  await screen.findByText('Are you facing any issues with');
  await press('Next');
  await press('Generate');
  await at('ReportScreen');
  await press('Go to reports');
  await at('DailyProjectReport');
  await settle();
});
