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
  ['80,000{Backspace}', '80,00', '8000'],
  ['80,000{Backspace}{Backspace}5', '80,05', '8005'],
  ['८०,०००{Backspace}', '८०,००', '8000'],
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

test.each([
  // The text stays as it is typed, or the cursor would jump to its end.
  ['the middle of a number', [['80,150', '80150'], ['80,50', '8050'], ['80,250', '80250'], ['80,20', '8020']]],
  ['a number by another one', [['80,000', '80000'], ['12,5', '12.5'], ['12,', '12'], ['12,75', '12.75']]],
])('a user replaces %s', async (_, steps) => {
  await render(<Form />);
  const field = screen.getByLabelText('Qty.');
  for (const [text, amount] of steps) {
    await fireEvent.changeText(field, text);
    expect(field).toHaveDisplayValue(text);
    expect(change).toHaveBeenLastCalledWith(amount);
  }
});

test('a stored text that is no amount can be deleted letter by letter', async () => {
  await render(<Form initial="3 m" />);
  const field = screen.getByLabelText('Qty.');
  for (const left of ['3 ', '3', '']) {
    await fireEvent.changeText(field, left);
    expect(field).toHaveDisplayValue(left);
  }
});
