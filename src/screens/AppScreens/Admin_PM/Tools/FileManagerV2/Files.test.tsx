import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';
import { archiveEntries, getAllFileFolders, getAllRootFolders, restoreEntries } from '@/domain/files/requests';
import { isFolder } from '@/domain/files/types';
import { getActiveProjects } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { announced } from '@/platform/announce.fake';
import { pressBackKey } from '@/platform/backKey.fake';
import { setConnection } from '@/platform/connectivity.fake';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { device } from '@/platform/download.fake';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle, type } from '@/testing/app';

const requests = jest.spyOn(globalThis, 'fetch');
const sent = (path: string) => requests.mock.calls.filter(([address]) => String(address).includes(path)).length;

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));
beforeEach(() => requests.mockClear());

async function openFiles(name = '', email = people.owner) {
  const { _id } = await openStaffRoute('Admin_PMHome', undefined, email);
  const { data = [] } = await getActiveProjects(_id);
  const projectId = data.find((project) => project.name.includes(name))!._id;
  await goTo({ screen: 'Files_Home', params: { projectId } });
  return projectId;
}

/** Matches the row of a folder or file, but not its menu button, whose label contains the name too. */
const row = (name: string) => new RegExp(`^(?!Options of ).*${RegExp.escape(name)}`, 's');
const openMenu = async (name: string) => fireEvent.press(await screen.findByRole('button', { name: `Options of ${name}` }));
const choose = async (name: string, option: string) => {
  await openMenu(name);
  await fireEvent.press(await screen.findByText(option));
};

/** Waits until the sheet with this text has opened and closed again. */
async function told(what: string) {
  await screen.findByText(what);
  await waitForElementToBeRemoved(() => screen.queryByText(what));
}

test('back closes folder by folder, then the project', async () => {
  await openFiles();
  await press(row('Drawings'));
  await press(row('Layouts'));
  await screen.findByText('Floor plan.pdf');
  const places = [];
  for (let presses = 0; presses < 3; presses++) {
    await act(async () => void pressBackKey());
    places.push(navigationRef.getCurrentRoute()?.name);
  }
  expect(places).toEqual(['Inside Folder', 'All Files', 'Activity']);
});

test('a plan that is open stays readable where there is no connection', async () => {
  await openFiles();
  await press(row('Drawings'));
  await press(row('Layouts'));
  await press(row('Floor plan.pdf'));
  await screen.findByText(/^PDF /);
  await act(async () => setConnection(false));
  expect(screen.getByText(/^PDF /)).toBeOnTheScreen();
  expect(screen.queryByText('No Internet Connection')).toBeNull();
  await press('Close file');
  expect(await screen.findByText('No Internet Connection')).toBeOnTheScreen();
  await act(async () => setConnection(true));
});

test('a notice about an approval leads to its tab, also who left a folder of the project open', async () => {
  const projectId = await openFiles();
  await press(row('Drawings'));
  await screen.findByText('Layouts');
  await goTo({ screen: 'Notification', params: { featuresList: [] } });
  await goTo({ screen: 'Files_Home', params: { projectId, tab: 'Approval Status' } });
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Approval Status'));
});

test('files are approved once: the list shows it at once, also if it can’t be loaded again', async () => {
  const projectId = await openFiles('Little Oak', people.manager);
  await goTo({ screen: 'Files_Home', params: { projectId, tab: 'Approval Status' } });
  await press(/revision 2.*In-Discussion/s);
  failNext('/api/file/get-reviews', 500);
  await press('Approve');
  expect(await screen.findByRole('button', { name: /revision 2.*Approved/s })).toBeOnTheScreen();
  await settle();
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull();
});

test('screen readers say that nothing was found only for the open tab', async () => {
  const projectId = await openFiles('Little Oak', people.manager);
  await goTo({ screen: 'Files_Home', params: { projectId, tab: 'Approval Status' } });
  await screen.findByRole('button', { name: /revision 2/ });
  await press('All Files', 'tab');
  announced.length = 0;
  await press('Search');
  await type('Search here', 'site photos');
  expect(announced).toEqual([]);
  await press('Approval Status', 'tab');
  await waitFor(() => expect(announced).toEqual(['No Search Result']));
});

