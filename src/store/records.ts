/** A record that is only passed on; its fields are typed where they are read. */
export type AnyRecord = { [field: string]: unknown };
