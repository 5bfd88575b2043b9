/** Writes an amount with the firm's symbol, if it has one; "-" for who may not see it. */
export const priceWriter = (currencySymbol: string | undefined, isHidden: boolean) => (amount: string) =>
  isHidden ? '-' : [currencySymbol, amount].filter(Boolean).join(' ');

export type PriceWriter = ReturnType<typeof priceWriter>;
