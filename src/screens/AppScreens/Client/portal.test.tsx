import { act, screen, waitFor } from '@testing-library/react-native';
import { ask, signIn } from '@/backend/testing';
import { editCompanySettings } from '@/domain/company/requests';
import { getClientProjects } from '@/domain/portal/requests';
import { mapItems } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { navigationRef } from '@/navigation/navigationRef';
import { announced } from '@/platform/announce.fake';
import { storage } from '@/platform/storage';
import { delayNext, failNext, leaveAndReturn, loseNext, openApp, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

async function openPortal() {
  const user = await signInAs(people.client);
  await openApp();
  return user;
}

const openTab = (name: string) => press(name, 'tab');

async function openQuotations() {
  await openTab('My Project');
  await press(/^My Quotation/);
}

async function openReview() {
  const user = await openPortal();
  await openTab('Updates');
  await press(/sent you the quotation “Loose furniture/);
  await press(/^Loose furniture/);
  await screen.findByText('Sofa, three seats');
  return user;
}

/** The creator of the quotation raises its prices on another phone, or asks a colleague about it instead of the client. */
async function raisePrices(assignToId?: string) {
  const joseph = await signIn('joseph@alderfinch.example');
  const as = async (name: string, body?: object) => (await ask(`/api/main-quotation/${name}`, { token: joseph.token, body })).body;
  const [{ _id: projectId }] = (await getClientProjects()).data!;
  const listed: QuoData[] = await as(`get-all-boq-projectId?projectId=${projectId}`);
  const { boqUid, _id } = listed.find(({ BOQName }) => BOQName === 'Loose furniture')!;
  const [record]: QuoData[] = await as(`get-boq-by-boqUid?boqUid=${boqUid}`);
  const categories = mapItems(record.categories, (item) => ({ ...item, price: Number(item.price) + 1000 }));
  await as(`edit-boq-items?boqId=${_id}&type=1`, { ...record, categories, ...(assignToId && { assignToId }) });
  return _id;
}

test('a client finds a quotation among the updates, asks about an item and approves it at the price they saw', async () => {
  await openReview();
  // Each item names its room.
  expect(screen.getAllByText('Living')).toHaveLength(2);
  await press(/^Comments on Media unit/);
  expect(await screen.findByText('It does, at the same price. We bring a sample on Thursday.')).toBeOnTheScreen();
  failNext('/api/main-quotation/comment-items');
  await type('Add comments...', 'How deep is it?');
  await press('Send comment');
  await settle();
  expect(screen.getByLabelText('Add comments...').props.value).toBe('How deep is it?');
  await press('Send comment');
  expect(await screen.findByText('How deep is it?')).toBeOnTheScreen();

  failNext('/api/main-quotation/set-approve-status');
  await press('Approve Media unit, Living');
  await settle();
  expect(screen.getAllByText('Approved')).toHaveLength(2);

  await raisePrices();
  await press('Approve Media unit, Living');
  expect(await screen.findByText(/This item has changed/)).toBeOnTheScreen();
  // The other items cost more too: approvals for the old prices no longer count.
  expect(await screen.findAllByText('₹69500')).toHaveLength(2);
  expect(screen.queryAllByText('Approved')).toHaveLength(0);
  await settle();
  failNext('/api/main-quotation/check-approval', 500);
  await press('Approve Media unit, Living');
  expect(await screen.findByText('Approved')).toBeOnTheScreen();
  await waitFor(() => expect(announced).toContain('Approved'));

  await press('Next');
  expect(await screen.findByText('Approved: 1 Items ')).toBeOnTheScreen();
  await press('Done');
  await press('WO Approved', 'tab');
  await press(/^WO /);
  expect(await screen.findByText('Floor tiling')).toBeOnTheScreen();
});

test('a comment waits for its writer, also through a restart, and can be sent only once', async () => {
  const openItem = async () => {
    await press(/^Loose furniture/);
    await press(/^Comments on Sofa/);
  };
  await openPortal();
  await openQuotations();
  await openItem();
  await type('Add comments...', 'Does it hold 40 kg?');
  await restartApp();
  await openQuotations();
  await openItem();
  expect(screen.getByLabelText('Add comments...').props.value).toBe('Does it hold 40 kg?');

  const answer = delayNext('/api/main-quotation/comment-items');
  await press('Send comment');
  await press('Go back');
  await openItem();
  expect(screen.queryByRole('button', { name: 'Send comment' })).toBeNull();
  answer();
  await screen.findByRole('button', { name: 'Send comment' });
  expect(screen.getByLabelText('Add comments...').props.value).toBe('');
  expect(await screen.findAllByText('Does it hold 40 kg?')).toHaveLength(1);
});

test('what could not be loaded is no empty project, and can be asked for again', async () => {
  failNext('/api/projects/get-projects-list-by-client');
  failNext('/api/timelines2/get-client-TaskCount', 500);
  await openPortal();
  await screen.findByRole('button', { name: 'Try again' });
  const [first] = (await getClientProjects()).data!;
  failNext('/api/projects/get-projects-list-by-client', 200, [first]);
  await press('Try again');
  expect(await screen.findByText('Some figures could not be loaded')).toBeOnTheScreen();
  expect(screen.queryByText('New Tasks')).toBeNull();
  await press('Try again');
  expect(await screen.findByLabelText('Pending Approvals: 2')).toBeOnTheScreen();
  expect(screen.queryByText('Some figures could not be loaded')).toBeNull();
  // The portal names the project only for clients who have several.
  expect(screen.queryByText(first.name)).toBeNull();
});

test('who comes back to the app finds what the firm did meanwhile', async () => {
  failNext('/api/projects/get-projects-list-by-client', 200, []);
  await openPortal();
  await screen.findByLabelText('Pending Approvals: 0');
  await settle();
  expect(screen.getByLabelText('Pending Approvals: 0')).toBeOnTheScreen();
  expect(screen.getByText(/^The firm has no project with you/)).toBeOnTheScreen();
  await leaveAndReturn();
  expect(await screen.findByLabelText('Pending Approvals: 2')).toBeOnTheScreen();
  expect(screen.queryByText(/^The firm has no project with you/)).toBeNull();
  await openTab('Updates');
  const sent = /sent you (the quotation|new prices for) “Loose furniture/;
  const before = (await screen.findAllByText(sent)).length;
  await raisePrices();
  await leaveAndReturn();
  await waitFor(() => expect(screen.getAllByText(sent)).toHaveLength(before + 1));
});

test('the arrows of the tabs lead back among them, and the menu to the profile and out', async () => {
  await openPortal();
  await openTab('My Project');
  await openTab('Tasks');
  expect(await screen.findByText('False ceiling')).toBeOnTheScreen();
  await press('Go back');
  await press(/^Timeline/);
  await press(/^Site work/);
  expect(await screen.findByText('False ceiling')).toBeOnTheScreen();
  await press('Go back');
  await press('Go back');
  await press('Go back');
  await press('Menu');
  await press('Logout');
  await waitFor(() => expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['LoginStack']));
});

