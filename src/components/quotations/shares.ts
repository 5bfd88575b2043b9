/** The columns' shares of a row's width. Amounts in millions fit into `amount` even on a small phone. */
export const columnShares = { amount: 1.25, date: 1.1, rest: 2.1 } as const;
