const CRORE = 10_000_000;
const LAKH = 100_000;

/** Returns an amount in crores or lakhs, as is usual in India. Amounts below 0.1 lakh and negative ones are written in full. */
export function normalizeBudget(amount = 0): string {
  const whole = Math.sign(amount) * Math.round(Math.abs(amount));
  if (whole >= CRORE) return `${(whole / CRORE).toFixed(2)} Cr`;
  if (whole >= LAKH / 10) return `${(whole / LAKH).toFixed(2)} L`;
  return String(whole);
}
