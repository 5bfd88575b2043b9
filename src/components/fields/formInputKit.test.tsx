import { fireEvent, render, screen } from '@testing-library/react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { CustomMaterialInput } from './CustomMaterialInput';
import { InputDateBox1, InputDateBox2, MaterialTextInput } from './formInputKit';

const today = new Date();
const endOfToday = new Date(today.getFullYear(), today.getMonth(), today.getDate(), 23, 59, 59, 59);

test.each([
  ['END DATE', InputDateBox1, 2],
  ['START DATE', InputDateBox1, 1],
  ['END DATE', InputDateBox2, 1],
])('%s of %p reports a day %i times', async (label, Box, times) => {
  const setValue = jest.fn<void, [Date]>();
  await render(
    <OverlayHost>
      <Box label={label} value="2026-03-09T10:00:00" setValue={setValue} />
    </OverlayHost>,
  );
  await fireEvent.press(screen.getByText('09/03/2026'));
  await fireEvent.press(screen.getByText('Cancel'));
  expect(setValue).not.toHaveBeenCalled();

  await fireEvent.press(screen.getByText('09/03/2026'));
  await fireEvent.press(screen.getByText('OK'));
  const days = setValue.mock.calls.map(([day]) => day);
  expect(days.map((day) => day.toDateString())).toEqual(Array(times).fill(today.toDateString()));
  if (times === 2) expect(days[1]).toEqual(endOfToday);
  expect(screen.queryByText('OK')).toBeNull();
});

test('a label moves onto the border while its field has focus or a text', async () => {
  const field = (value: string) => <MaterialTextInput label="Item" value={value} onChangeText={() => {}} />;
  await render(field(''));
  const input = screen.getByLabelText('Item');
  expect(screen.queryByText('Item')).toBeNull();
  await fireEvent(input, 'focus');
  expect(screen.getByText('Item')).toBeOnTheScreen();
  expect(input).toHaveProp('placeholderTextColor', 'transparent');
  await fireEvent(input, 'blur');
  expect(screen.queryByText('Item')).toBeNull();
  await screen.rerender(field('Tiles'));
  expect(screen.getByText('Item')).toBeOnTheScreen();
});

test('a field that takes no typing still reports a press', async () => {
  const onPressIn = jest.fn();
  await render(<CustomMaterialInput label="Reviewer" value="" placeholder="Select" editable={false} onPressIn={onPressIn} />);
  expect(screen.queryByPlaceholderText('Select')).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Reviewer Select' }));
  expect(onPressIn).toHaveBeenCalledTimes(1);
});
