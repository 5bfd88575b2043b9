import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';

function useIfMounted(): (run: () => void) => void {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => void (isMounted.current = false);
  }, []);
  return (run) => {
    if (isMounted.current) run();
  };
}

/** Returns a function for all navigation that follows a request. It does nothing if the user has left the screen meanwhile. */
export function useMoveOn(): (go: () => void) => void {
  const navigation = useContext(NavigationContext);
  const ifMounted = useIfMounted();
  return (go) => {
    if (navigation?.isFocused() ?? true) ifMounted(go);
  };
}

/**
 * Returns a function that closes a sheet or dialog once the services have stored its input. It also does so while the user is
 * on another screen: on their return, the input would seem unsent. It does nothing if the user has closed the sheet meanwhile,
 * if the calling component is mounted only while the sheet is open.
 */
export const useCloseStored: () => (close: () => void) => void = useIfMounted;
