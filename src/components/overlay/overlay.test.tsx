import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type ContextType, useState } from 'react';
import { Keyboard, Text } from 'react-native';
import { Loader } from '@/components/feedback/Loader';
import { listenToBackKey, pressBackKey } from '@/platform/backKey.fake';
import { Dialog } from './Dialog';
import { OverlayHost } from './OverlayHost';
import { Sheet } from './Sheet';
import { createSheetControl } from './sheetControl';
import { SidePanel } from './SidePanel';
import { systemDialog } from './systemDialog';

const back = () => act(async () => void pressBackKey());
const shown = () => ['first', 'dialog', 'second'].filter((text) => screen.queryByText(text, { includeHiddenElements: true }));
const top = () => ['first', 'dialog', 'second'].filter((text) => screen.queryByText(text));

const first = createSheetControl();
const second = createSheetControl();
const menu = createSheetControl();

function Screen() {
  const [dialog, setDialog] = useState(false);
  return (
    <>
      <Text>screen</Text>
      <Sheet control={second}>
        <Text>second</Text>
      </Sheet>
      <Dialog visible={dialog} onDismiss={() => setDialog(false)}>
        <Text>dialog</Text>
      </Dialog>
      <Sheet control={first}>
        <Text>first</Text>
        <Text onPress={() => setDialog(true)}>open dialog</Text>
        <Text onPress={first.close}>done</Text>
      </Sheet>
      <SidePanel control={menu}>
        <Text>menu</Text>
      </SidePanel>
    </>
  );
}

beforeEach(async () => {
  await render(
    <OverlayHost>
      <Screen />
    </OverlayHost>,
  );
});

test('what opened last lies on top, and only that hears the back key', async () => {
  const screenBack = jest.fn(() => true);
  const end = listenToBackKey(screenBack);
  await act(async () => first.open());
  await fireEvent.press(screen.getByText('open dialog'));
  await act(async () => second.open());
  expect(top()).toEqual(['second']);
  expect(screen.queryByText('screen')).toBeNull();

  await back();
  await waitFor(() => expect(shown()).toEqual(['first', 'dialog']));
  expect(top()).toEqual(['dialog']);
  await back();
  expect(top()).toEqual(['first']);
  await back();
  await waitFor(() => expect(shown()).toEqual([]));
  expect(screenBack).not.toHaveBeenCalled();

  await back();
  expect(screenBack).toHaveBeenCalledTimes(1);
  end();
});

test.each([
  ['the back key', back],
  ['a tap beside it', () => fireEvent.press(screen.getByTestId('backdrop'))],
])('%s closes a side panel, and it opens again', async (_, close) => {
  for (let time = 0; time < 2; time++) {
    await act(async () => menu.open());
    expect(screen.getByText('menu')).toBeOnTheScreen();
    expect(screen.queryByText('screen')).toBeNull();
    await close();
    await waitFor(() => expect(screen.queryByText('menu')).toBeNull());
    expect(screen.getByText('screen')).toBeOnTheScreen();
  }
});

test('the next step follows the closing of a sheet', async () => {
  const next = jest.fn(() => first.phase());
  await act(async () => first.open());
  await act(async () => first.close(next));
  await waitFor(() => expect(next).toHaveBeenCalled());
  expect(next).toHaveReturnedWith('closed');
  expect(shown()).toEqual([]);

  first.close(next);
  expect(next).toHaveBeenCalledTimes(2);
});

test('a sheet can be closed by a press itself', async () => {
  await act(async () => first.open());
  await fireEvent.press(screen.getByText('done'), { nativeEvent: {} });
  await waitFor(() => expect(shown()).toEqual([]));
});

test('a sheet opened again while it closes comes back', async () => {
  await act(async () => first.open());
  await act(async () => {
    first.close();
    first.open();
  });
  await waitFor(() => expect(first.phase()).toBe('open'));
  expect(top()).toEqual(['first']);
});

test('a system dialog is gone before its answer counts, and back gives the cancelling one', async () => {
  const answers: string[] = [];
  const ask = () =>
    systemDialog({
      title: 'Delete?',
      buttons: [
        { label: 'No', kind: 'cancel', onPress: () => answers.push('no') },
        { label: 'Yes', kind: 'danger', onPress: () => systemDialog({ title: 'Really?' }) },
      ],
    });
  await act(async () => ask());
  await back();
  expect(answers).toEqual(['no']);
  expect(screen.queryByText('Delete?')).toBeNull();

  await act(async () => ask());
  await fireEvent.press(screen.getByText('Yes'));
  expect(screen.getByText('Really?')).toBeOnTheScreen();
});

test('a sheet closes the keyboard when it opens, a spinner or a dialog of another screen leaves it', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const covered = { isFocused: () => false, addListener: () => () => {} } as unknown as ContextType<typeof NavigationContext>;
  await render(
    <OverlayHost>
      <Loader loading />
      <NavigationContext value={covered}>
        <Dialog visible onDismiss={() => {}}>
          <Text>late</Text>
        </Dialog>
      </NavigationContext>
    </OverlayHost>,
  );
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(screen.getByText('late', { includeHiddenElements: true })).not.toBeVisible();
  expect(dismiss).not.toHaveBeenCalled();
  await act(async () => first.open());
  expect(dismiss).toHaveBeenCalledTimes(1);
});
