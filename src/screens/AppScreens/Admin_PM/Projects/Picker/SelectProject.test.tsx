import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/navigation/navigationRef';
import { getState } from '@/store';
import { failNext, goTo, openStaffRoute } from '@/testing/app';

test('the chosen project becomes the current one before its tool opens', async () => {
  await openStaffRoute('Admin_PMHome');
  await screen.findByRole('tab', { name: 'Projects' });
  failNext('/api/projects/get-active-projects', 500);
  await goTo({ screen: 'Select_Project', params: { cameFrom: 'accounts' } });
  await fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  await screen.findByText('Iyer Residence');

  const field = screen.getByLabelText('Search Here');
  await fireEvent.changeText(field, 'no such project');
  expect(screen.getByText('No Search Result')).toBeOnTheScreen();
  await fireEvent.changeText(field, 'DUPLEX');
  expect(screen.queryByText('Iyer Residence')).toBeNull();
  await fireEvent.press(screen.getByText('Deshmukh Duplex'));

  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Accounts_Home'));
  const { proName, proID, loader } = getState().LoaderReducer;
  expect({ proName, loader }).toEqual({ proName: 'Deshmukh Duplex', loader: false });
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ projectName: proName, projectId: proID });
});
