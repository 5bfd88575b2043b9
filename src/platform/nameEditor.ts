import type { ViewInstance } from 'react-native';

/** Does nothing on phones, where the text editor takes a name like any other view. */
export const nameEditor = (_around: ViewInstance | null, _name: string) => {};
