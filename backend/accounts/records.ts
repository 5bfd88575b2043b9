/** In "credits" and "debits": what was paid for a project and what it cost. */
export type Credit = { projectId: string; description: string; credit: number };
export type Debit = { projectId: string; description: string; debit: number; date: string };
