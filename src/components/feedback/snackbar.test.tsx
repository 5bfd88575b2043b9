import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { useAction } from '@/services/loading';
import { BottomBar } from './BottomBar';
import { ErrorAlert, type SnackbarKind, SnackbarHost, SweetAlert, alertLater } from './snackbar';

function Save() {
  const [save] = useAction(async () => {});
  return <Text onPress={() => void save()}>Save</Text>;
}

beforeEach(async () => {
  await render(
    <>
      <Save />
      <BottomBar testID="bottom bar" />
      <SnackbarHost />
    </>,
  );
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
  await fireEvent.press(screen.getByText('second'));
  expect(await screen.findByText('third')).toBeOnTheScreen();
});

test('a failure’s message goes once the user has read it and tries again', async () => {
  const tryAgain = () => fireEvent.press(screen.getByText('Save'));
  await tryAgain();
  await act(async () => SweetAlert('Try again later !!!', 'error'));
  await tryAgain();
  expect(screen.getByText('Try again later !!!')).toBeOnTheScreen();
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + 1000);
  await tryAgain();
  jest.restoreAllMocks();
  expect(screen.queryByText('Try again later !!!')).toBeNull();
});

test('a bar that a busy phone draws late is still there to be read', async () => {
  await act(async () => SweetAlert('first', 'error'));
  const end = Date.now() + 1000;
  while (Date.now() < end);
  expect(await screen.findByText('first')).toBeOnTheScreen();
});

test('an unknown kind shows nothing', async () => {
  await act(async () => SweetAlert('text', 'Error' as SnackbarKind));
  expect(screen.queryByText('text')).toBeNull();
});

test('a bar along the bottom edge stays in reach', async () => {
  await fireEvent(screen.getByTestId('bottom bar'), 'layout', { nativeEvent: { layout: { height: 56 } } });
  await act(async () => SweetAlert('Please try again !!!', 'error'));
  const place = screen.getByText('Please try again !!!').parent?.parent?.parent;
  expect(StyleSheet.flatten(place?.props.style).bottom).toBeGreaterThan(56);
});
