import { act, screen, waitFor } from '@testing-library/react-native';
import { approveOrder, getProjectSummaries } from '@/domain/orders/requests';
import { navigationRef } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { device as downloads } from '@/platform/download.fake';
import { device as printer } from '@/platform/pdf.fake';
import { delayNext, failNext, goTo, holdNext, loseNext, openStaffRoute, people, press, settle, signInAs, type } from '@/testing/app';
import { giveRights, outbox } from '../../../../../../backend/testing';

// The tests only wait until this message appears: it may be gone before an `expect` could check it.
const LATER = 'Try again later !!!';

async function openProject(projectName: string, email: string) {
  await openStaffRoute('Project_List', undefined, email);
  const { data = [] } = await act(getProjectSummaries);
  const projectId = data.find((project) => project.projectName === projectName)?.projectId ?? '';
  await goTo({ screen: 'Single_Project', params: { projectId, projectName } });
}

async function openOrder(projectName: string, number: string, email: string) {
  await openProject(projectName, email);
  await press(new RegExp(`^${number}`));
  await screen.findByText(/^PO Details \(/);
}

test('the first approver hands an order to the second, also after a refused and a lost answer', async () => {
  await openOrder('Subramanian House', 'PR 136-03', 'joseph@alderfinch.example');
  await press('Next');
  failNext('/api/vendorAssign/approve-PO', 500);
  await press('Approve');
  await screen.findByText(LATER);
  failNext('/api/vendorAssign/approve-PO');
  await press('Approve');
  await settle();
  // Store the approval, as if the services had received it and only their answer had been lost.
  const { poId } = navigationRef.getCurrentRoute()!.params as StaffRoutes['SinglePoDetails'];
  await act(() => approveOrder(poId, 0));
  await press('Approve');
  // The vendor gets no order that the second approver can still decline.
  await screen.findByText(/PO Successfully/);
  await waitFor(() => expect(screen.queryByText(/PO Successfully/)).toBeNull());
  await settle();
  expect(screen.queryByText(/share the PO/)).toBeNull();
  expect(await screen.findByText('Approval Pending with Vikram Rao')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
});

test('the buyer approves an order and mails its document; no mail goes out without one', async () => {
  await openOrder('Monsoon Coffee Room', 'PR 138-03', 'harpreet@alderfinch.example');
  await press('Next');
  // The services answer with a conflict, as if a colleague had decided first.
  failNext('/api/vendorAssign/edit-po', 409);
  await press('Approve');
  await screen.findByText('Somebody has updated this meanwhile');
  await press('Next');
  await press('Approve');
  const mails = outbox().length;
  await type('Email address', 'vendor');
  await press('Confirm');
  await screen.findByText('Please enter valid email !!!');

  // Keyboards add a blank after a suggested address.
  await type('Email address', 'orders@vendor.example ');
  printer.pdfFails = true;
  await press('Confirm');
  await screen.findByText(LATER);
  expect(outbox()).toHaveLength(mails);

  printer.pdfFails = false;
  loseNext('/api/e-service/send-email');
  await press('Confirm');
  await waitFor(() => expect(outbox()).toHaveLength(mails + 1));
  await press('Confirm');
  expect(await screen.findByText('Approved Internally by You')).toBeOnTheScreen();
  expect(outbox()).toHaveLength(mails + 1);
  const { to, html } = outbox().at(-1)!;
  expect(to).toEqual(['orders@vendor.example']);
  const link = /href="([^"]+)"/.exec(html)![1];
  expect(await (await fetch(link)).text()).toMatch(/PURCHASE ORDER[^]*Invoice to<[^]*>Alder &#38; Finch Interiors<[^]*PR 138-03[^]*GRAND TOTAL/);
});

test('a mail that is cancelled while its document is made never goes out; the order’s menu offers it again', async () => {
  await openOrder('Reddy Penthouse', 'PR 139-02', 'harpreet@alderfinch.example');
  await press('Next');
  await press('Approve');
  const mails = outbox().length;
  await type('Email address', 'orders@vendor.example');
  const release = holdNext('/storage/korvane');
  await press('Confirm');
  await press('Cancel');
  release();
  await settle();
  expect(outbox()).toHaveLength(mails);

  await press('Go back');
  await press('Options of order PR 139-02');
  await press(/Share with vendor$/);
  await type('Email address', 'orders@vendor.example');
  const answer = delayNext('/api/e-service/send-email');
  await press('Confirm');
  await waitFor(() => expect(outbox()).toHaveLength(mails + 1));
  await press('Cancel');
  await press('Options of order PR 139-02');
  await press(/Share with vendor$/);
  await type('Email address', 'store@vendor.example');
  // The late answer about the first mail must not close the dialog with the next one.
  answer();
  await settle();
  expect(screen.getByDisplayValue('store@vendor.example')).toBeOnTheScreen();

  // After a lost answer, the vendor gets only one mail, also if the user closes the dialog before trying again.
  loseNext('/api/e-service/send-email');
  await press('Confirm');
  await screen.findByText(LATER);
  await press('Cancel');
  await press('Options of order PR 139-02');
  await press(/Share with vendor$/);
  await type('Email address', 'store@vendor.example');
  await press('Confirm');
  await waitFor(() => expect(screen.queryByLabelText('Email address')).toBeNull());
  expect(outbox()).toHaveLength(mails + 2);
});

test('who may not see prices finds none on the card, in the order, its preview and its file', async () => {
  const money = () => screen.queryAllByText(/₹/, { includeHiddenElements: true });
  giveRights((await signInAs(people.engineer))._id, 'purchaseOrder', 'view', 'vendorSharing');
  await openOrder('Banyan Dental Clinic', 'PO 141-01', people.engineer);
  expect(screen.getByText('Total PO Value : -')).toBeOnTheScreen();
  await press(/^Total PO Value/);
  expect(money()).toEqual([]);
  await press('Close sheet');
  await press('Go back');

  await press('Options of order PO 141-01');
  await press(/Download$/);
  await waitFor(() => expect(downloads.downloads['PO 141-01_File.pdf']).toContain('GRAND TOTAL'));
  expect(downloads.downloads['PO 141-01_File.pdf']).not.toMatch(/81809|65940/);
  await press('Options of order PO 141-01');
  // The vendor would get an order without prices.
  expect(screen.queryByText('Share with vendor')).toBeNull();
  await press(/View PO$/);
  expect(await screen.findByText('GRAND TOTAL')).toBeOnTheScreen();
  expect(screen.queryByText(/81809|65940/)).toBeNull();
});

test.each([
  [403, 'Your role does not allow this', 'Your role does not allow this'],
  // A colleague has deleted the project meanwhile.
  [404, 'No such project', 'This is no longer available'],
])('people read why the list can’t be loaded (%s)', async (status, message, shown) => {
  failNext('/api/vendorAssign/get-po', status, { message });
  await openProject('Subramanian House', people.owner);
  expect(await screen.findByText(shown)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
});

test('a list is loaded once at each visit', async () => {
  const asked = jest.spyOn(globalThis, 'fetch');
  await openProject('Banyan Dental Clinic', people.owner);
  await screen.findByRole('button', { name: /^PO 141-01/ });
  await settle();
  const loads = () => asked.mock.calls.filter(([address]) => String(address).includes('/get-po?')).length;
  expect(loads()).toBe(1);
  await press(/^PO 141-01/);
  await press('Go back');
  await settle();
  expect(loads()).toBe(2);
});

test('a draft is deleted only by those whose role allows it', async () => {
  await openProject('Banyan Dental Clinic', people.engineer);
  await press('Draft', 'tab');
  await press('Options of order PR 141-03');
  await screen.findByText('View log');
  expect(screen.queryByText('Delete Draft')).toBeNull();
});

test('a draft is gone once the service says so, also when its list can’t be loaded again', async () => {
  await openProject('Banyan Dental Clinic', people.owner);
  await press('Draft', 'tab');
  await press('Options of order PR 141-03');
  await press(/Delete Draft$/);
  failNext('/api/vendorAssign/edit-po', 500);
  await press('Confirm');
  await screen.findByText(LATER);
  failNext('/api/vendorAssign/get-po', 500);
  await press('Confirm');
  await waitFor(() => expect(screen.queryByText('PR 141-03', { includeHiddenElements: true })).toBeNull());
});
