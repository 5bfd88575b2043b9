import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { QuantityField } from './QuantityField';

const change = jest.fn();

function Form() {
  const [amount, setAmount] = useState('');
  return (
    <QuantityField
      label="Qty."
      value={amount}
      accepts={(next) => Number(next) < 100_000}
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
  ['7 kg', '7', '7'],
])('"%s" typed key by key shows as "%s" and counts as %s', async (keys, shown, amount) => {
  await render(<Form />);
  const field = screen.getByLabelText('Qty.');
  for (const key of keys) await fireEvent.changeText(field, `${String(field.props.value)}${key}`);
  expect(field).toHaveDisplayValue(shown);
  expect(change).toHaveBeenLastCalledWith(amount);
  await fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue(amount);
});
