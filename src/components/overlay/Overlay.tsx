import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import { useFocused } from '@/navigation/useFocused';
import { overlayStack } from './stack';

type Props = {
  visible: boolean;
  /** Called on the back key while this overlay is the topmost. Without it the overlay stays open. */
  onDismiss?: () => void;
  /** Keeps this overlay above all others, even those that open later. */
  blocking?: boolean;
  children: ReactNode;
};

const stay = () => {};

/**
 * Shows its children above the whole app while `visible` is true and its screen is focused. All sheets, dialogs and menus
 * use it. The overlay that opened last is on top.
 */
export function Overlay({ visible, onDismiss = stay, blocking = false, children }: Props) {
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

  useLayoutEffect(() => {
    if (visible) overlayStack.put({ id, content, onDismiss, isHidden, blocking });
    else overlayStack.remove(id);
  });
  useLayoutEffect(() => () => overlayStack.remove(id), [id]);
  return null;
}
