import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { getState } from '@/store';
import { failNext, people } from '@/testing/app';
import { lastCode, openSignedOut, press, sentTo, type } from './testing';

beforeEach(openSignedOut);

async function signIn(email: string, password = 'welcome1') {
  await type('Email', email);
  await type('Password', password);
  await press('Sign In');
}

test('staff sign in with the address as typed, and their device gets push messages', async () => {
  await signIn(' Arjun@alderfinch.example ');
  await waitFor(() => expect(screen.queryByText('Login to your account')).toBeNull());
  expect(sentTo('/user/login')).toEqual([{ email: ' Arjun@alderfinch.example ', password: 'welcome1' }]);
  const user = getState().userInfoReducer.userInfo.data;
  expect(await storage.getItem('@accessTokenDesigner')).toBe(user?.accessToken);
  await waitFor(() =>
    expect(sentTo('/api/notifications/add-edit-fcm')).toContainEqual({ userId: user?._id, token: 'device-token' }),
  );
});

test('clients come to their own stack', async () => {
  await signIn(people.client);
  expect(await screen.findByText('Project Summary')).toBeOnTheScreen();
  expect(await storage.getItem('@accessTokenClient')).not.toBeNull();
  expect(sentTo('/api/notifications/add-edit-fcm')).toEqual([]);
});

test('a refused sign-in marks what was wrong, and keeps it', async () => {
  await press('Sign In');
  expect(screen.getByText('You have entered invalid email')).toBeOnTheScreen();
  expect(screen.getByText('You have entered incorrect password')).toBeOnTheScreen();
  expect(sentTo('/user/login')).toEqual([]);

  await signIn(people.engineer, 'wrong');
  expect(await screen.findByText('You have entered incorrect password')).toBeOnTheScreen();
  expect(screen.queryByText('You have entered invalid email')).toBeNull();
  expect(screen.getByLabelText('Password')).toHaveProp('value', 'wrong');

  await signIn('nobody@alderfinch.example');
  expect(await screen.findByText('You have entered invalid email')).toBeOnTheScreen();
  expect(screen.queryByText('You have entered incorrect password')).toBeNull();

  const unknown = 'Wrong Credentials OR Email Not Registered !!!';
  const tooOften = 'Too many tries, wait a while';
  const failures: [fail: () => void, said: string][] = [
    [() => failNext('/user/login'), unknown],
    [() => failNext('/user/login', 200, {}), unknown],
    [() => failNext('/user/login', 429, { message: tooOften }), tooOften],
  ];
  for (const [fail, said] of failures) {
    fail();
    await signIn(people.engineer);
    await fireEvent.press(await screen.findByText(said));
  }
  expect(getState().userInfoReducer.userInfo).toEqual({});
});

test('a forgotten password is replaced by a mailed code', async () => {
  await fireEvent.press(screen.getByText('Forgot your Password?'));
  await screen.findByText('Reset Password');
  await type('Email', 'kabir@alderfinch');
  await press('Get OTP');
  expect(await screen.findByText('Invalid Email !!!')).toBeOnTheScreen();
  await type('Email', 'nobody@alderfinch.example');
  await press('Get OTP');
  expect(await screen.findByText('This Email is Not Registered')).toBeOnTheScreen();
  await type('Email', people.designer);
  await press('Get OTP');

  await screen.findByText('Verification');
  const code = lastCode();
  await type('OTP', code === '1234' ? '4321' : '1234');
  await press('Verify');
  expect(await screen.findByText('Please Enter Valid Otp !!!')).toBeOnTheScreen();
  await fireEvent.press(await screen.findByText('Resend Again'));
  expect(await screen.findByText('OTP Sent Successfully !!!')).toBeOnTheScreen();
  await type('OTP', lastCode());
  await press('Verify');

  await screen.findByText('Welcome');
  await type('New Password', 'x');
  await press('Create');
  expect(sentTo('/api/updatePassword')).toEqual([]);
  await type('Confirm Password ', 'x');
  await press('Create');
  await screen.findByText('Login to your account');
  await signIn(people.designer);
  expect(await screen.findByText('You have entered incorrect password')).toBeOnTheScreen();
  await signIn(people.designer, 'x');
  await waitFor(() => expect(screen.queryByText('Login to your account')).toBeNull());
});

async function setPassword() {
  await screen.findByText('Set up a New Password');
  await type('Password', 'Welcome@1');
  await press('Create');
  expect(screen.getByText('Your password doesn’t match')).toBeOnTheScreen();
  await type('Confirm Password ', 'Welcome@1');
  await press('Create');
  await screen.findByText('Personal Details');
}

test('a member’s first login asks for a password and personal details', async () => {
  await signIn(people.firstLogin);
  await setPassword();
  expect(JSON.stringify(getState().userInfoReducer)).not.toContain('welcome1');
  await press('NEXT');
  expect(sentTo('/user/edit-user-details')).toEqual([{ isFirstTimeLogin: false }]);
  await type('City', 'Pune');
  await type('City', 'Pune 2');
  await type('Phone Number', '9876543210');
  await press('NEXT');
  await waitFor(() => expect(screen.queryByText('Personal Details')).toBeNull());
  await waitFor(() => expect(getState().userInfoReducer.userInfo.data?.isOnboardingDone).toBe(true));
  expect(getState().userInfoReducer.userInfo.data?.isFirstTimeLogin).toBe(false);
  expect(sentTo('/user/edit-user-details')[1]).toEqual({
    firstName: 'Neel',
    lastName: 'Joshi',
    city: 'Pune',
    pinCode: '',
    dateOfBirth: '',
    phoneNumber: '9876543210',
  });
});

test('an owner’s first login goes on to the firm and its team', async () => {
  await signIn(people.newOwner);
  await setPassword();
  await type('Phone Number', '9876543210');
  await press('NEXT');

  await screen.findByText('Company Details');
  await type('Company Name', 'Bose Interiors');
  await press('NEXT');
  expect(await screen.findByText('Please Enter valid Details!!!')).toBeOnTheScreen();
  await press('Go back');
  await screen.findByText('Personal Details');
  await press('NEXT');
  expect(await screen.findByDisplayValue('Bose Interiors')).toBeOnTheScreen();
  for (const label of ['Email', 'Permanent Address', 'City', 'GST/VAT']) await type(label, 'as typed');
  await type('Zip/Postal code.', '01067');
  await type('Phone Number', '123');
  await press('NEXT');

  await screen.findByText('Get your team onboard');
  expect(sentTo('/api/addCompany')).toEqual([expect.objectContaining({ zipCode: '01067', companyNumber: '123', isDefault: true })]);
  await press('Add Another');
  await fireEvent.changeText(screen.getAllByLabelText('Enter Email')[1], 'ravi@boseinteriors.example');
  failNext('/user/add-company-teamMembers', 500);
  await press('INVITE');
  expect(await screen.findByText('Try again later!!!')).toBeOnTheScreen();
  await press('INVITE');
  await waitFor(() => expect(screen.queryByText('Get your team onboard')).toBeNull());
  const nobody = { firstName: '', lastName: '', email: '', role: '', designation: '' };
  expect(sentTo('/user/add-company-teamMembers')[1]).toEqual({
    teamMembers: [nobody, { ...nobody, email: 'ravi@boseinteriors.example' }],
  });
});
