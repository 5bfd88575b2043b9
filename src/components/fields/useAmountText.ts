import { useState } from 'react';
import { readAmount, tellNumbersOnly, writtenAmount } from '@/services/inputChecks';

/**
 * Returns the props of a field for an amount, which shows the text as the user types it: whether the comma in "12,5" groups
 * digits shows only with the next ones. `onChange` gets the amount in plain digits. Pass `readWhole` for whole numbers.
 */
export function useAmountText(amount: string, onChange: (amount: string) => void, read = readAmount) {
  const [typed, setTyped] = useState('');
  return {
    value: read(typed) === amount ? typed : writtenAmount(amount),
    onChangeText(text: string) {
      // A stored text that is no amount, such as a lead's budget of "2-5 Lakh", can still be deleted letter by letter.
      const isDeleting = read(amount) === undefined && text.length < amount.length;
      const next = read(text) ?? (isDeleting ? text : undefined);
      if (next === undefined) return tellNumbersOnly();
      setTyped(text);
      onChange(next);
    },
    onBlur: () => setTyped(''),
  };
}
