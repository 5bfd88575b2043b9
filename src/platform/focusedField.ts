import { type HostInstance, TextInput } from 'react-native';

export const focusedField = (): HostInstance | null | undefined => TextInput.State.currentlyFocusedInput();
