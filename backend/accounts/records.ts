/** A record of "credits": what a client paid for a work order. */
export type Credit = { projectId: string; woId: string; description: string; credit: number };
/** A record of "debits": what the firm paid for a purchase order. */
export type Debit = { projectId: string; poId: string; description: string; debit: number; date: string };