const folderMenu = ['Rename', 'Upload File', 'Archive', 'View Detail'];
test.each([
  [[], 'Drawings', ['Rename', 'Upload File', 'View Detail']],
  [['Drawings'], 'Layouts', folderMenu],
  [['Drawings', 'Layouts'], 'Superseded', folderMenu],
  [
    ['Drawings', 'Layouts', 'Superseded'],
    'Lighting layout.pdf',
    ['Create Review', 'Create Transmittal', 'Create Issue', 'Rename', 'Download', 'Move', 'Archive', 'View Detail'],
  ],
])('below %j, %s offers %j', async (path, name, options) => {
  await openFiles();
  for (const folder of path) await press(row(folder));
  await openMenu(name);
  await screen.findByText('View Detail');
  // The open menu hides all other texts, so only its options are found.
  const words = /^[A-Z][a-z]+( [A-Z][a-z]+)?$/;
  expect(screen.getAllByText(words).map(({ props }) => props.children)).toEqual(options);
});

test('a folder of the third level lists only files: the app has no screen for folders within it', async () => {
  await openFiles();
  await press(row('Drawings'));
  await press(row('Layouts'));
  await screen.findByText('Superseded');
  failNext('/api/file/get-folder-files', 200, [{ _id: 'folder', folderName: 'Older' }, { _id: 'file', fileName: 'Plan.pdf' }]);
  await press(row('Superseded'));
  await screen.findByText('Plan.pdf');
  expect(screen.queryByText('Older')).toBeNull();
});

test('a large drawing whose upload breaks off leaves no record and no success; the next try works', async () => {
  await openFiles();
  await press(row('Site photos'));
  pickNext([sampleFile('Section.dwg')]);
  failNext('/api/upload/');
  await press('Add');
  await press('Upload File');
  await screen.findByText('File not uploaded!!');
  expect(screen.getByText('Uploading Section.dwg …', { includeHiddenElements: true })).toBeTruthy();
  await settle();
  expect(sent('/api/file/save-file')).toBe(0);

  loseNext('/api/file/save-file');
  await press('Try again');
  await screen.findByText('File not uploaded!!');
  await press('Try again');
  await screen.findByText('Section.dwg');
  await settle();
  expect(screen.getAllByText('Section.dwg')).toHaveLength(1);
  expect(screen.queryByText(/Uploading/)).toBeNull();
});

test('a file uploaded into a folder of the list is reported there', async () => {
  await openFiles();
  pickNext([sampleFile('Permit.pdf')]);
  await choose('Drawings', 'Upload File');
  await screen.findByText('Uploaded');
  await settle();
  await press(row('Drawings'));
  await screen.findByText('Permit.pdf');
});

test('folders that can’t be loaded are no project without folders', async () => {
  failNext('/api/file/get-default-folders');
  await openFiles('Deshmukh');
  await press('Try again');
  expect(screen.queryByText('Auto Create Folders')).toBeNull();
  failNext('/api/file/get-folder-files', 500);
  await press(row('Drawings'));
  await press('Try again');
  await screen.findByText('Layouts');
});

test('the first folders: a second press makes none twice, and what was typed stays until they are made', async () => {
  await openFiles('Tidewater');
  await press('Create New Folder');
  await press('Create');
  await screen.findByText('Folder Name required!');
  await press('Add More');
  await press('Add More');
  const [first, , third] = await screen.findAllByLabelText('Folder Name');
  await fireEvent.changeText(first, 'Plans');
  await fireEvent.changeText(third, 'Bills');
  failNext('/api/file/create-new-folders');
  await press('Create');
  await screen.findByText('Try again later !!!');
  await press('Close sheet');
  await press('Create New Folder');
  expect(await screen.findByDisplayValue('Plans')).toBeOnTheScreen();

  const go = holdNext('/api/file/create-new-folders');
  requests.mockClear();
  const create = await screen.findByRole('button', { name: 'Create', disabled: false });
  await fireEvent.press(create);
  await fireEvent.press(create);
  go();
  await screen.findByText('All Files');
  await settle();
  expect(sent('/api/file/create-new-folders')).toBe(1);
  expect(screen.getAllByText(/^(Plans|Bills)$/).map(({ props }) => props.children)).toEqual(['Plans', 'Bills']);
});

