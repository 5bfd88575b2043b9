import type { TextInputInstance } from 'react-native';

/** Does nothing on phones, where a pressed button doesn't take the focus from a field. */
export const returnToField = (_field: TextInputInstance | null) => {};
