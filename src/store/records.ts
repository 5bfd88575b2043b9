/** A record that the store only passes on. */
export type AnyRecord = { [field: string]: unknown };
