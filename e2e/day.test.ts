import { journey, press, see, signIn } from './journey.ts';

journey('a morning: clock in, see what is new, open it, sign out', async (page, app) => {
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 12.9784, longitude: 77.6408 });
  await signIn(page, 'meera@alderfinch.example');
  await press(page, 'Clock In');
  await see(page, 'Your position is known');
  await press(page, /^Studio/);
  await see(page, 'Clocked In');
  // The services end as in a power cut: the clock-in that they confirmed must be stored.
  await app.kill();
  await app.startAgain();
  await page.reload();
  await see(page, 'Since Clocking In');

  await press(page, /^Notifications/);
  const notice = page.getByText(/created the project /).first();
  const project = (await notice.innerText()).replace(/.* created the project /, '');
  await notice.click();
  await page.getByRole('heading', { name: project }).waitFor();
  await press(page, 'Go back');
  await press(page, 'Go back');
  await press(page, 'Profile menu');
  await press(page, 'Logout');
  await press(page, 'Confirm');
  await see(page, 'Login to your account');
  await page.reload();
  await see(page, 'Login to your account');
});
