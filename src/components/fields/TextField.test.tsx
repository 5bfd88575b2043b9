import { fireEvent, render, screen } from '@testing-library/react-native';
import { colors } from '@/theme';
import { TextField } from './TextField';

test('a red field says why; otherwise the line stays empty', async () => {
  const field = (error: boolean) => <TextField label="Email" value="a" error={error} message="Invalid email" />;
  await render(field(false));
  expect(screen.queryByText('Invalid email')).toBeNull();
  await screen.rerender(field(true));
  expect(screen.getByText('Invalid email')).toBeOnTheScreen();
  expect(screen.getByLabelText('Email')).toHaveStyle({ color: colors.error });
});

test('the eye shows a secret and hides it again', async () => {
  await render(<TextField label="Password" value="x" secret />);
  expect(screen.getByLabelText('Password').props.secureTextEntry).toBe(true);
  await fireEvent.press(screen.getByLabelText('Show Password'));
  expect(screen.getByLabelText('Password').props.secureTextEntry).toBe(false);
  await fireEvent.press(screen.getByLabelText('Hide Password'));
  expect(screen.getByLabelText('Password').props.secureTextEntry).toBe(true);
});

test('a field for numbers reads the digits of other scripts as 0 to 9 and leaves them as typed, and a text keeps them', async () => {
  const change = jest.fn();
  const field = (value: string, more?: object) => <TextField label="Postal code" value={value} onChangeText={change} {...more} />;
  await render(field('', { keyboardType: 'number-pad' }));
  await fireEvent.changeText(screen.getByLabelText('Postal code'), '५६००३८');
  await screen.rerender(field('560038', { keyboardType: 'number-pad' }));
  expect(screen.getByLabelText('Postal code')).toHaveDisplayValue('५६००३८');
  await screen.rerender(field('560001', { keyboardType: 'number-pad' }));
  expect(screen.getByLabelText('Postal code')).toHaveDisplayValue('560001');

  await screen.rerender(field(''));
  await fireEvent.changeText(screen.getByLabelText('Postal code'), '५६००३८');
  expect(change.mock.calls).toEqual([['560038'], ['५६००३८']]);
});
