import { useState } from 'react';
import { hasLeftField } from '@/platform/hasLeftField';
import { plainDigits, readAmount, tellNumbersOnly, writtenAmount } from '@/services/inputChecks';

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * Returns a corrected text without the commas that grouped the digits before. Otherwise one of them would become a decimal
 * comma: of "85,000", one Backspace would leave 85.
 */
function ungrouped(text: string, before: string): string {
  let start = 0;
  while (start < text.length && text[start] === before[start]) start++;
  let end = text.length;
  while (end > start && text[end - 1] === before[before.length - text.length + end - 1]) end--;
  return digitsOf(text.slice(0, start)) + text.slice(start, end) + digitsOf(text.slice(end));
}

/**
 * Returns the props of a field for an amount, which shows the text as the user types it: whether the comma in "12,5" groups
 * digits shows only with the next ones. `onChange` gets the amount in plain digits. Pass `readWhole` for whole numbers.
 */
export function useAmountText(amount: string, onChange: (amount: string) => void, read = readAmount) {
  const [typed, setTyped] = useState({ text: '', amount: '' });
  const isTyped = typed.amount === amount;
  return {
    value: isTyped ? typed.text : writtenAmount(amount),
    onChangeText(text: string) {
      // A stored text that is no amount, such as a lead's budget of "2-5 Lakh", can still be deleted letter by letter.
      const isDeleting = read(amount) === undefined && text.length < amount.length;
      const before = plainDigits(typed.text);
      const isGrouped = isTyped && /\d$/.test(before) && digitsOf(before) === amount;
      const next = read(isGrouped ? ungrouped(plainDigits(text), before) : text) ?? (isDeleting ? text : undefined);
      if (next === undefined) return tellNumbersOnly();
      setTyped({ text, amount: next });
      onChange(next);
    },
    onBlur() {
      if (hasLeftField()) setTyped({ text: '', amount: '' });
    },
  };
}
