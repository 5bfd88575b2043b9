import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, Text } from 'react-native';
import PagerView from 'react-native-pager-view';
import { TopTabs } from './TopTabs';

const tab = (name: string) => ({ name, draw: () => <Text>{`the ${name}`}</Text> });
const open = (initial?: string) =>
  render(
    <NavigationContainer>
      <TopTabs lazy initial={initial} tabs={[tab('Details'), tab('Logs')]} />
    </NavigationContainer>,
  );

test('a lazy tab starts with its first visit, without the keyboard of the one before', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await open();
  expect(screen.getByText('the Details')).toBeOnTheScreen();
  expect(screen.queryByText('the Logs')).toBeNull();
  await fireEvent.press(screen.getByRole('tab', { name: 'Logs' }));
  expect(await screen.findByText('the Logs')).toBeOnTheScreen();
  expect(dismiss).toHaveBeenCalled();
});

test.each([
  ['Logs', 'the Logs'],
  ['', 'the Details'],
  ['Gone', 'the Details'],
])('begins with the tab "%s" where there is one', async (initial, shown) => {
  await open(initial);
  expect(screen.getByText(shown)).toBeOnTheScreen();
});

test('a tab pressed while the pages still move is where they go', async () => {
  const setPage = jest.spyOn(PagerView.prototype, 'setPage');
  await open();
  await fireEvent.press(screen.getByRole('tab', { name: 'Logs' }));
  await fireEvent.press(screen.getByRole('tab', { name: 'Details' }));
  expect(setPage.mock.calls).toEqual([[1], [0]]);
});
