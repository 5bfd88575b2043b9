import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { newItem } from '@/domain/minutes/material';
import { notifyMomComment } from '@/domain/minutes/notices';
import { createMom, getMom, getMoms, sendMomComment } from '@/domain/minutes/requests';
import { newMom, toStore } from '@/domain/minutes/writing';
import { getActiveProjects } from '@/domain/projects/requests';
import { setConnection } from '@/platform/connectivity.fake';
import { pickNext, sampleFile } from '@/platform/pickers.fake';
import { storage } from '@/platform/storage';
import { navigationRef } from '@/navigation/navigationRef';
import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';
import { s3 } from '@/services/upload';
import { failNext, goTo, holdNext, loseNext, openApp, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

const STORAGE = `/storage/${s3.bucket}`;
const route = () => navigationRef.getCurrentRoute()?.name;

async function openMoms(email = people.manager) {
  const { _id: userId } = await signInAs(email);
  const { data: projects = [] } = await getActiveProjects(userId);
  const projectId = projects.find(({ name }) => name === 'Cardamom House Restaurant')!._id;
  await openApp();
  await goTo({ screen: 'Mom_Home', params: { projectId, projectName: 'Cardamom House Restaurant' } });
  return { userId, projectId };
}

const bells = async () => {
  const { data = [] } = await get('/api/notifications/get-notifications', { userId: userIdParam().userId, limit: 1, skip: 1 });
  return data[0];
};

test('published minutes and own drafts are listed by their day, and each opens', async () => {
  await openMoms(people.engineer);
  await screen.findByText('Handover of the wet areas');
  const headers = screen.getAllByRole('header').map((one) => one.children.join());
  expect(headers).toEqual(['MOM', 'Upcoming', 'Today', 'Last 7 Days', 'Older']);
  expect(screen.queryByText('To ask the electrician')).toBeNull();

  await press('Drafts', 'tab');
  await press(/^To ask the electrician/);
  await waitFor(() => expect(route()).toBe('CreateMoms'));
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ type: 'Notes', cameFrom: 'DraftMom' });
});

test('a draft that is opened again at once has what was just written in it, though the list still loads', async () => {
  await openMoms(people.engineer);
  await press('Drafts', 'tab');
  await press(/^To ask the electrician/);
  await type('Notes', 'Where does the meter go?');
  const answer = holdNext('/api/mom2/get-mom?');
  await press('Go back');
  await press('Confirm');
  await waitFor(() => expect(route()).toBe('Mom_Home'));
  await press(/^To ask the electrician/);
  await waitFor(() => expect(route()).toBe('CreateMoms'));
  expect(screen.getByLabelText('Notes')).toHaveDisplayValue('Where does the meter go?');
  answer();
});

test('a list that can’t be loaded offers another try', async () => {
  await openMoms();
  await press(/^Kick-off on site/);
  failNext('/api/mom2/get-mom');
  await press('Go back');
  await settle();
  // The list that was loaded before stays.
  expect(screen.getByText('Kick-off on site')).toBeOnTheScreen();
  failNext('/api/mom2/get-mom?isDraft=1');
  await press('Drafts', 'tab');
  await press('Try again');
  await screen.findByText('Call with the carpenter');
});

test('a comment stays typed until it is stored, counts once, and rings for those whom the minutes went to', async () => {
  const { projectId } = await openMoms();
  // The app can't look up the client until the connection is back.
  failNext('/api/projects/getProjects');
  await press(/^Site visit with the client/);
  await settle();
  await act(async () => setConnection(false));
  await act(async () => setConnection(true));
  const field = () => screen.getByLabelText('Add comment');
  await type('Add comment', 'Veneer comes on Monday');
  expect(await screen.findByText('The client reads this')).toBeOnTheScreen();
  loseNext('/api/mom2/send-comment');
  await press('Send comment');
  await settle();
  expect(field()).toHaveDisplayValue('Veneer comes on Monday');
  await press('Send comment');
  await waitFor(() => expect(field()).toHaveDisplayValue(''));
  expect(await screen.findByText('Veneer comes on Monday')).toBeOnTheScreen();
  // Wait until the notification is sent: after the sign-out the app wouldn't send it.
  await settle();

  await signInAs(people.designer);
  await waitFor(async () =>
    expect(await bells()).toMatchObject({ featureName: 'MOM', projectId, notification: 'Meera Nair commented on minutes of a meeting' }),
  );
});

test('who wrote minutes hears what others say about them', async () => {
  const { userId, projectId } = await openMoms();
  const { data } = await createMom(toStore({ ...newMom('Minutes', projectId, userId), title: 'Mine' }, false));
  await signInAs(people.engineer);
  const { data: mom } = await getMom(data!._id);
  await notifyMomComment(mom!);
  await settle();
  await signInAs(people.manager);
  await waitFor(async () => expect(await bells()).toMatchObject({ notification: 'Arjun Das commented on minutes of a meeting' }));
});

