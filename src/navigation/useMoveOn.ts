import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

/**
 * Returns a function for all navigation that follows a request: back, to another screen or out of a sheet. It does nothing
 * if the user has left the screen or closed the sheet meanwhile.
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
