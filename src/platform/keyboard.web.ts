import { useSyncExternalStore } from 'react';
import { focusedField } from './focusedField';

// No phone's keyboard is lower.
const KEYBOARD = 150;

let tallest = 0;
let widest = 0;

// Browsers don't tell; but the page ends where the keyboard begins.
const isOpen = () => {
  if (window.innerWidth !== widest) tallest = 0;
  widest = window.innerWidth;
  tallest = Math.max(tallest, window.innerHeight);
  return tallest - window.innerHeight > KEYBOARD && Boolean(focusedField());
};

const subscribe = (listener: () => void) => {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
};

export const useKeyboardOpen = (): boolean => useSyncExternalStore(subscribe, isOpen);
