/** In "credits": what a client paid for a work order. */
export type Credit = { projectId: string; woId: string; description: string; credit: number };
/** In "debits": what a purchase order cost so far. */
export type Debit = { projectId: string; poId: string; description: string; debit: number; date: string };
