import { type Amount, rounded } from './decimal.ts';

const small = [
  '', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten', 'eleven', 'twelve', 'thirteen',
  'fourteen', 'fifteen', 'sixteen', 'seventeen', 'eighteen', 'nineteen',
];
const tens = ['', '', 'twenty', 'thirty', 'forty', 'fifty', 'sixty', 'seventy', 'eighty', 'ninety'];
const groups: [size: bigint, name: string][] = [
  [10_000_000n, 'crore'],
  [100_000n, 'lakh'],
  [1000n, 'thousand'],
  [100n, 'hundred'],
];

function words(number: bigint): string[] {
  if (number < 20n) return small[Number(number)] ? [small[Number(number)]] : [];
  if (number < 100n) return [tens[Number(number / 10n)], ...words(number % 10n)];
  const [size, name] = groups.find(([least]) => number >= least)!;
  return [...words(number / size), name, ...words(number % size)];
}

/** Returns an amount as Indian bills write it: "INR. One lakh five hundred and fifty paise only". */
export function amountInWords(amount: Amount): string {
  const [whole, paise] = rounded(amount, 2).replace('-', '').split('.').map(BigInt);
  const text = [
    words(whole).join(' ') || 'zero',
    ...(paise > 0n ? [`and ${words(paise).join(' ')} paise`] : []),
  ].join(' ');
  return `INR. ${text[0].toUpperCase()}${text.slice(1)} only`;
}
