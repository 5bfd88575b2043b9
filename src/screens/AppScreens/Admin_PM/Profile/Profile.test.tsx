import { act, screen, waitFor } from '@testing-library/react-native';
import { signIn } from '@/backend/testing';
import { getMyCompanies } from '@/domain/company/requests';
import { getUserById } from '@/domain/people/requests';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { storage } from '@/platform/storage';
import { getState } from '@/store';
import { failNext, openStaffRoute, people, press, settle, type } from '@/testing/app';

const stored = async (userId: string) => (await act(() => getUserById(userId))).data!.data!;
const signedIn = () => getState().userInfoReducer.userInfo.data;

test('an engineer renews the own details, with a picture and a first date of birth', async () => {
  const { _id, accessToken } = await openStaffRoute('Profile', undefined, people.engineer);
  await press('Edit');
  await type('Full Name ', 'Arjun Dasgupta');
  await type('Address', '');
  await type('Mobile Number', '98x');
  await type('Mobile Number', '987654321');
  expect(await screen.findByText('Note : Phone Number Invalid!!!')).toBeOnTheScreen();
  await press('SAVE');
  expect(await screen.findByText('Please Fill Details!!!')).toBeOnTheScreen();
  await type('Mobile Number', '+91 98765-43210');
  await press('SAVE');
  expect(await screen.findByText('Updated Successfully')).toBeOnTheScreen();
  expect(await stored(_id)).toMatchObject({ address: '', phoneNumber: '9876543210' });

  await press('Edit');
  await type('Address', 'HSR Layout');
  pickNext([sampleFile('me.png', 'image/png')]);
  await press('Change profile picture');

  // The edits are still there after "CANCEL", after a look at another tab and after a failed save.
  await press('CANCEL');
  await press('Password', 'tab');
  await press('Personal Details', 'tab');
  await press('Edit');
  failNext('/user/edit-user-details');
  await press('SAVE');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('SAVE');
  expect(await screen.findByText('Updated Successfully')).toBeOnTheScreen();
  const picture = expect.stringMatching(/me\.png$/);
  const saved = { fullName: 'Arjun Dasgupta', address: 'HSR Layout', phoneNumber: '9876543210', imageUrl: { original: picture, thumbnail: picture } };
  expect(await stored(_id)).toMatchObject({ ...saved, firstName: 'Arjun', lastName: 'Dasgupta', email: people.engineer });
  expect(signedIn()).toMatchObject({ ...saved, _id, accessToken, rolesAssigned: expect.any(Object) });
});

test('a client sets a new password and closes the account', async () => {
  const { _id } = await openStaffRoute('Profile', undefined, people.otherClient);
  expect(await screen.findByDisplayValue('Priya Shah')).toBeOnTheScreen();
  expect(screen.queryByRole('tab', { name: 'Companies' })).toBeNull();
  await press('Password', 'tab');
  await press('Change Password');
  expect(await screen.findByText('Please Enter New Password!!!')).toBeOnTheScreen();
  await type('New Password', 'monsoon');
  await type('Confirm New Password', 'Monsoon');
  await press('Change Password');
  expect(await screen.findByText('Confirm Password not matched!!!')).toBeOnTheScreen();
  await type('Confirm New Password', 'monsoon');
  await press('Change Password');
  expect(await screen.findByText('Password Changed Successfully')).toBeOnTheScreen();
  expect(screen.getByLabelText('New Password')).toHaveDisplayValue('');
  expect(await signIn(people.otherClient, 'monsoon')).toMatchObject({ status: 200, _id });

  await press('Personal Details', 'tab');
  await press('Delete account');
  failNext('/user/delete-client-userId');
  await press('Delete');
  expect(await screen.findByText('Unable to delete account, Please try again later')).toBeOnTheScreen();
  await press('OK');
  await press('Delete');
  expect(await screen.findByRole('button', { name: 'Sign In' })).toBeOnTheScreen();
  expect([signedIn(), await storage.getItem('@accessTokenClient')]).toEqual([undefined, null]);
  expect((await signIn(people.otherClient, 'monsoon')).status).toBe(403);
});

test('an owner whom others work for has to hand the firm over first', async () => {
  await openStaffRoute('Profile');
  await press('Delete account');
  await press('Delete');
  expect(await screen.findByText('You own this firm')).toBeOnTheScreen();
  await settle();
  expect(signedIn()).toBeDefined();
});

test('a colleague leaves, and no notice of an ended session shows', async () => {
  await openStaffRoute('Profile', undefined, 'imran@alderfinch.example');
  await press('Delete account');
  await press('Delete');
  expect(await screen.findByRole('button', { name: 'Sign In' })).toBeOnTheScreen();
  await settle();
  expect(screen.queryByText('Please sign in again')).toBeNull();
  expect((await signIn('imran@alderfinch.example')).status).toBe(403);
});

test('companies of one’s own: a new one, an edited one, and one less', async () => {
  const { _id } = await openStaffRoute('Profile');
  const companies = async () => (await act(() => getMyCompanies(_id))).data!.data;
  await press('Companies', 'tab');
  await press('Add Company');
  await press('SAVE');
  expect(await screen.findByText('Atleast One company Type required!')).toBeOnTheScreen();
  await press('Manufacturing', 'checkbox');
  await press('Mark this as Vendor', 'checkbox');
  await type('Company Name', 'Finch Lighting');
  await type('Company Email ID', 'light@alderfinch');
  await type('Permanent Address', 'Shed 15');
  await type('GST Number', '29aakca4821p3z4');
  await type('Contact Number', '8041234567');
  await press('SAVE');
  expect(await screen.findByText('Invalid Email!')).toBeOnTheScreen();
  await type('Company Email ID', 'light@alderfinch.example');
  failNext('/api/addCompany');
  await press('SAVE');
  expect(await screen.findByText('Error ! Try Later')).toBeOnTheScreen();
  await press('SAVE');
  await press('Edit Finch Lighting');
  await type('Company Name', '');
  await type('About', 'Lamps');
  await press('SAVE');
  await press('Delete Alder & Finch Interiors');
  await press('Confirm');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Alder & Finch Interiors' })).toBeNull());
  expect(await companies()).toMatchObject([
    { companyName: 'Alder & Finch Joinery', isDefault: false },
    { companyName: 'Finch Lighting', about: 'Lamps', gstNumber: '29AAKCA4821P3Z4', companyType: ['Manufacturing'], isVendorCompany: true, isDefault: true },
  ]);
});
