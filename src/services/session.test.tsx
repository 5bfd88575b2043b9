import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PASSWORD } from '@/backend/testing';
import { navigationRef } from '@/navigation/navigationRef';
import { sent } from '@/platform/analytics.fake';
import { storage } from '@/platform/storage';
import { getState, getStore } from '@/store';
import { setNotiCount } from '@/store/loader/actions';
import { failNext, openApp, people, press, signInAs } from '@/testing/app';
import { constants } from './constants';
import { getReq, postReq } from './requests';
import { finishSignIn, type SignInAnswer, signOut, signOutClient } from './session';

const roots = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

async function answerFor(email: string) {
  const { data } = await postReq<SignInAnswer>(`${constants.B2B_BASE}/user/login`, { email, password: PASSWORD });
  if (!data) throw new Error(`${email} can't sign in`);
  return data;
}

test.each([
  [people.client, 'client', '@accessTokenClient', 'Client_Stack'],
  [people.firstLogin, 'designer', '@accessTokenDesigner', 'Admin_PMStack'],
])('%s arrives signed in as %s, with no way back', async (email, type, key, stack) => {
  await openApp();
  const answer = await answerFor(email);
  const { _id, accessToken } = answer.data;
  await act(async () => finishSignIn(answer));
  expect(roots()).toEqual([stack]);
  expect(getState().userInfoReducer.userInfo.data).toMatchObject({ _id, accessToken });
  expect(getState().userInfoReducer.userInfo.data).not.toHaveProperty('tempPassword');
  expect(await storage.getItem(key)).toBe(accessToken);
  expect(sent.events.at(-1)).toEqual({ event: 'Login', details: { userId: _id, type } });
  expect(sent.userId).toBe(_id);
});

test('signing out leaves nothing of the user, also while the services are away', async () => {
  const { _id } = await signInAs(people.owner);
  for (const key of ['@TalvoraPunchIn', '@TalvoraPunchInDate', '@TalvoraPunchOut', 'FCMToken']) {
    await storage.setItem(key, 'x');
  }
  await openApp();
  getStore().dispatch(setNotiCount(7));
  failNext('/api/notifications/delete-fcm-token');
  await act(signOut);
  await waitFor(() => expect(roots()).toEqual(['LoginStack']));
  expect(getState().userInfoReducer.userInfo).toEqual({});
  expect(getState().LoaderReducer.notiCount).toBe(0);
  expect(sent.events.at(-1)).toEqual({ event: 'Logout', details: { userId: _id } });
  for (const key of ['@accessTokenDesigner', '@TalvoraPunchIn', '@TalvoraPunchInDate', '@TalvoraPunchOut', 'FCMToken']) {
    expect(await storage.getItem(key)).toBeNull();
  }
});

test.each([
  [people.owner, signOut],
  [people.client, signOutClient],
])("the services no longer know %s's token after the sign-out", async (email, leave) => {
  const { accessToken } = await signInAs(email);
  await openApp();
  await act(leave);
  await waitFor(() => expect(roots()).toEqual(['LoginStack']));
  const ask = () => fetch(`${constants.B2B_BASE}/user/profile`, { headers: { Authorization: `Bearer ${accessToken}` } });
  await waitFor(async () => expect((await ask()).status).toBe(401));
});

test.each([
  ['staff', people.engineer, async () => {}],
  [
    'a client who was in their profile',
    people.client,
    async () => {
      await press('Menu');
      await press(/^My profile/);
      await press('Go back');
      await waitFor(() => expect(roots()).toEqual(['Client_Stack']));
    },
  ],
])('a session that was ended elsewhere leads %s to the sign-in, and asks only once', async (_who, email, visit) => {
  await signInAs(email);
  await openApp();
  await visit();
  const { accessToken } = getState().userInfoReducer.userInfo.data!;
  await fetch(`${constants.NOTIFY_BASE}/api/notifications/delete-fcm-token`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${accessToken}` },
  });
  await act(async () => void (await Promise.all([1, 2].map(() => getReq(`${constants.B2B_BASE}/user/profile`)))));
  await fireEvent.press(await screen.findByText('Sign In'));
  await waitFor(() => expect(roots()).toEqual(['LoginStack']));
  expect(screen.queryByText('Please sign in again')).toBeNull();
});
