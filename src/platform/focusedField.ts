import { type HostInstance, TextInput } from 'react-native';

/** Returns the focused text field. */
export const focusedField = (): HostInstance | null | undefined => TextInput.State.currentlyFocusedInput();
