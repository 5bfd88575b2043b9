import { amountInWords } from './words';

test.each([
  [0, 'INR. Zero only'],
  [675, 'INR. Six hundred seventy five only'],
  ['110019', 'INR. One lakh ten thousand nineteen only'],
  [10050000.5, 'INR. One crore fifty thousand and fifty paise only'],
  [1234567890, 'INR. One hundred twenty three crore forty five lakh sixty seven thousand eight hundred ninety only'],
  [999.999, 'INR. One thousand only'],
])('%s in words', (amount, text) => expect(amountInWords(amount)).toBe(text));
