/** A record that this code only passes on. The code that reads it types its fields. */
export type AnyRecord = { [field: string]: unknown };
