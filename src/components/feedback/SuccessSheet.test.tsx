import { act, render, screen, waitFor } from '@testing-library/react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { createSheetControl } from '@/components/overlay/sheetControl';
import { wait } from '@/services/timing';
import { SuccessSheet } from './SuccessSheet';

const sheet = createSheetControl();
const next = jest.fn(() => sheet.phase());
const show = async () => {
  await render(
    <OverlayHost>
      <SuccessSheet sheetRef={sheet} isFunction next={next} />
    </OverlayHost>,
  );
  await act(async () => sheet.open());
  expect(screen.getByText('Success')).toBeOnTheScreen();
};

beforeEach(() => next.mockClear());

test.each([
  ['closes itself', false],
  ['was closed before its time', true],
])('the next step comes once, after the sheet %s', async (_what, early) => {
  await show();
  if (early) await act(async () => sheet.close());
  await waitFor(() => expect(next).toHaveBeenCalled());
  expect(next).toHaveReturnedWith('closed');
  await act(() => wait(5000));
  expect(next).toHaveBeenCalledTimes(1);
});

test('takes no next step once its screen has gone', async () => {
  await show();
  await screen.unmount();
  await wait(5000);
  expect(next).not.toHaveBeenCalled();
});
