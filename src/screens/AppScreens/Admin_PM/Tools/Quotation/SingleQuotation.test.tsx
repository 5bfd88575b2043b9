import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { giveRights } from '@/backend/testing';
import { notStored } from '@/components/feedback/snackbar';
import { getSearchProjectsFunction } from '@/domain/projects/requests';
import { currentOf, editQuotation, getQuotation, getQuotations, getVersions, getWorkOrders } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { itemsOf, withItemValue } from '@/domain/quotations/totals';
import { navigationRef } from '@/navigation/navigationRef';
import { storage } from '@/platform/storage';
import { failNext, goTo, holdNext, openStaffRoute, people, press, restartApp, settle, signInAs, type } from '@/testing/app';

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation());

const EDIT = '/api/main-quotation/edit-boq-items';
const NAME = 'Loose furniture / Loose furniture';

async function findProject(name = 'Iyer Residence') {
  await signInAs(people.owner);
  const { data } = await getSearchProjectsFunction('', name, 1);
  return data![0]._id;
}

/** Opens the quotation `NAME` from the list of its project. */
async function open(email: string, project?: string) {
  const projectId = await findProject(project);
  await openStaffRoute('Quotation_Home', { projectId }, email);
  await screen.findByText(NAME);
  await press(new RegExp(`^${NAME}`));
  await screen.findByText('Sofa, three seats');
  return projectId;
}

const current = async (projectId: string) =>
  (await getQuotations(projectId)).data?.find(({ quotationName }) => quotationName === 'Loose furniture');

test('prices that were being typed when the system ended the app stand there again', async () => {
  const projectId = await open(people.manager);
  await press('Edit quotation');
  await type('Price of Sofa, three seats', '71000');
  await waitFor(async () => expect(await storage.getItem('unsentForms')).toContain('71000'));
  await restartApp();
  await goTo({ screen: 'Quotation_Home', params: { projectId } });
  await press(new RegExp(`^${NAME}`));
  expect(await screen.findByLabelText('Price of Sofa, three seats')).toHaveDisplayValue('71000');
  expect(screen.getByText('₹ 249,500.0')).toBeOnTheScreen();
});

test('a price is corrected and sent to two approvers, and stays typed until it is stored', async () => {
  const projectId = await open(people.manager);
  // On a poor connection, the latest prices arrive only while the corrected ones are being sent.
  const answerPrices = holdNext('/api/main-quotation/get-boq-by-boqUid');
  await press('Edit quotation');
  await type('Price of Sofa, three seats', '80,000.5');
  await press('Go back');
  await press('Cancel');

  await press('Next');
  await press('Submit');
  await press('Single Approval');
  await press('Hierarchy Approval');
  await press('+ Add Asha Menon');
  await press('+ Add Vikram Rao');
  failNext(EDIT, 500);
  await press('Submit');
  await settle();
  expect((await current(projectId))?.isDraft).toBe(true);
  const answer = holdNext('/api/main-quotation/get-boq-by-boqUid');
  const store = holdNext(EDIT);
  await press('Submit');
  answerPrices();
  await settle();
  store();
  await waitFor(() => expect(screen.queryByText('Approval Request')).toBeNull());
  expect(await screen.findByText('₹80,000.5')).toBeOnTheScreen();

  // The answer arrives while the user types the next correction.
  await press('Edit quotation');
  await press('Confirm');
  await type('Price of Sofa, three seats', '90000');
  answer();
  expect(await screen.findByText('Approval Pending with Asha Menon •')).toBeOnTheScreen();
  expect(screen.getByLabelText('Price of Sofa, three seats')).toHaveDisplayValue('90000');
  expect(await current(projectId)).toMatchObject({ netTotal: '258500.50', isDraft: false, approverType: 1 });
});

test('who made a quotation, but may not approve it, asks somebody who may', async () => {
  const { _id } = await signInAs(people.manager);
  giveRights(_id, 'quotation', 'edit');
  await open(people.manager);
  await press('Next');
  await press('Submit');
  expect(await screen.findByText('Approval Request')).toBeOnTheScreen();
  expect(await screen.findByLabelText('+ Add Vikram Rao')).toBeOnTheScreen();
  expect(screen.queryByText('Approve')).toBeNull();
  expect(screen.queryByText('Share With Client')).toBeNull();
});