test('a folder gets another name, or keeps the old one', async () => {
  await openFiles('Fernandes');
  await choose('Drawings', 'Rename');
  for (const [name, answer] of [
    ['Drawings', 'Please Provide New Name !'],
    ['', 'Please Enter Name !'],
  ]) {
    await type('Name', name);
    await press('Rename');
    await screen.findByText(answer);
  }
  await type('Name', 'Drawings for the site office');
  await press('Rename');
  await screen.findByText('Renamed');
  await screen.findByText('Drawings for the site of');
});

test('what somebody else has archived meanwhile can’t be changed any more, and leaves the list', async () => {
  const projectId = await openFiles('Reddy');
  await press(row('Drawings'));
  await choose('Finishes.csv', 'Rename');
  await type('Name', 'Colours.csv');
  const { data: folders = [] } = await getAllRootFolders(projectId);
  const { data: entries = [] } = await getAllFileFolders(folders.find(({ folderName }) => folderName === 'Drawings')!._id, projectId);
  const { _id } = entries.find((entry) => !isFolder(entry) && entry.fileName === 'Finishes.csv')!;
  await archiveEntries([_id]);
  await press('Rename');
  await screen.findByText('This is no longer there');
  await waitFor(() => expect(screen.queryByText('Finishes.csv', { includeHiddenElements: true })).toBeNull());
  await restoreEntries([_id]);
});

test('a folder that somebody else has archived meanwhile says so', async () => {
  const projectId = await openFiles('Reddy');
  await press(row('Drawings'));
  await screen.findByText('Layouts');
  const { data: folders = [] } = await getAllRootFolders(projectId);
  const { data: entries = [] } = await getAllFileFolders(folders.find(({ folderName }) => folderName === 'Drawings')!._id, projectId);
  const { _id } = entries.find(isFolder)!;
  await archiveEntries([_id]);
  await press(row('Layouts'));
  await screen.findByText('This folder is gone');
  expect(screen.queryByText('Try again')).toBeNull();
  await restoreEntries([_id]);

  await act(async () => void pressBackKey());
  await press(row('Layouts'));
  await screen.findByText('Floor plan.pdf');
  await archiveEntries([_id]);
  pickNext([sampleFile('Late.pdf')]);
  await press('Add');
  await press('Upload File');
  await screen.findByText('The folder is gone');
  await screen.findByText('This folder is gone');
  expect(screen.queryByText('Floor plan.pdf')).toBeNull();
  await restoreEntries([_id]);
});

test('archived, a file leaves its folder; restored, it is there again', async () => {
  await openFiles('Reddy');
  await press(row('Drawings'));
  await choose('Finishes.csv', 'Archive');
  await press('Confirm');
  await told('Archived');
  expect(screen.queryByText('Finishes.csv')).toBeNull();
  await act(async () => void pressBackKey());
  await press('Archive', 'tab');
  await choose('Finishes.csv', 'Restore');
  await press('Confirm');
  await told('Restored');
  await press('All Files', 'tab');
  await press(row('Drawings'));
  await choose('Finishes.csv', 'Download');
  await settle();
  expect(Object.keys(device.downloads)).toEqual(['Finishes.csv']);
});

test('who may only look at files is not offered to delete archived ones for good', async () => {
  await openFiles('Iyer Residence', people.engineer);
  await press(row('Drawings'));
  await choose('Finishes.csv', 'Archive');
  await press('Confirm');
  await told('Archived');
  await act(async () => void pressBackKey());
  await press('Archive', 'tab');
  await openMenu('Finishes.csv');
  await screen.findByText('Restore');
  expect(screen.queryByText('Delete')).toBeNull();
});

test('files of another project are taken over by their links', async () => {
  await openFiles('Monsoon');
  await press(row('Site photos'));
  await press('Add');
  await press('Upload From other project');
  await press('Reddy Penthouse');
  await press('For the client');
  await press('Mood board.pdf', 'checkbox');
  await press('Upload');
  await settle();
  expect(screen.queryByText('Select files')).toBeNull();
  expect(await screen.findByText('Mood board.pdf')).toBeOnTheScreen();
});
