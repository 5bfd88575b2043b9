import { screen, waitFor } from '@testing-library/react-native';
import type { FileContainer } from '@/domain/drawings/types';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { entry, failNext, holdNext, openApp, people, press, settle, signInAs, type } from '@/testing/app';

const requests = jest.spyOn(globalThis, 'fetch');
const sent = (path: string) => requests.mock.calls.filter(([address]) => String(address).includes(path)).length;

const send = globalThis.fetch;
afterEach(() => void (globalThis.fetch = send));
beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));

async function openDrawings() {
  await signInAs(people.client);
  await openApp();
  await press('My Project', 'tab');
  await press(/^My Drawing/);
  await screen.findByRole('button', { name: entry('Agreement.pdf') });
}
const choose = async (name: string, option: string) => {
  await press(`Options for ${name}`);
  await press(option);
};
const isGone = (name: string | RegExp) => waitFor(() => expect(screen.queryByRole('button', { name })).toBeNull());

test('a client approves what they are asked about, and can read what became of it', async () => {
  await openDrawings();
  expect(screen.queryByLabelText('Approve Lighting layout.pdf')).toBeNull();
  failNext('/api/file-manager/file-approved');
  await press('Approve Furniture layout.pdf');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Approve Furniture layout.pdf');
  await isGone('Approve Furniture layout.pdf');
  await choose('Furniture layout.pdf', 'Version History');
  expect(await screen.findAllByText(/has been approved by Rohan Iyer/)).toHaveLength(1);
  await press('Go back');
  await choose('Furniture layout.pdf', 'Send For Execution');
  expect(await screen.findByText('Execution')).toBeOnTheScreen();
  await press('Close sheet');
  await press('Go back');
  await press('Home', 'tab');
  expect(await screen.findByLabelText('Pending Approvals: 1')).toBeOnTheScreen();
});

test('a folder hides the files that aren’t shared, also where a firm’s own services send them', async () => {
  const withUnshared = (entry: FileContainer) => ({
    ...entry,
    fileDetails: [...entry.fileDetails, { ...entry.fileDetails[0], _id: 'other', fileName: 'Wages.png', isSharedWithClient: 0 }],
  });
  globalThis.fetch = async (...request) => {
    const answer = await send(...request);
    return String(request[0]).includes('/get-files') ? Response.json((await answer.json()).map(withUnshared)) : answer;
  };
  await openDrawings();
  await press(entry('Photos of the first visits'));
  await settle();
  expect(screen.getByRole('button', { name: entry('Brick work.png') })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: entry('Wages.png') })).toBeNull();
});

test('a folder shows what is shared of it; a refused name leaves the old one', async () => {
  await openDrawings();
  await press(entry('Photos of the first visits'));
  await screen.findByRole('button', { name: entry('Brick work.png') });
  expect(screen.getAllByRole('button', { name: /\.png, / })).toHaveLength(1);
  await press('Go back');

  await choose('Photos of the first visits', 'Rename');
  await type('Folder Name', 'Walls');
  failNext('/api/file-manager/rename-folder', 403);
  await press('Rename');
  await screen.findByText('Try again later !!!');
  expect(screen.getByLabelText('Folder Name').props.value).toBe('Walls');
  await press('Cancel');
  await press('Close sheet');
  expect(await screen.findByRole('button', { name: entry('Photos of the first visits') })).toBeOnTheScreen();
});

test('what is deleted is gone at once, unless that fails', async () => {
  await openDrawings();
  failNext('/api/file-manager/delete-files');
  await choose('Material schedule.pdf', 'Delete');
  await screen.findByText('Try again later !!!');
  const answer = holdNext('/api/file-manager/delete-files');
  await choose('Material schedule.pdf', 'Delete');
  expect(await screen.findByLabelText('Loading')).toBeOnTheScreen();
  answer();
  await isGone(entry('Material schedule.pdf'));
  await choose('Photos of the first visits', 'Delete');
  await isGone(entry('Photos of the first visits'));
});

test('a client puts a new version in a file’s place, and asks the firm for its approval', async () => {
  await openDrawings();
  pickNext([sampleFile('Lamps.pdf')]);
  await choose('Lighting layout.pdf', 'Upload new Version');
  await press('Confirm');
  await press('Update');
  await screen.findByRole('button', { name: entry('Lamps.pdf') });
  await choose('Lamps.pdf', 'Ask for Approval');
  await press('Select');
  await press('Vikram Rao');
  await press('Update');
  expect(await screen.findByText('Files successfully sent for')).toBeOnTheScreen();
  // When a client changes a file, the services write its log, not the app.
  expect(sent('save-file-logs')).toBe(0);
});
