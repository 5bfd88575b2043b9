import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { outbox } from '@/backend/testing';
import { device } from '@/platform/download.fake';
import { failNext, goTo, openStaffRoute, people, press, type } from '@/testing/app';

test('storage is chosen, priced, and chosen anew', async () => {
  await openStaffRoute('AllPayments');
  await press('Purchase Data');
  await press('Buy Plan, 500 GB');
  await type('First name', 'Asha');
  await press('Next');
  expect(await screen.findByText('₹9,499')).toBeOnTheScreen();
  expect(screen.getByText('₹1,709')).toBeOnTheScreen();
  await press('Pay ₹11,208');
  await press('Change Plan');
  expect(await screen.findByText('Billing & Payment')).toBeOnTheScreen();
});

test('the owner asks for a call, then ends an add-on and the whole subscription', async () => {
  await openStaffRoute('AllPayments');
  await press(/^Plan:/);
  await press('Talk to us');
  await type('Elaborate your concern', '5 more <seats>');
  failNext('/api/e-service/send-email');
  await press('Call me');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Call me');
  expect(await screen.findByText('Speak Soon!')).toBeOnTheScreen();
  expect(outbox().at(-1)).toMatchObject({
    to: ['billing@korvane.example'],
    subject: 'Query - Billing & Payments',
    html: expect.stringContaining('<b>Note:</b> 5 more &#60;seats&#62;'),
  });
  await press('Close');

  const [plan, addOn] = await screen.findAllByRole('button', { name: 'Cancel Plan' });
  await fireEvent.press(addOn);
  expect(await screen.findByText('Cancel this add-on?')).toBeOnTheScreen();
  await press('Cancel Plan');
  expect(await screen.findByText('Canceled')).toBeOnTheScreen();
  await fireEvent.press(plan);
  failNext('/user/cancel-dynamic-subscription');
  await press('Cancel Plan');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(screen.getByText(/^Your current plan is paid until \d\d \w{3}, \d\d\./)).toBeOnTheScreen();
  await press('Cancel Plan');
  expect(await screen.findByText('Your subscription has been cancelled.')).toBeOnTheScreen();
  await press('Renew Plan');
  expect(await screen.findByText('What can we help with you?')).toBeOnTheScreen();
});

test('an invoice is downloaded; a firm that never subscribed is told so, and can buy', async () => {
  await openStaffRoute('AllInvoice');
  await press('Download KV-2291');
  await waitFor(() => expect(device.downloads['KV-2291.pdf']).toMatch(/^%PDF/));
  screen.unmount();
  await openStaffRoute('AllPayments', undefined, people.newOwner);
  expect(await screen.findByText('No subscription yet')).toBeOnTheScreen();
  expect(screen.queryByText(/Invalid|undefined/)).toBeNull();
  await press('Purchase Data');
  expect(await screen.findByText('100 GB')).toBeOnTheScreen();
  await goTo({ screen: 'AllInvoice', params: undefined });
  expect(await screen.findByText('No Invoice Found')).toBeOnTheScreen();
});