test('a press on the open tab leads back from the project of an update to the current one', async () => {
  await openPortal();
  await openTab('Chat');
  const [current, other] = (await getClientProjects()).data!;
  expect(await screen.findByLabelText(`Project: ${current.name}`)).toBeOnTheScreen();
  const tab = { screen: 'Chat' as const, params: { projectId: other._id } };
  await act(async () => navigationRef.navigate('Client_Stack', { screen: 'Client_Home', params: tab }));
  expect(await screen.findByLabelText(`Project: ${other.name}`)).toBeOnTheScreen();
  await openTab('Chat');
  expect(await screen.findByLabelText(`Project: ${current.name}`)).toBeOnTheScreen();
  expect(screen.queryByLabelText(`Project: ${other.name}`)).toBeNull();
});

test('a client reads minutes and comments on them', async () => {
  await openPortal();
  await openTab('My Project');
  await press(/^Minutes of Meeting/);
  await press(/^Site visit with the client/i);
  // The attachment isn't a picture, so a button with its name stands for it.
  expect(await screen.findByRole('button', { name: 'Lighting layout.pdf' })).toBeOnTheScreen();
  await press('Comments');
  loseNext('/api/mom2/send-comment');
  await type('Add comments...', 'Thank you');
  await press('Send comment');
  await settle();
  await press('Send comment');
  await waitFor(() => expect(screen.getByLabelText('Add comments...').props.value).toBe(''));
  await settle();
  expect(screen.getAllByText(/^Client • /)).toHaveLength(1);
});

test('a client reads amounts in the currency of the firm', async () => {
  await signInAs(people.owner);
  await editCompanySettings({ currencySymbol: '$' });
  await storage.removeItem('@accessTokenDesigner');
  await openPortal();
  await openQuotations();
  expect(await screen.findAllByText(/^\$ \d/)).not.toHaveLength(0);
  await press(/^Loose furniture/);
  expect(await screen.findAllByText(/^\$\d/)).not.toHaveLength(0);
  expect(screen.queryByText(/₹/)).toBeNull();
});

test('a client who ends their review sees the prices that were raised meanwhile, without their old approvals', async () => {
  await openPortal();
  await openQuotations();
  await press(/^Loose furniture/);
  await press('Approve Media unit, Living');
  expect(await screen.findByText('Approved')).toBeOnTheScreen();
  await raisePrices();
  await press('Next');
  expect(await screen.findByText(/^Some items have changed/)).toBeOnTheScreen();
  expect(await screen.findByText('Approved: 0 Items ')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryAllByText('Approved')).toHaveLength(0));
});

test('a quotation that the firm has withdrawn or carries out can no longer be approved', async () => {
  await openPortal();
  await openQuotations();
  await screen.findByRole('button', { name: /^Loose furniture/ });
  await settle();
  const { _id, token } = await signIn('asha@alderfinch.example');
  const boqId = await raisePrices(_id);
  // The list was loaded before the firm withdrew the quotation, so it still shows it.
  await press(/^Loose furniture/);
  expect(await screen.findByText('The firm has withdrawn this quotation')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /^Approve|^Next/ })).toBeNull();
  await ask(`/api/main-quotation/edit-boq-items?boqId=${boqId}&type=2`, { token, body: { isApprovedByTM: 3 } });
  await press('Go back');
  await press(/^Loose furniture/);
  expect(await screen.findByRole('button', { name: /^Comments on Media unit/ })).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByRole('button', { name: /^Approve/ })).toBeNull());
});

// Must stay the last test: it deletes a project of the client.
test('when the firm deletes the project that a client reads, the portal goes on to their next one', async () => {
  await openPortal();
  const [current, next] = (await getClientProjects()).data!;
  expect(await screen.findByLabelText(`Project: ${current.name}`)).toBeOnTheScreen();
  await openTab('Tasks');
  const { token } = await signIn('asha@alderfinch.example');
  await ask(`/api/projects/delete-project?projectId=${current._id}`, { token, method: 'DELETE' });
  await openTab('Home');
  expect(await screen.findByLabelText(`Project: ${next.name}`)).toBeOnTheScreen();
  await openTab('Tasks');
  expect(await screen.findByLabelText(`Project: ${next.name}`)).toBeOnTheScreen();
  expect(screen.queryByText('This is no longer available')).toBeNull();
});
