import { type HostInstance, TextInput } from 'react-native';

/** The text field that has the cursor. */
export const focusedField = (): HostInstance | null | undefined => TextInput.State.currentlyFocusedInput();
