import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { outbox } from '@/backend/testing';
import { editMom, getMoms, getMomTemplates } from '@/domain/minutes/requests';
import { getActiveProjects } from '@/domain/projects/requests';
import { setConnection } from '@/platform/connectivity.fake';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { s3 } from '@/services/upload';
import { bells, failNext, goTo, holdNext, loseNext, openApp, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

async function openMinutes(params: object = {}) {
  const me = await signInAs(people.manager);
  const projects = (await getActiveProjects(me._id)).data!;
  const [{ _id: projectId, name: projectName }] = projects;
  await openApp();
  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId, projectName, ...params } });
  return { projectId, projects };
}

const write = async (points: string) => fireEvent.changeText(await screen.findByPlaceholderText('Points'), points);
const titled = async (projectId: string, title: string, isDraft: 0 | 1 = 0) =>
  (await getMoms(projectId, isDraft)).data!.filter((mom) => mom.title === title);
const isGone = () => waitFor(() => expect(screen.queryByText('Create MOM')).toBeNull());

test('minutes reach their people whole, and once, though a file and an answer were lost on the way', async () => {
  const { projectId } = await openMinutes();
  await type('Title', 'weekly visit');
  await write('<b>Tiles</b>');
  await press('Submit');
  expect(await screen.findByText('Enter all details !!!')).toBeOnTheScreen();
  await type('Location', 'Site');
  await screen.findByText('Rohan Iyer');
  await type('Share With', 'kabir');
  await press('Kabir Sethi');
  await type('Share With', 'mason@site.example');

  pickNext(['one.pdf', 'two.csv', 'three.xls'].map((name) => sampleFile(name)));
  await press('Attach files');
  failNext(`/storage/${s3.bucket}`);
  await press('File Manager');
  await press('Cancel');
  expect(await screen.findByText('attachment 2')).toBeOnTheScreen();
  await settle();

  loseNext('/api/mom2/create-mom');
  await press('Submit');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  await press('Submit');
  await isGone();
  const stored = await titled(projectId, 'Weekly visit');
  expect(stored).toMatchObject([
    { points: '<b>Tiles</b>', shareWith: [people.client, people.designer, 'mason@site.example'], isDraft: false },
  ]);
  expect(stored[0].attachments.map((link) => link.split('/').at(-1))).toEqual(['two.csv', 'three.xls']);
});

test('minutes that were begun without a connection go to the client all the same, also after the app was closed', async () => {
  const CLIENT = '/api/projects/getProjects';
  failNext(CLIENT);
  setConnection(false);
  const { projectId } = await openMinutes();
  await type('Title', 'In the basement');
  await settle();
  expect(screen.queryByText('Rohan Iyer')).toBeNull();
  failNext(CLIENT);
  await restartApp();
  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId } });
  await settle();
  await act(async () => setConnection(true));
  expect(await screen.findByText('Rohan Iyer')).toBeOnTheScreen();
});

test('minutes that are sent before the app knows the client go to the client all the same', async () => {
  const answer = holdNext('/api/projects/getProjects');
  const { projectId } = await openMinutes();
  await type('Title', 'In a hurry');
  await type('Location', 'Site');
  await write('Call the mason');
  await press('Submit');
  await isGone();
  answer();
  expect(await titled(projectId, 'In a hurry')).toMatchObject([{ shareWith: [people.client] }]);
});

test('minutes are not published without the client because the connection was lost twice', async () => {
  failNext('/api/projects/getProjects');
  const { projectId } = await openMinutes();
  await type('Title', 'On a poor line');
  await type('Location', 'Site');
  await write('Call the plumber');
  await settle();
  failNext('/api/projects/getProjects');
  await press('Submit');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  await press('Submit');
  await isGone();
  expect(await titled(projectId, 'On a poor line')).toMatchObject([{ shareWith: [people.client] }]);
});

test('what was written can be kept as a draft on the way out, and its people hear of it only once it is published', async () => {
  const { projectId } = await openMinutes();
  await write('Half a thought');
  await press('Go back');
  await press('Confirm');
  expect(await screen.findByText('Please Enter Title !!!')).toBeOnTheScreen();
  await type('Title', 'Sketch');
  await type('Location', 'Site');
  await type('Share With', 'arjun');
  await press('Arjun Das');
  await press('Go back');
  await press('Confirm');
  await isGone();

  const [draftmom] = await titled(projectId, 'Sketch', 1);
  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId, draftmom, cameFrom: 'DraftMom' } });
  await write('Nearly a whole thought');
  loseNext('/api/mom2/edit-mom');
  await press('Save as Draft');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  await write('A whole thought');
  await press('Save as Draft');
  await isGone();
  const [changed] = await titled(projectId, 'Sketch', 1);
  expect(changed).toMatchObject({ _id: draftmom._id, points: 'A whole thought' });

  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId, draftmom: changed, cameFrom: 'DraftMom' } });
  // The app can't look up the people of the draft until the connection is back.
  failNext('/user/get-user-details-by-emailId');
  await press('Submit');
  await isGone();
  await settle();
  await act(async () => setConnection(false));
  await act(async () => setConnection(true));
  await waitFor(() => expect(outbox().at(-1)?.to).toEqual(expect.arrayContaining([people.client, people.engineer])));
  const told = (await bells(people.engineer)).filter((text) => text === 'Meera Nair shared minutes of a meeting');
  expect(told).toHaveLength(1);
});

