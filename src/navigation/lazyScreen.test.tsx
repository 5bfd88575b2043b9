import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { lazyScreen } from './lazyScreen';

let broken = true;

function Plan() {
  if (broken) throw new Error('No such record');
  return <Text>The plan</Text>;
}

async function load() {
  if (broken) throw new Error('No connection');
  return Plan;
}

afterEach(() => jest.restoreAllMocks());

test.each([
  ['loaded', load],
  ['drawn', async () => Plan],
])('a screen that can not be %s offers another try', async (_, loadPlan) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const Screen = lazyScreen(loadPlan);
  broken = true;
  await render(<Screen />);
  const again = await screen.findByText('Try again');
  broken = false;
  await fireEvent.press(again);
  expect(await screen.findByText('The plan')).toBeOnTheScreen();
});
