import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getActiveProjects } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { type PickedFile, pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { NOT_UPLOADED } from '@/services/upload';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, restartApp, settle, type } from '@/testing/app';

const requests = jest.spyOn(globalThis, 'fetch');
/** Returns the bodies of all requests to this path. */
const sent = (path: string) =>
  requests.mock.calls
    .filter(([address]) => String(address).includes(path))
    .map(([, options]) => JSON.parse(String(options?.body)) as Record<string, unknown>);

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));
beforeEach(() => requests.mockClear());

const route = () => navigationRef.getCurrentRoute()?.name;

type Form = 'Approval_Request' | 'Create_Transmittal' | 'Create_Issue';
/** Opens a form about a drawing, as the drawing's menu does. */
async function openForm(screenName: Form) {
  const { _id, accessToken } = await openStaffRoute('Admin_PMHome', undefined, people.designer);
  const projects = (await getActiveProjects(_id)).data ?? [];
  const projectId = projects.find(({ name }) => name === 'Iyer Residence')!._id;
  const headers = { Authorization: `Bearer ${accessToken}` };
  const load = async (path: string) =>
    (await (await fetch(`${process.env.TEST_SERVER}${path}`, { headers })).json()) as Record<string, string>[];
  const [drawings] = await load(`/api/file/get-default-folders?projectId=${projectId}`);
  const inside = await load(`/api/file/get-folder-files?projectId=${projectId}&folderId=${drawings._id}`);
  const { _id: id, fileName, fileLink: link } = inside.find((entry) => entry.fileName)!;
  await goTo({ screen: screenName, params: { projectId, fileDetails: { id, fileName, link } } });
}
const choose = async (field: string, name: string) => {
  await press(new RegExp(`^${field}`));
  await press(name);
};
/** Returns the labels of the chosen people, in their order. */
const chips = () => screen.getAllByRole('button', { name: /^Remove (?!.*\.\w+$)/ }).map((chip) => String(chip.props.accessibilityLabel));

test('approvers are asked in the order of their chips, and who was taken out is offered first', async () => {
  await openForm('Approval_Request');
  await type('Review Name', 'Kitchen');
  await choose('Select Approvers', 'Meera Nair');
  await choose('Select Approvers', 'Vikram Rao');
  for (const place of ['1st', '2nd']) expect(await screen.findByText(place)).toBeOnTheScreen();
  // A hierarchy has at most two approvers.
  await press(/^Select Approvers/);
  await settle();
  expect(screen.queryByText('Asha Menon')).toBeNull();
  await press('Remove Meera Nair');
  expect(chips()).toEqual(['Remove Vikram Rao']);
  expect(screen.queryByText('2nd')).toBeNull();
  await press(/^Select Approvers/);
  await screen.findByText('Asha Menon');
  const offered = screen.getAllByText(/^(Meera Nair|Asha Menon)$/).map(({ props }) => String(props.children));
  expect(offered).toEqual(['Meera Nair', 'Asha Menon']);
  await press('Asha Menon');

  await press('Hierarchy Approval');
  await press('Group Approval');
  await press('Create');
  expect(await screen.findAllByText('This is a required field')).toHaveLength(2);
  expect(sent('create-review')).toEqual([]);
  for (const name of ['Vikram Rao', 'Asha Menon', 'Meera Nair']) await choose('Select Approvers', name);
  await choose('Select Watchers', 'Vikram Rao');

  const answer = holdNext('/api/file/create-review');
  await press('Create');
  await fireEvent.press(screen.getByRole('button', { name: 'Create' }));
  answer();
  await waitFor(() => expect(route()).not.toBe('Approval_Request'));
  const [review, ...more] = sent('create-review');
  expect(more).toEqual([]);
  expect(review.approvers).toMatchObject([1, 2, 3].map((sequence) => ({ sequence, approverType: 'Group Approval' })));
});

test('no transmittal goes out without a number, and after a lost answer it counts once', async () => {
  failNext('/api/file/get-transmittal-count');
  await openForm('Create_Transmittal');
  await type('Transmittal Name', 'For the carpenter');
  await choose('Reason of issue', 'Approved for Issue');
  await choose('Transmit to', 'Arjun Das');
  failNext('/api/file/get-transmittal-count');
  await press('Create');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(sent('save-file-transmittor')).toEqual([]);

  loseNext('/api/file/save-file-transmittor');
  await press('Create');
  await waitFor(() => expect(sent('save-file-transmittor')).toHaveLength(1));
  await settle();
  expect(route()).toBe('Create_Transmittal');
  await press('Create');
  await waitFor(() => expect(route()).not.toBe('Create_Transmittal'));
  const [first, second] = sent('save-file-transmittor');
  expect(first).toMatchObject({ transmittalNumber: 'TR: 003', issue: ['Approved for Issue'] });
  expect(second).toEqual(first);
  expect(screen.queryByText(/^Sent as/)).toBeNull();
});

test('pictures of an issue are uploaded once all is filled in, and without them nothing is sent', async () => {
  await openForm('Create_Issue');
  pickNext([sampleFile('Crack.png')]);
  await press('Upload');
  await press('File Manager');
  expect(await screen.findByText('Crack.png')).toBeOnTheScreen();
  await press('Create');
  expect(await screen.findAllByText('This is a required field')).toHaveLength(5);
  const uploads = () => requests.mock.calls.filter(([address]) => String(address).includes('/api/upload/')).length;
  expect(uploads()).toBe(0);

  await type('Issue Name', 'Crack');
  await choose('Assign to', 'Meera Nair');
  await choose('Notify', 'Meera Nair');
  await type('Location', 'Kitchen');
  await type('Description', 'Over the door');
  // Restart the app, as if the system had ended it while the camera was open.
  const { params } = navigationRef.getCurrentRoute()!;
  await restartApp();
  await goTo({ screen: 'Create_Issue', params: params as StaffRoutes['Create_Issue'] });
  expect(await screen.findByLabelText('Description')).toHaveDisplayValue('Over the door');
  // The device takes a while to copy a large file.
  const copied = Promise.withResolvers<PickedFile[]>();
  pickNext(copied.promise);
  await press('Upload');
  await press('File Manager');
  expect(await screen.findByRole('button', { name: 'Create', busy: true })).toBeOnTheScreen();
  copied.resolve([sampleFile('Crack.png')]);
  await screen.findByText('Crack.png');
  failNext('/api/upload/');
  await press('Create');
  expect(await screen.findByText(NOT_UPLOADED)).toBeOnTheScreen();
  await press('Cancel');
  await settle();
  expect(sent('create-issue')).toEqual([]);
  await press('Create');
  await waitFor(() => expect(route()).not.toBe('Create_Issue'));
  expect(sent('create-issue')).toMatchObject([{ issueType: 'Low', status: 0, images: [expect.stringContaining('Crack.png')] }]);
});
