import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ErrorAlert, type SnackbarKind, SnackbarHost, SweetAlert, alertLater } from './snackbar';

beforeEach(async () => {
  await render(<SnackbarHost />);
});

test('bars due at once are all seen, in order', async () => {
  await act(async () => {
    alertLater(100, 'third', 'success');
    SweetAlert('first', 'error');
    SweetAlert('first', 'error');
    ErrorAlert('second');
  });
  expect(screen.getByText('first').parent).toHaveStyle({ backgroundColor: '#df2935' });
  await fireEvent.press(screen.getByText('OK'));
  expect(screen.getByText('second')).toBeOnTheScreen();
  expect(await screen.findByText('third')).toBeOnTheScreen();
});

test('an unknown kind shows nothing', async () => {
  await act(async () => SweetAlert('text', 'Error' as SnackbarKind));
  expect(screen.queryByText('text')).toBeNull();
});
