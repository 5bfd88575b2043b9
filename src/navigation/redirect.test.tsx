import { act } from '@testing-library/react-native';
import { useContext } from 'react';
import { signOut } from '@/services/session';
import { goTo, openStaffRoute, signInAs, people } from '@/testing/app';
import { type FeatureRedirect, FeatureRedirectContext, noRedirect } from './FeatureRedirectContext';
import { staffScreens } from './staffScreens';

let redirect: FeatureRedirect | undefined;

staffScreens.Open_File = function Probe() {
  redirect = useContext(FeatureRedirectContext);
  return null;
};

const pending = { ...noRedirect, screen: 'Task', topTab: 'Project View', subTab: 'My Task', group: 'p1', id: 't1' };

test('the redirect record lives as long as the staff stack', async () => {
  await openStaffRoute('Open_File');
  expect(redirect?.redirectInfo).toEqual({ bottomTab: '', screen: '', topTab: '', subTab: '', id: '', group: '' });

  await act(async () => redirect?.setRedirectInfo(pending));
  expect(redirect?.redirectInfo).toEqual(pending);
  await act(async () => redirect?.resetRedirect());
  expect(redirect?.redirectInfo).toEqual(noRedirect);

  await act(async () => redirect?.setRedirectInfo(pending));
  await act(signOut);
  await signInAs(people.owner);
  await goTo({ screen: 'Open_File' });
  expect(redirect?.redirectInfo).toEqual(noRedirect);
});
