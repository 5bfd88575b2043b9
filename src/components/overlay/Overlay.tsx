import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import { useFocused } from '@/navigation/useFocused';
import { closeKeyboard } from '@/platform/keyboard';
import { overlayStack } from './stack';

type Props = {
  visible: boolean;
  /** Called on the back key while this overlay is the topmost. Without it the overlay stays open. */
  onDismiss?: () => void;
  /** Keeps this overlay above all others, even those that open later. */
  blocking?: boolean;
  /** Leaves the keyboard open for the editor below, on which the overlay's buttons act. */
  keepsKeyboard?: boolean;
  children: ReactNode;
};

const stay = () => {};

/**
 * Shows its children above the whole app while `visible` is true and its screen is focused. All sheets, dialogs and menus
 * use it. The overlay that opened last is on top.
 */
export function Overlay({ visible, onDismiss = stay, blocking = false, keepsKeyboard = false, children }: Props) {
  const [id] = useState(overlayStack.newId);
  // `OverlayHost` renders the content outside the screen, so pass the screen's contexts on.
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const redirect = useContext(FeatureRedirectContext);
  const isHidden = !useFocused();
  const content = (
    <NavigationContext.Provider value={navigation}>
      <NavigationRouteContext.Provider value={route}>
        <FeatureRedirectContext.Provider value={redirect}>{children}</FeatureRedirectContext.Provider>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>
  );

  // On phones the keyboard stays open when the user presses a button. It would cover half of a sheet or date picker. After a
  // spinner, which has no `onDismiss`, the user can go on typing. An overlay of another screen than the focused one is hidden.
  const needsRoom = visible && !isHidden && !keepsKeyboard && onDismiss !== stay;
  useLayoutEffect(() => {
    if (needsRoom) closeKeyboard();
  }, [needsRoom]);

  useLayoutEffect(() => {
    if (visible) overlayStack.put({ id, content, onDismiss, isHidden, blocking });
    else overlayStack.remove(id);
  });
  useLayoutEffect(() => () => overlayStack.remove(id), [id]);
  return null;
}
