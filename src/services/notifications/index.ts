export * from './lookups';
export * from './notice';
export * from './receivers';
export * from './send';
export { replaceSubstringsWithValues } from './texts';
export type * from './types';
