import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { focusedField } from './focusedField';
import { MIN_KEYBOARD_HEIGHT } from './keyboardHeight';

let tallest = 0;
let widest = 0;

// Browsers don't report the keyboard, but it makes the page lower.
const isOpen = () => {
  const { height } = Dimensions.get('window');
  if (window.innerWidth !== widest) tallest = 0;
  widest = window.innerWidth;
  tallest = Math.max(tallest, height);
  return tallest - height > MIN_KEYBOARD_HEIGHT && Boolean(focusedField());
};

const subscribe = (listener: () => void) => {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
};

export const useKeyboardOpen = (): boolean => useSyncExternalStore(subscribe, isOpen);

// Browsers close the keyboard themselves when the user presses a button.
export const setFocusedEditor = (_blur?: () => void) => {};
export const closeKeyboard = () => {};
