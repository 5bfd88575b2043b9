import { screen, waitFor, within } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { staffScreens } from '@/navigation/staffScreens';
import { opened } from '@/platform/openAddress.fake';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { entry, failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle, type } from '@/testing/app';
import { FilesHome } from './FilesHome';

// `FilesHome` has no route of its own: a lead's tab shows it. Here it replaces the screen of another route.
let projectId = '';
staffScreens.Open_File = () => <FilesHome projId={projectId} />;

const requests = jest.spyOn(globalThis, 'fetch');
const sent = (path: string) => requests.mock.calls.filter(([address]) => String(address).includes(path)).length;

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));
beforeEach(() => requests.mockClear());

async function openFiles(name = 'Iyer Residence', email = people.manager) {
  const { _id } = await openStaffRoute('Admin_PMHome', undefined, email);
  const { data = [] } = await getActiveProjects(_id);
  projectId = data.find((project) => project.name === name)!._id;
  await goTo({ screen: 'Open_File' });
  await screen.findByText('Internal');
}
const choose = async (name: string, option: string) => {
  await press(`Options for ${name}`);
  await press(option);
};
const isGone = (name: string) => waitFor(() => expect(screen.queryByRole('button', { name: entry(name) })).toBeNull());

test('who is asked approves by one press; a failure leaves the file waiting', async () => {
  await openFiles();
  failNext('/api/file-manager/file-approved', 500);
  await press('Approve Lighting layout.pdf');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  const answer = holdNext('/api/file-manager/file-approved');
  requests.mockClear();
  await press('Approve Lighting layout.pdf');
  expect(screen.getByRole('button', { name: 'Approve Lighting layout.pdf' })).toBeBusy();
  // The button is gone also if the list can't be loaded again.
  failNext('/api/file-manager/get-files', 500);
  answer();
  await isGone('Approve Lighting layout.pdf');
  expect(sent('file-approved')).toBe(1);
  await choose('Lighting layout.pdf', 'Version History');
  expect(await screen.findByText(/has been approved by Meera Nair/)).toBeOnTheScreen();
});

test('an approval is asked of somebody who can give it, and of nobody else', async () => {
  await openFiles();
  await choose('Material schedule.pdf', 'Ask for Approval');
  await press('Update');
  await screen.findByText('Please select a user!');
  expect(sent('send-file-approval')).toBe(0);
  await press('OK');
  await press('Select');
  await press('Vikram Rao');
  expect(screen.queryByText('Arjun Das')).toBeNull();
  await press('Update');
  expect(await screen.findByText('Files successfully sent for')).toBeOnTheScreen();
  await press('Options for Material schedule.pdf');
  expect(await screen.findByText('Upload new Version')).toBeOnTheScreen();
  expect(screen.queryByText('Ask for Approval')).toBeNull();
});

test('a chip’s late answer shows under no other chip, nor one project’s files in another', async () => {
  await openFiles();
  await screen.findByText('Samples');
  const answer = holdNext('/api/file-manager/get-files?status=3');
  await press('In-Execution', 'tab');
  expect(screen.queryByText('Samples')).toBeNull();
  await press('Approved', 'tab');
  await screen.findByRole('button', { name: entry('Agreement.pdf') });
  answer();
  await settle();
  expect(screen.queryByRole('button', { name: entry('Floor plan.pdf') })).toBeNull();

  failNext('/api/file-manager/get-files');
  await openFiles('Deshmukh Duplex');
  expect(await screen.findByText('This could not be loaded')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: entry('Agreement.pdf') })).toBeNull();
});

test('a new name keeps the file’s ending, and stays typed until it is stored', async () => {
  await openFiles('Deshmukh Duplex');
  await choose('Material schedule.pdf', 'Rename');
  expect((await screen.findByLabelText('File Name')).props.value).toBe('Material schedule');
  await type('File Name', ' ');
  await press('Rename');
  expect(sent('edit-file-details')).toBe(0);
  await type('File Name', 'Materials v1.2');
  failNext('/api/file-manager/edit-file-details');
  await press('Rename');
  await screen.findByText('Try again later !!!');
  expect(screen.getByLabelText('File Name').props.value).toBe('Materials v1.2');
  await press('Rename');
  expect(await screen.findByRole('button', { name: entry('Materials v1.2.pdf') })).toBeOnTheScreen();
});

