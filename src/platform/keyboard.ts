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
