import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { wait } from '@/services/timing';
import { StepButton } from './StepButton';

function Countdown() {
  const [left, setLeft] = useState(3);
  return (
    <>
      <Text>{`${left} left`}</Text>
      <StepButton icon="minus" label="Less" disabled={left === 0} onPress={() => setLeft(left - 1)} />
      <StepButton icon="plus" label="More" onPress={() => setLeft(left + 1)} />
    </>
  );
}

test('a held button steps up to its end, and no further when there is room again', async () => {
  await render(<Countdown />);
  await fireEvent(screen.getByRole('button', { name: 'Less' }), 'longPress');
  await waitFor(() => expect(screen.getByText('0 left')).toBeOnTheScreen());
  await fireEvent.press(screen.getByRole('button', { name: 'More' }));
  await wait(300);
  expect(screen.getByText('1 left')).toBeOnTheScreen();
});
