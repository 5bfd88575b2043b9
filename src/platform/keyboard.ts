import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Returns whether the keyboard on the screen is open. */
export function useKeyboardOpen(): boolean {
  const [open, setOpen] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const shows = Keyboard.addListener('keyboardDidShow', () => setOpen(true));
    const hides = Keyboard.addListener('keyboardDidHide', () => setOpen(false));
    return () => {
      shows.remove();
      hides.remove();
    };
  }, []);
  return open;
}

let blurEditor: (() => void) | undefined;

/**
 * An editor that isn't a text field of React Native passes its `blur` when it gets the focus, and nothing when it loses it:
 * otherwise `closeKeyboard` couldn't close its keyboard.
 */
export const setFocusedEditor = (blur?: () => void) => void (blurEditor = blur);

/** Closes the keyboard on the screen, if it is open. */
export function closeKeyboard() {
  Keyboard.dismiss();
  blurEditor?.();
}