test('the first of two approvers hands it on to the second, whatever they approve it for', async () => {
  const projectId = await open(people.owner);
  expect(await screen.findByText('Approval Pending with You •')).toBeOnTheScreen();
  expect(screen.getByText('Editing is locked')).toBeOnTheScreen();
  await press('Next');
  await press('Submit');
  // The services answer with a conflict, as if a colleague had decided first.
  failNext(EDIT, 409);
  await press('Approve');
  expect(await screen.findByText('Somebody has updated this meanwhile')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Approve')).toBeNull());
  expect(getQuotationStatus((await current(projectId))!)).toBe('Approval pending');

  await press('Submit');
  await press('Approve for execution');
  expect(await screen.findByText('Quotation has been marked Approved')).toBeOnTheScreen();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Quotation_Home'));
  expect(await screen.findByText('Approval Pending with Vikram Rao \n (Approved by Asha Menon)')).toBeOnTheScreen();
});

test('when the work order fails after the decision, the next press goes on from there', async () => {
  await open(people.admin);
  await press('Next');
  await press('Submit');
  failNext('/api/main-quotation/save-work-order', 500);
  await press('Approve for execution');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(screen.queryByText('Quotation has been marked Approved for Execution')).toBeNull();

  // This fails the test if the app sends the decision a second time.
  failNext(`${EDIT}?type=2`, 500);
  await press('Approve for execution');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Quotation_Home'));
  await fireEvent.press(await screen.findByRole('tab', { name: 'WO Appoved' }));
  expect(await screen.findByText('₹ 240,500.50')).toBeOnTheScreen();
});

test('what was typed into an older state of a quotation goes on over the latest prices', async () => {
  const projectId = await findProject();
  await openStaffRoute('Quotation_Home', { projectId }, people.manager);
  const mainWorks = await screen.findByRole('button', { name: /^Interior works/ });
  await settle();
  // Another phone shares the quotation with a new price.
  const { boqUid } = (await getQuotations(projectId)).data!.find(({ quotationName }) => quotationName === 'Interior works')!;
  const { _id, updatedTime: _loaded, ...stored } = currentOf((await getQuotation(boqUid)).data!)!;
  const { _uid } = itemsOf(stored.categories).find(({ itemName }) => itemName === 'Floor tiling')!;
  await editQuotation(_id, 'share', withItemValue(stored, _uid, 'price', '170'));

  holdNext('/api/main-quotation/get-boq-by-boqUid');
  const answer = holdNext('/api/main-quotation/get-boq-by-boqUid');
  await fireEvent.press(mainWorks);
  await press('Edit quotation');
  await press('Confirm');
  await type('Price of Anti-skid tiling', '190');
  expect(screen.getByLabelText('Price of Floor tiling')).toHaveDisplayValue('165');
  answer();
  await waitFor(() => expect(screen.getByLabelText('Price of Floor tiling')).toHaveDisplayValue('170'));
  expect(screen.getByLabelText('Price of Anti-skid tiling')).toHaveDisplayValue('190');

  // The other phone raises the first price again while this one is still being edited.
  await editQuotation(_id, 'share', withItemValue(stored, _uid, 'price', '175'));
  await press('Next');
  await press('Submit');
  await press('+ Add Asha Menon');
  await press('Submit');
  await screen.findByText(/^The prices may have changed meanwhile/);
  await settle();
  await press('Submit');
  await waitFor(() => expect(screen.queryByText('Approval Request')).toBeNull());
  const prices = itemsOf(currentOf((await getQuotation(boqUid)).data!)!.categories).map(({ price }) => Number(price));
  expect(prices).toEqual(expect.arrayContaining([175, 190]));
});

test('who decides on a quotation reads what the client has approved, and that they read the comments, also after pressing “Edit”', async () => {
  await open('joseph@alderfinch.example', 'Iyer Weekend House');
  expect(screen.getAllByText('Approved by the client')).toHaveLength(2);
  await press('Edit quotation');
  await press('Confirm');
  await press('Comments on Media unit, 2');
  expect(screen.getByText('The client reads this')).toBeOnTheScreen();
  // The client hasn't seen a new price.
  const price = 'Price of Sofa, three seats';
  await type(price, '99000');
  expect(screen.getAllByText('Approved by the client')).toHaveLength(1);
  await type(price, '74000');
  await press('Next');
  await press('Submit');
  expect(await screen.findByText('The client has approved 2 of 3 items')).toBeOnTheScreen();
});

test('a project’s accounts that were looked at before know a new work order', async () => {
  const projectId = await findProject();
  await openStaffRoute('Project_Home', { projectId, projectName: '', featuresList: ['accounts'] }, people.manager);
  await press('Accounts', 'tab');
  await screen.findByText('Work Order Summary');
  await settle();
  await press('Activity', 'tab');
  const mainWorks = (await getQuotations(projectId)).data!.find(({ quotationName }) => quotationName === 'Interior works')!;
  await editQuotation(mainWorks._id, 'decision', { isApprovedByTM: 3 });
  await press('Accounts', 'tab');
  const { workOrderNo } = (await getWorkOrders(projectId)).data!.at(-1)!;
  expect(await screen.findByRole('button', { name: new RegExp(`^${workOrderNo}`) })).toBeOnTheScreen();
});

test('an earlier version that was shared meanwhile, from another phone, opens as the one to be edited', async () => {
  const projectId = await findProject();
  await openStaffRoute('Quotation_Home', { projectId }, people.manager);
  const mainWorks = await screen.findByRole('button', { name: /^Interior works/ });
  await settle();
  const { boqUid } = (await getQuotations(projectId)).data!.find(({ quotationName }) => quotationName === 'Interior works')!;
  const { _id, ...earlier } = (await getVersions(boqUid)).data![0];
  await editQuotation(_id, 'share', earlier);
  await fireEvent.press(mainWorks);
  await screen.findByText(earlier.versionName);
  await settle();
  expect(screen.getByRole('button', { name: 'Edit quotation' })).toBeOnTheScreen();
});

test('who opens a quotation whose price has just changed decides on the new one, however quickly', async () => {
  const projectId = await findProject();
  await openStaffRoute('Quotation_Home', { projectId }, people.owner);
  const mainWorks = await screen.findByRole('button', { name: /^Interior works/ });
  await settle();
  // The author sends a new price from their phone.
  await signInAs(people.manager);
  const { boqUid } = (await getQuotations(projectId)).data!.find(({ quotationName }) => quotationName === 'Interior works')!;
  const { _id, ...stored } = currentOf((await getQuotation(boqUid)).data!)!;
  await editQuotation(_id, 'share', withItemValue(stored, itemsOf(stored.categories)[0]._uid, 'price', '158'));
  await signInAs(people.owner);

  const answer = holdNext('/api/main-quotation/get-boq-by-boqUid');
  await fireEvent.press(mainWorks);
  await press('Next');
  expect(await screen.findByRole('button', { name: 'Submit' })).toBeBusy();
  answer();
  await press('Submit');
  await press('Not Approve');
  expect(await screen.findByText('Quotation has been marked Not Approved')).toBeOnTheScreen();
});

test('after a lost answer a quotation shows what is stored', async () => {
  const projectId = await findProject();
  await openStaffRoute('Quotation_Home', { projectId }, people.manager);
  await fireEvent.press(await screen.findByRole('button', { name: /^Interior works/ }));
  await settle();
  const { boqUid } = (await getQuotations(projectId)).data!.find(({ quotationName }) => quotationName === 'Interior works')!;
  const { _id, ...stored } = currentOf((await getQuotation(boqUid)).data!)!;
  await editQuotation(_id, 'share', withItemValue(stored, itemsOf(stored.categories)[0]._uid, 'price', '163.5'));
  await act(async () => notStored('Not stored : ', Object.assign(new Error('No answer'), { mayBeStored: true })));
  expect(await screen.findByText(/163\.5/)).toBeOnTheScreen();
});
