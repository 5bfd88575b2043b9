/** Of a row's width. The first column holds amounts in millions on a small phone, too. */
export const columnShares = { amount: 1.25, date: 1.1, rest: 2.1 } as const;