test('minutes are no news once they are opened', async () => {
  const { projectId } = await openMoms(people.admin);
  const isNew = async () => (await getMoms(projectId, 0)).data?.find(({ title }) => title === 'Kitchen and floors')?.new;
  expect(await isNew()).toBe(true);
  await press(/^Kitchen and floors/);
  await waitFor(async () => expect(await isNew()).toBe(false));
  expect(screen.queryByLabelText('Add comment')).toBeNull();

  await press('Comments on Counter');
  await type('Add comments...', 'Which edge?');
  await press('Send comment');
  await screen.findByText('Which edge?');
  await press('Close sheet');
  await press('Comments on Wall tiles');
  await screen.findByText('Comments on Wall tiles');
  await settle();
  expect(screen.queryByText('Which edge?')).toBeNull();
});

test('materials are chosen with a picture and texts from the work orders', async () => {
  const { projectId } = await openMoms();
  await press('Create MOM');
  await press('Material Selection');
  await screen.findByText('Thomas Kurian');
  await type('Location', 'Depot');
  await type('Title', 'bar and shelves');

  // During the upload of its picture the user removes the first item, and the second takes its place.
  const release = holdNext(STORAGE);
  pickNext([sampleFile('bar.jpg', 'image/jpeg')]);
  await press('Add Reference Image');
  await press('Add Item');
  await fireEvent.press(screen.getAllByRole('button', { name: 'Remove this item' })[0]);
  await act(async () => release());
  await settle();
  expect(screen.queryByRole('button', { name: 'Change Reference Image' })).toBeNull();

  await type('BOQ Item', 'Co');
  await press('Import BOQ');
  await fireEvent.press((await screen.findAllByRole('button', { name: 'Add' }))[0]);
  await fireEvent.press(screen.getAllByRole('button', { name: 'Add' })[0]);
  await press('Import');
  await waitFor(() => expect(screen.getAllByLabelText('BOQ Item')).toHaveLength(3));

  await press('Remark on Co');
  await type('Enter Remark', 'Matt');
  await press('Add');
  await press('Remark on Co');
  await waitFor(() => expect(screen.getByLabelText('Enter Remark')).toHaveDisplayValue('Matt'));
  await press('Close sheet');

  await press('SAVE');
  await press('Save');
  await screen.findByText('Enter all Material Items !!!');
  await press('SAVE');
  await press('Save as Draft');
  await waitFor(() => expect(route()).toBe('Mom_Home'));
  const drafts = (await getMoms(projectId, 1)).data ?? [];
  const { items } = drafts.find(({ title }) => title === 'Bar and shelves')!;
  expect(items).toHaveLength(3);
  expect(items[0]).toMatchObject({ boqItem: 'Co', remarks: 'Matt', refImage: '', sectionName: 'Section1' });
});

test('materials of older selections, without sections, are shown too, and what the client wrote about them', async () => {
  const { userId, projectId } = await openMoms();
  const old = toStore({ ...newMom('Item Selection', projectId, userId), title: 'Old ones', sections: [] }, false);
  const { data } = await createMom({ ...old, items: [{ ...newItem(), materialType: 'Teak' }] });
  const { data: mom } = await getMom(data!._id);
  await sendMomComment(mom!, 'Too dark for us', 'client-1');
  await goTo({ screen: 'Single_Mom', params: { data: mom! } });
  expect(await screen.findByText('Teak')).toBeOnTheScreen();
  expect(await screen.findByText('Too dark for us')).toBeOnTheScreen();
  expect(screen.getByText('Material')).toBeOnTheScreen();
});

test('staff and the client read an agenda whole, whatever signs it has', async () => {
  const { _id: userId } = await signInAs(people.designer);
  const { data: projects = [] } = await getActiveProjects(userId);
  const projectId = projects.find(({ name }) => name === 'Iyer Weekend House')!._id;
  const points = ['1. Skirting < 100 mm', 'Mail Ravi <ravi@site.example>', 'R&D', 'then <b'].join('\n');
  const { data } = await createMom(toStore({ ...newMom('Agenda', projectId, userId), title: 'Signs', points, shareWith: [people.client] }, false));
  const { data: mom } = await getMom(data!._id);
  const exactly = { normalizer: (text: string) => text };

  await openApp();
  await goTo({ screen: 'Single_Mom', params: { data: mom! } });
  await screen.findByText(points, exactly);
  for (const template of ['Minutes', 'Material']) {
    await restartApp();
    await goTo({ screen: 'CreateMoms', params: { type: template, projectId } });
    await press('Yes', 'tab');
    await press(/^Select Agenda/);
    await press('Signs');
    await screen.findByText(points, exactly);
  }

  await storage.removeItem('@accessTokenDesigner');
  await signInAs(people.client);
  await restartApp();
  await press('My Project', 'tab');
  await press(/^Minutes of Meeting/);
  await screen.findByText(points, exactly);
  await press(/^Signs/);
  await screen.findByText(/^Attendees/);
  expect(screen.getAllByText(points, { ...exactly, includeHiddenElements: true })).toHaveLength(2);
});
