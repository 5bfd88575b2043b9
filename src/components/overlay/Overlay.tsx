import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { FeatureRedirectContext } from '@/navigation/FeatureRedirectContext';
import { useFocused } from '@/navigation/useFocused';
import { overlayStack } from './stack';

type Props = {
  visible: boolean;
  /** The back key was pressed while this overlay was the topmost. Without it the overlay stays. */
  onDismiss?: () => void;
  /** Nothing that opens later comes over it. */
  blocking?: boolean;
  children: ReactNode;
};

const stay = () => {};

/**
 * Draws its children over the whole app for as long as it is visible and its screen is the one shown.
 * Everything that lies over a screen goes through here: what opened last lies on top.
 */
export function Overlay({ visible, onDismiss = stay, blocking = false, children }: Props) {
  const [id] = useState(overlayStack.newId);
  // The host stands outside the screen, so the screen's contexts travel with the content.
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const redirect = useContext(FeatureRedirectContext);
  const away = !useFocused();
  const content = (
    <NavigationContext.Provider value={navigation}>
      <NavigationRouteContext.Provider value={route}>
        <FeatureRedirectContext.Provider value={redirect}>{children}</FeatureRedirectContext.Provider>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>
  );

  useLayoutEffect(() => {
    if (visible) overlayStack.put({ id, content, onDismiss, away, blocking });
    else overlayStack.remove(id);
  });
  useLayoutEffect(() => () => overlayStack.remove(id), [id]);
  return null;
}
