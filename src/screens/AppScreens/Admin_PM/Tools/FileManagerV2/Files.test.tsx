import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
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
}

/** A folder's or file's row shows more than its name. */
const row = (name: string) => new RegExp(RegExp.escape(name));
async function openMenu(name: string) {
  const entry = await screen.findByRole('button', { name: row(name) });
  await fireEvent.press(within(entry.parent!).getByRole('button', { name: 'More options' }));
}
const choose = async (name: string, option: string) => {
  await openMenu(name);
  await fireEvent.press(await screen.findByText(option, { includeHiddenElements: true }));
};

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
  for (const option of options) expect(await screen.findByText(option)).toBeOnTheScreen();
  expect(screen.queryByText('Archive') !== null).toBe(options.includes('Archive'));
});