test('a folder shows at once what was done in it, and stays when its last file goes', async () => {
  await openFiles('Deshmukh Duplex');
  await press(entry('Photos of the first visits'));
  for (const name of ['Conduits in the wall.png', 'Brick work.png']) {
    await choose(name, 'Delete');
    await press('Delete');
    await isGone(name);
  }
  expect(await screen.findByLabelText('No files')).toBeOnTheScreen();
  expect(sent('delete-folder')).toBe(0);
  await press('Go back');
  expect(await screen.findByRole('button', { name: entry('Photos of the first visits') })).toBeOnTheScreen();
});

test('who may only look at files is offered to delete none but their own', async () => {
  await openFiles('Iyer Residence', people.engineer);
  pickNext([sampleFile('Wall.png')]);
  await press('Add');
  await press('New File');
  for (const [name, rows] of [['Material schedule.pdf', 0], ['Wall.png', 1]] as const) {
    await press(`Options for ${name}`);
    await screen.findByText('File Details');
    expect(screen.queryAllByText('Delete')).toHaveLength(rows);
    await press('Close sheet');
    await waitFor(() => expect(screen.queryByText('File Details')).toBeNull());
  }
  await press('Options for Samples');
  await screen.findByText('Rename');
  expect(screen.queryByText('Delete')).toBeNull();
});

test('a file whose answer was lost is sent again and counts once', async () => {
  await openFiles();
  pickNext([sampleFile('Site.pdf')]);
  loseNext('/api/file-manager/save-file-details');
  await press('Add');
  await press('New File');
  await press('Try again');
  expect(await screen.findAllByRole('button', { name: entry('Site.pdf') })).toHaveLength(1);
  expect(screen.queryByText('Uploading Site.pdf …')).toBeNull();
});

test('feedback takes a text, which stays until it is sent, and the list behind counts it', async () => {
  await openFiles('Shah Family Apartment');
  await press('Feedback on Lighting layout.pdf');
  await screen.findByText('No Feedbacks to Show');
  expect(screen.queryByText('The client reads this')).toBeNull();
  await type('Write your feedback here', '  ');
  await press('Add Feedback');
  await screen.findByText('Please write your feedback');
  expect(sent('send-feedback')).toBe(0);
  await press('OK');
  await type('Write your feedback here', 'One lamp more');
  failNext('/api/file-manager/send-feedback');
  await press('Add Feedback');
  await screen.findByText('Try again later !!!');
  expect(screen.getByLabelText('Write your feedback here').props.value).toBe('One lamp more');
  await press('Add Feedback');
  expect(await screen.findByText('Meera Nair')).toBeOnTheScreen();
  expect(screen.getByText('One lamp more')).toBeOnTheScreen();
  expect(screen.getByLabelText('Write your feedback here').props.value).toBe('');
  await press('Go back');
  expect(within(await screen.findByRole('button', { name: 'Feedback on Lighting layout.pdf, 1' })).getByText('1')).toBeOnTheScreen();
});

test('the client’s view shows what is shared, also to who writes feedback; a link goes out encoded', async () => {
  await openFiles();
  await press('View: Internal');
  await press('Client');
  expect(await screen.findByRole('button', { name: entry('Brick work.png') })).toBeOnTheScreen();
  expect(screen.queryByText('Samples')).toBeNull();
  await choose('Brick work.png', 'Share');
  await press('Whatsapp');
  expect(opened.at(-1)).toMatch(/^whatsapp:\/\/send\?text=http%3A.*Brick%2520work\.png$/);
  await press('Client');
  expect(await screen.findByText('Already shared with client')).toBeOnTheScreen();
  expect(sent('send-file-approval')).toBe(0);
  await press('OK');
  await press('Close sheet');
  await choose('Brick work.png', 'View Feedback');
  expect(await screen.findByText('The client reads this')).toBeOnTheScreen();
});

test('who shares a file with a client whom nobody has invited reads that the client can’t see it yet', async () => {
  await openFiles('Mehta Residence', people.owner);
  pickNext([sampleFile('Hall.pdf', 'application/pdf')]);
  await press('Add');
  await press('New File');
  await choose('Hall.pdf', 'Share');
  await press('Client');
  expect(await screen.findByText('Shared with Client!')).toBeOnTheScreen();
  expect(screen.getByText(/^The client can’t see this yet/)).toBeOnTheScreen();
});

test('a file that the app can’t show opens outside', async () => {
  await openFiles();
  pickNext([sampleFile('Prices.csv', 'text/csv')]);
  await press('Add');
  await press('New File');
  await press(entry('Prices.csv'));
  expect(opened.at(-1)).toMatch(/Prices\.csv$/);
  expect(screen.queryByRole('button', { name: 'Close file' })).toBeNull();
});
