import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { navigationRef } from '@/navigation/navigationRef';
import { pressBackKey } from '@/platform/backKey.fake';
import { getState } from '@/store';
import { failNext, people } from '@/testing/app';
import { lastCode, openSignedOut, press, sentTo, type } from './testing';

beforeEach(openSignedOut);

const open = (name: 'Email' | 'SIGN_UP' | 'ProjectCode' | 'RegisterAccount_Email') =>
  act(async () => navigationRef.navigate('LoginStack', { screen: name }));

test('sign-in in two steps, with a new password on the way', async () => {
  await open('Email');
  await type('Enter the Email ID', 'kabir');
  await press('Sign In');
  expect(await screen.findByText('Enter valid Email !!!')).toBeOnTheScreen();
  await type('Enter the Email ID', 'nobody@alderfinch.example');
  await press('Sign In');
  expect(await screen.findByText('Email does not exist !!!')).toBeOnTheScreen();
  await type('Enter the Email ID', 'Kabir@AlderFinch.example');
  await press('Sign In');
  await screen.findByLabelText('Enter your password');
  await press('Sign In');
  expect(await screen.findByText('Wrong Credentials OR Email Not Registered !!!')).toBeOnTheScreen();
  expect(sentTo('/user/login')).toEqual([{ email: people.designer, password: '' }]);

  await fireEvent.press(screen.getByText('Forgot Password ?'));
  await press('Send OTP');
  expect(await screen.findByText('OTP Sent to your Email!')).toBeOnTheScreen();
  await type('OTP', lastCode());
  await press('Verify OTP');
  await screen.findByLabelText('Enter New Password');
  await type('Enter New Password', 'new');
  await type('Confirm New Password', 'other');
  await press('Submit');
  expect(await screen.findByText('Confirm Password Not Matched!!!')).toBeOnTheScreen();
  await type('Confirm New Password', 'new');
  await press('Submit');
  expect(await screen.findByText('Password Successfully Updated!')).toBeOnTheScreen();
  await type('Enter your password', 'new');
  await press('Sign In');
  await waitFor(() => expect(getState().userInfoReducer.userInfo.data?.email).toBe(people.designer));
});

test('each way out of the password dialog leaves something else behind', async () => {
  await open('Email');
  await type('Enter the Email ID', people.engineer);
  await press('Sign In');
  await screen.findByLabelText('Enter your password');
  const openDialog = () => fireEvent.press(screen.getByText('Forgot Password ?'));
  const left = () => [screen.getByLabelText('OTP').props.value, screen.getByRole('button', { name: 'Send OTP' }).props.accessibilityState.disabled];

  await openDialog();
  await press('Send OTP');
  await screen.findByText(/^Wait!!!/);
  await type('OTP', '12');
  await act(async () => void pressBackKey());
  await openDialog();
  expect(left()).toEqual(['', true]);
  await type('OTP', '12');
  await press('Close');
  await openDialog();
  expect(left()).toEqual(['', false]);

  await press('Send OTP');
  await screen.findByText(/^Wait!!!/);
  const code = lastCode();
  await type('OTP', code);
  await press('Verify OTP');
  await screen.findByLabelText('Enter New Password');
  await press('Close');
  await openDialog();
  expect(left()).toEqual([code, true]);
});

test('people without an account ask for a call back', async () => {
  await fireEvent.press(screen.getByText('Need an account? Get a Call Back'));
  await screen.findByText('Register');
  await type('Full Name', 'Ravi Kumar');
  await press('Submit');
  expect(await screen.findByText('Please Fill The Form!!!')).toBeOnTheScreen();
  expect(sentTo('/user/add-app-user-data')).toEqual([]);
  await type('Email Address', 'ravi');
  await type('Mobile Number', '98765');
  await type('Mobile Number', '98765a');
  failNext('/user/add-app-user-data', 500);
  await press('Submit');
  expect(await screen.findByText('Error!!! Try Later!')).toBeOnTheScreen();
  await press('Submit');
  await screen.findByText('Request Successful');
  expect(sentTo('/user/add-app-user-data').at(-1)).toEqual({
    fullName: 'Ravi Kumar',
    email: 'ravi',
    mobileNumber: '98765',
    address: '',
    propertyType: '',
    renovationType: '',
    budget: '',
    dateToConnect: dayjs().startOf('day').toISOString(),
  });
  await press('Return Home');
  expect(await screen.findByText('Login to your account')).toBeOnTheScreen();
});

test('a known person registers by a mailed code, and is signed in with the new password', async () => {
  await open('RegisterAccount_Email');
  await screen.findByText('Register Account');
  await type('Email', 'nobody@alderfinch.example');
  await press('Get OTP');
  expect(await screen.findByText('You have entered invalid email')).toBeOnTheScreen();
  await type('Email', people.firstLogin);
  await press('Get OTP');
  await screen.findByLabelText('OTP');
  await type('OTP', lastCode());
  await press('Verify');
  await screen.findByText('Set up a New Password');
  await type('Password', 'Welcome@1');
  await type('Confirm Password ', 'Welcome@1');
  await press('Create');
  await screen.findByText('Personal Details');
  await waitFor(() =>
    expect(getState().userInfoReducer.userInfo.data).toMatchObject({ email: people.firstLogin, isFirstTimeLogin: false }),
  );
});

test('the chooser opens no stack to somebody who is not signed in', async () => {
  await open('ProjectCode');
  await fireEvent.press(await screen.findByText('Client'));
  expect(await screen.findByText('Login to your account')).toBeOnTheScreen();
});
