import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import Dropdown, { Dropdown2 } from './Dropdown';

const roles = [{ name: 'Site engineer' }, { name: 'Designer' }];
const handleSelect = jest.fn();

function Form({ Picker, arr = roles }: { Picker: typeof Dropdown2; arr?: typeof roles }) {
  const [show, setShow] = useState(false);
  return (
    <OverlayHost>
      <Text onPress={() => setShow(true)}>open</Text>
      <Picker show={show} setShow={setShow} arr={arr} label="name" handleSelect={handleSelect} title="" />
    </OverlayHost>
  );
}

const press = (text: string) => fireEvent.press(screen.getByText(text));

test('searches the shown text, starts afresh at each opening and hands over the record itself', async () => {
  await render(<Form Picker={Dropdown} />);
  await press('open');
  expect(screen.getByText('Select')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByPlaceholderText('Search Here'), 'ENG');
  expect(screen.queryByText('Designer')).toBeNull();
  await fireEvent.changeText(screen.getByPlaceholderText('Search Here'), 'ENG ');
  expect(screen.getByText('No Projects Found')).toBeOnTheScreen();
  await fireEvent.press(screen.getByTestId('backdrop'));
  expect(handleSelect).not.toHaveBeenCalled();

  await press('open');
  await press('Designer');
  expect(handleSelect.mock.calls[0][0]).toBe(roles[1]);
  expect(screen.queryByText('Select')).toBeNull();
});

test('the small picker has no search', async () => {
  await render(<Form Picker={Dropdown2} arr={[]} />);
  await press('open');
  expect(screen.getByText('No Option Found')).toBeOnTheScreen();
  expect(screen.queryByPlaceholderText('Search Here')).toBeNull();
});
