/** In "boqs". */
export type Boq = { projectId: string; BOQName: string; netTotal: number };
