import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { QuantityField } from './QuantityField';

const change = jest.fn();

function Form({ initial = '' }) {
  const [amount, setAmount] = useState(initial);
  return (
    <QuantityField
      label="Qty."
      value={amount}
      maxLength={5}
      accepts={(next) => !(Number(next) >= 100_000)}
      onChangeText={(next) => {
        change(next);
        setAmount(next);
      }}
    />
  );
}

test.each([
  ['12,5', '12,5', '12.5'],
  ['12.05', '12.05', '12.05'],
  ['80,000', '80,000', '80000'],
  // What the form refuses doesn't appear.
  ['80,0001', '80000', '80000'],
  ['12.3456', '12.34', '12.34'],
  ['7 kg', '7', '7'],
])('"%s" typed key by key shows as "%s" and counts as %s', async (keys, shown, amount) => {
  await render(<Form />);
  const field = screen.getByLabelText('Qty.');
  await userEvent.type(field, keys, { skipBlur: true });
  expect(field).toHaveDisplayValue(shown);
  expect(change).toHaveBeenLastCalledWith(amount);
  await fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue(amount);
});

test('a stored text that is no amount can be deleted letter by letter', async () => {
  await render(<Form initial="3 m" />);
  const field = screen.getByLabelText('Qty.');
  for (const left of ['3 ', '3', '']) {
    await fireEvent.changeText(field, left);
    expect(field).toHaveDisplayValue(left);
  }
});
