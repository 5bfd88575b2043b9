import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { TopTabs } from './TopTabs';

test('a lazy tab starts with its first visit', async () => {
  const tab = (name: string) => ({ name, draw: () => <Text>{`the ${name}`}</Text> });
  await render(
    <NavigationContainer>
      <TopTabs lazy tabs={[tab('Details'), tab('Logs')]} />
    </NavigationContainer>,
  );
  expect(screen.getByText('the Details')).toBeOnTheScreen();
  expect(screen.queryByText('the Logs')).toBeNull();
  await fireEvent.press(screen.getByRole('tab', { name: 'Logs' }));
  expect(await screen.findByText('the Logs')).toBeOnTheScreen();
});