test('a draft that was also changed on another device is not lost: it becomes a second one', async () => {
  const { projectId } = await openMinutes();
  await type('Title', 'Stairs');
  await screen.findByText('Rohan Iyer');
  await press('Save as Draft');
  await isGone();
  const [draftmom] = await titled(projectId, 'Stairs', 1);
  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId, draftmom, cameFrom: 'DraftMom' } });
  await write('From the phone');
  await type('Location', 'Site');
  await editMom(draftmom._id, { ...draftmom, points: 'From the tablet' });
  await press('Submit');
  expect(await screen.findByText(/Save this version as a draft to keep both/)).toBeOnTheScreen();
  loseNext('/api/mom2/create-mom');
  await press('Save as Draft');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  await press('Save as Draft');
  await isGone();
  const drafts = await titled(projectId, 'Stairs', 1);
  expect(drafts.map(({ points }) => points)).toEqual(['From the tablet', 'From the phone']);
});

test('minutes are written without a connection, and are there again after the app was closed, until they are stored', async () => {
  const { projectId } = await openMinutes();
  await press('Remove Rohan Iyer');
  await act(async () => setConnection(false));
  await type('Title', 'Tiling');
  await write('Begin at the door');
  expect(screen.queryByText('No Internet Connection')).toBeNull();
  await act(async () => setConnection(true));
  const again = async () => {
    await restartApp();
    await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId } });
  };
  await again();
  expect(await screen.findByDisplayValue('Begin at the door')).toBeOnTheScreen();
  await settle();
  // The app must not add the client again whom the user has removed.
  expect(screen.queryByText('Rohan Iyer')).toBeNull();
  await press('Save as Draft');
  await isGone();

  await again();
  expect(await screen.findByPlaceholderText('Points')).toHaveDisplayValue('');
});

test('people and agendas that could not be loaded are asked for again when they are wanted', async () => {
  failNext('/api/projects/get-project-byId');
  failNext('/api/mom2/get-mom?isDraft=0');
  await openMinutes();
  await settle();
  await fireEvent(screen.getByLabelText('Share With'), 'focus');
  await type('Share With', 'kabir');
  await press('Kabir Sethi');
  await press('Yes', 'tab');
  await press(/^Select Agenda/);
  expect(await screen.findByText('Handover of the wet areas')).toBeOnTheScreen();
});

test('begun outside a project, minutes go to the client of the one picked last', async () => {
  const { projects } = await openMinutes({ projectId: '', projectName: undefined, cameFrom: 'Footer' });
  await type('Title', 'Call');
  await press('Save as Draft');
  expect(await screen.findByText('Select Project !!!')).toBeOnTheScreen();
  await press(/^Select Project/);
  await press(projects[0].name);
  const client = await screen.findByLabelText(/^Remove /);
  const before = client.props.accessibilityLabel;
  const another = projects[1];
  await press(/^Select Project/);
  await press(another.name);
  await waitFor(() => expect(screen.getByLabelText(/^Remove /).props.accessibilityLabel).not.toBe(before));
  await press('Save as Draft');
  await isGone();
  expect((await titled(another._id, 'Call', 1))[0].shareWith).toHaveLength(1);
});

test('points are kept as one template however often the minutes are refused, and begin others', async () => {
  const kept = async () => (await getMomTemplates()).data!.filter(({ templateName }) => templateName === 'Site round');
  const { projectId } = await openMinutes();
  await type('Title', 'Round');
  await type('Location', 'Site');
  await write('Check the drains');
  await press('Save as template', 'checkbox');
  await press('Submit');
  expect(await screen.findByText('Please enter template name !')).toBeOnTheScreen();
  await type('Template Name', 'Site round');
  failNext('/api/mom2/create-mom');
  await press('Submit');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  await settle();
  expect(await kept()).toMatchObject([{ desc: 'Check the drains' }]);
  await press('Submit');
  await isGone();
  await settle();
  expect(await kept()).toHaveLength(1);

  await goTo({ screen: 'CreateMoms', params: { type: 'Minutes', projectId } });
  await press('Import');
  await press('Site round');
  await press('Import');
  expect(await screen.findByDisplayValue('Check the drains')).toBeOnTheScreen();
});
