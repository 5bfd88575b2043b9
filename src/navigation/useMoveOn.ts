import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

/**
 * The only way on after an answer: back, to another screen or out of a sheet. It is taken only while the screen that it
 * leads from shows, and the sheet that asked is still open; otherwise people have moved on themselves.
 */
export function useMoveOn(): (go: () => void) => void {
  const navigation = useContext(NavigationContext);
  const isThere = useRef(true);
  useEffect(() => {
    isThere.current = true;
    return () => void (isThere.current = false);
  }, []);
  return (go) => {
    if (isThere.current && (navigation?.isFocused() ?? true)) go();
  };
}
