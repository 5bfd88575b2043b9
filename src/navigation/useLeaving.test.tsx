import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/navigationRef';
import { goTo, openApp, people, press, signInAs, type } from '@/testing/app';

const route = () => navigationRef.getCurrentRoute()?.name;

test('a form asks before something typed is lost, and an empty one lets go at once', async () => {
  await signInAs(people.engineer);
  await openApp();
  const open = () => goTo({ screen: 'CreateRfi', params: { projectId: 'p1', projectName: 'Iyer Residence' } });
  await open();
  await press('Go back');
  await waitFor(() => expect(route()).not.toBe('CreateRfi'));

  await open();
  await type('Subject*', 'Beam');
  await press('Go back');
  await press('Cancel');
  expect(screen.getByLabelText('Subject*')).toHaveDisplayValue('Beam');
  await press('Go back');
  await fireEvent.press(await screen.findByRole('button', { name: 'Leave' }));
  await waitFor(() => expect(route()).not.toBe('CreateRfi'));
});
