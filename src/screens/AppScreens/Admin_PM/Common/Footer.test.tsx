import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getUnreadMsgCountFunction } from '@/services/storeLoaders';
import { getStore } from '@/store';
import { getUnreadMessagesCount } from '@/store/chat/actions';
import { setFooterTab } from '@/store/pmApp/actions';
import Footer from './Footer';

jest.mock('@/services/storeLoaders', () => ({ getUnreadMsgCountFunction: jest.fn() }));

test('a tap makes its tab current for every bar, counts unread messages anew and opens the staff home', async () => {
  const navigate = jest.fn();
  await render(
    <Provider store={getStore()}>
      <Footer navigation={{ navigate }} />
    </Provider>,
  );
  expect(screen.getByRole('tab', { name: 'Home' })).toBeSelected();
  const projects = screen.getByRole('tab', { name: 'Projects' });
  await fireEvent.press(projects);
  await fireEvent.press(projects);
  expect(projects).toBeSelected();
  expect(navigate.mock.calls).toEqual([['Admin_PMHome'], ['Admin_PMHome']]);
  // One request when the bar appeared, one for the new tab.
  expect(getUnreadMsgCountFunction).toHaveBeenCalledTimes(2);

  await act(async () => void getStore().dispatch(getUnreadMessagesCount(150)));
  expect(screen.getByText('150')).toBeOnTheScreen();
  // The home owner's portal sets its tabs by the same action.
  await act(async () => void getStore().dispatch(setFooterTab('notes')));
  for (const tab of screen.getAllByRole('tab')) expect(tab).not.toBeSelected();
});
