import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { outbox, signIn } from '@/backend/testing';
import { START } from '@/components/places/place';
import { getProjectsFunction, getTeamMembers } from '@/domain/projects/requests';
import { navigationRef } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { type PickedFile, pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { shownMap } from '@/platform/map.fake';
import { failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, restartApp, settle, type } from '@/testing/app';
import { colors } from '@/theme';

async function open(params?: StaffRoutes['Create_Project'], email?: string) {
  const user = await openStaffRoute('Create_Project', params, email);
  await screen.findByText('Basic Details');
  return user;
}

async function fillDetails(projectName: string) {
  await type('First Name*', 'Anika');
  await type('Last Name*', 'Shetty');
  await type('Project Name*', projectName);
  await type('Address*', '14 Perry Cross Road, Bandra West, Mumbai');
  await type('City*', 'Mumbai');
  await type('Email address*', 'anika@clients.example');
  await type('Country*', 'indi');
  await press('India');
}

async function pickTeam() {
  await press('Next');
  // This text appears once the firm's people are loaded.
  await screen.findByText('Admin Not Selected');
  await press('Project Admin');
  await press('Meera Nair');
  await fireEvent.press(await screen.findByRole('button', { name: '+ Add Arjun Das' }));
}

/** Loads the newest project from the services. */
const newest = (userId: string) => act(async () => (await getProjectsFunction(userId, 1, 1)).data![0]);

test('a project is created with all that was typed and picked, and its admin and members are told', async () => {
  const { _id: userId } = await open();
  await press('Next');
  expect(screen.getByLabelText('Country*')).toHaveStyle({ color: colors.error });
  await fillDetails('Shetty Residence');
  expect(screen.getByLabelText('Country*')).not.toHaveStyle({ color: colors.error });
  expect(screen.getByLabelText('Currency')).toHaveProp('value', 'INR');
  // The device copies the pictures until the user has pressed "Finish".
  const copied = Promise.withResolvers<PickedFile[]>();
  pickNext(copied.promise);
  await press('Upload');
  await press('Add Additional Details');
  await type('Expected Budget', '1,250,000');
  await type('Area', '1100');
  await press('Expected Delivery Date');
  await press('OK');
  // The picked day is still shown after the details were hidden.
  await press('Hide Additional Details');
  await press('Add Additional Details');
  await screen.findByRole('button', { name: dayjs().format('D MMM , YY') });
  await type('Bill To', 'Shetty & Co');
  await type('Add Note', 'Quiet hours after six');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  // The user may look elsewhere on the map: the project stays at its address.
  await act(async () => shownMap.dragTo?.({ ...shownMap.region!, latitude: 20 }));
  await pickTeam();

  failNext('/api/projects/save-all-data', 500);
  await press('Finish');
  copied.resolve([sampleFile('one.png', 'image/png'), sampleFile('two.png', 'image/png')]);
  expect(await screen.findByText('Error! Try Again')).toBeOnTheScreen();
  await press('Finish');
  expect(await screen.findByText('New Project Successfully Created')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Create_Project'));

  const { data: team } = (await act(() => getTeamMembers(userId))).data!;
  const idOf = (name: string) => team!.find(({ memberName }) => memberName === name)?.memberId;
  const project = await newest(userId);
  expect(project).toMatchObject({
    name: 'Shetty Residence',
    clientName: 'Anika Shetty',
    projectAdmin: idOf('Meera Nair'),
    teamMembers: [idOf('Arjun Das')],
    attachments: [{ links: expect.stringMatching(/one\.png$/) }, { links: expect.stringMatching(/two\.png$/) }],
  });
  expect(project.latitude).toBeCloseTo(19.05, 1);
  const told = (subject: string, who: string) =>
    expect(outbox()).toContainEqual(expect.objectContaining({ subject, to: expect.arrayContaining([`${who}@alderfinch.example`]) }));
  await waitFor(() => told('New project: Shetty Residence', 'meera'));
  await waitFor(() => told('Welcome to Shetty Residence', 'arjun'));

  await goTo({ screen: 'Project_Home', params: { projectId: project._id, featuresList: [] } });
  await screen.findByRole('header', { name: 'Shetty Residence' });
  await press('Details');
  await fireEvent.press(screen.getByText('Additional Details'));
  const today = dayjs().format('D MMM ,YY');
  for (const text of ['1,250,000', 'Area (Sqft) :', '1100', 'Shetty & Co', today, 'Quiet hours after six']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  // The project starts today, and is due on the picked day.
  expect(screen.getAllByText(dayjs().format('D MMM ,YYYY'))).toHaveLength(2);
  expect(project).not.toHaveProperty('expectedStartDate');
});

test('an invited client can sign in with the password of the only mail, though “Finish” was pressed twice', async () => {
  await open();
  await fillDetails('Dalal House');
  await type('Email address*', 'dalal@clients.example');
  await press('Send email to client', 'checkbox');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await pickTeam();
  failNext('/api/projects/save-all-data', 500);
  await press('Finish');
  expect(await screen.findByText('Error! Try Again')).toBeOnTheScreen();
  await press('Finish');
  expect(await screen.findByText('New Project Successfully Created')).toBeOnTheScreen();
  const invitations = outbox().filter(({ to }) => to.includes('dalal@clients.example'));
  expect(invitations).toMatchObject([{ text: expect.stringContaining('of Alder & Finch Interiors invites you') }]);
  const [, password] = /password <b>(.+?)</.exec(invitations[0].html) ?? [];
  expect(await signIn('dalal@clients.example', password)).toMatchObject({ status: 200 });
});

test('who types the address of another client reads whose project it is now', async () => {
  await open();
  await fillDetails('Shah Studio');
  await type('Email address*', 'priya@clients.example');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await pickTeam();
  await press('Finish');
  expect(await screen.findByText(/^priya@clients\.example belongs to Priya Shah/)).toBeOnTheScreen();
});

test('steps back keep what was typed and picked, and the first one asks before it lets go', async () => {
  await open();
  await fillDetails('Rao House');
  await press('Add Additional Details');
  await press('Expected Start Date');
  await press('OK');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await type('Search Address Here', 'koramangala');
  await press('Koramangala, Bengaluru, India');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(12.9, 1));
  await pickTeam();
  await press('Go back');
  await settle();
  expect(shownMap.region?.latitude).toBeCloseTo(12.9, 1);
  await press('Next');
  expect(await screen.findByRole('button', { name: 'Remove Arjun Das' })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Meera Nair' })).toBeOnTheScreen();
  await press('Go back');
  await press('Go back');
  expect(screen.getByLabelText('Project Name*')).toHaveProp('value', 'Rao House');
  await press('Add Additional Details');
  expect(screen.getByRole('button', { name: dayjs().format('D MMM , YY') })).toBeOnTheScreen();
  await press('Go back');
  await press('Cancel');
  expect(screen.getByLabelText('City*')).toHaveProp('value', 'Mumbai');
  await press('Go back');
  await press('YES');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Create_Project'));
});

test('a project goes on where it was when the system ended the app', async () => {
  await open();
  await fillDetails('Kamath House');
  // The client already has an account, as Anika Shetty. The mail uses that name, not the typed one.
  await type('First Name*', 'Anu');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await pickTeam();
  await restartApp();
  await goTo({ screen: 'Create_Project' });
  expect(await screen.findByRole('button', { name: 'Remove Arjun Das' })).toBeOnTheScreen();
  loseNext('/api/projects/save-all-data');
  await press('Finish');
  await screen.findByText('Error! Try Again');
  await restartApp();
  await goTo({ screen: 'Create_Project' });
  await press('Finish');
  expect(await screen.findByText('New Project Successfully Created')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('Create_Project'));
  const mail = () => outbox().find(({ subject }) => subject === 'New project: Kamath House');
  await waitFor(() => expect(mail()?.text).toContain('created Kamath House for Anika Shetty.'));
  await goTo({ screen: 'Create_Project' });
  expect(await screen.findByLabelText('Project Name*')).toHaveProp('value', '');
});

test('who works alone needs no members', async () => {
  await open(undefined, people.newOwner);
  await fillDetails('First House');
  // The address that `fillDetails` enters belongs to a client of another firm.
  await type('Email address*', 'ila@clients.example');
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await press('Next');
  await screen.findByText('Admin Not Selected');
  await press('Project Admin');
  const answer = holdNext('/api/enterprise/get-team-member');
  await press('Tara Bose');
  expect(screen.getByRole('button', { name: 'Finish' })).toBeBusy();
  answer();
  expect(await screen.findByText('Nobody else is in your team yet')).toBeOnTheScreen();
  await press('Finish');
  expect(await screen.findByText('New Project Successfully Created')).toBeOnTheScreen();
});

test('who can’t create the project reads why: a colleague has the client’s address, or their role has changed', async () => {
  await open();
  await fillDetails('Nair House');
  await type('Email address*', people.manager);
  await press('Next');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(19.05, 1));
  await pickTeam();
  await press('Finish');
  expect(await screen.findByText('This e-mail address is in use')).toBeOnTheScreen();
  const message = 'Your role no longer allows this';
  failNext('/api/projects/addClient', 403, { message });
  await press('Finish');
  expect(await screen.findByText(message)).toBeOnTheScreen();
});

test("a name that is another project's stops the form, until it is changed", async () => {
  await open();
  await type('Project Name*', 'iyer residence ');
  expect(await screen.findByText('Project Name Already Exist')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  await type('Project Name*', 'Another residence');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled());
});

test("a place found late doesn't replace the one picked since", async () => {
  const lead = { _id: 'l', name: 'Café', clientName: 'Priya', projectId: '', firstName: 'Priya', city: 'Pune', email: 'p@q.rs' };
  await open({ cameFrom: 'existingLead', existingLead: { ...lead, address: 'MG Road, Pune' } });
  await type('Project Name*', 'Café');
  await type('Country*', 'India');
  const answer = holdNext('/maps/api/geocode/json');
  await press('Next');
  expect(await screen.findAllByText('MG Road, Pune')).not.toHaveLength(0);
  await type('Search Address Here', 'kor');
  await type('Search Address Here', 'koramangala');
  await fireEvent.press(await screen.findByText('Koramangala, Bengaluru, India'));
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(12.9, 1));
  await act(async () => answer());
  await settle();
  expect(shownMap.region?.latitude).toBeCloseTo(12.9, 1);
});

test('an address is looked up in its city, and without it only if that finds nothing', async () => {
  await open();
  await fillDetails('Sil House');
  await type('Address*', '7 London Street');
  const showIn = async (city: string) => {
    await type('City*', city);
    await press('Next');
    await settle();
    const { latitude } = shownMap.region!;
    await press('Go back');
    return latitude;
  };
  expect(await showIn('Kolkata')).toBeCloseTo(22.54, 1);
  expect(await showIn('Chennai')).toBeCloseTo(13.09, 1);
  failNext('/maps/api/geocode/json', 200, { results: [] });
  expect(await showIn('Kolkatta')).toBeCloseTo(51.5, 1);
  failNext('/maps/api/geocode/json');
  expect(await showIn('Pune')).toBe(START.latitude);
});

test('a project whose address is unknown gets the place that the user shows on the map', async () => {
  const { _id: userId } = await open();
  await fillDetails('Far House');
  await type('Address*', 'Plot 7');
  await type('City*', 'Nowhere');
  const moveMap = (latitude: number) => act(async () => shownMap.dragTo?.({ ...shownMap.region!, latitude }));
  await press('Next');
  await settle();
  await moveMap(20);
  await press('Next');
  await press('Go back');
  expect(shownMap.region).toMatchObject({ latitude: 20 });
  await type('Search Address Here', 'koramangala');
  await press('Koramangala, Bengaluru, India');
  await waitFor(() => expect(shownMap.region?.latitude).toBeCloseTo(12.9, 1));
  await moveMap(13);
  await pickTeam();
  await press('Finish');
  await screen.findByText('New Project Successfully Created');
  expect(await newest(userId)).toMatchObject({ name: 'Far House', latitude: 13 });
});
