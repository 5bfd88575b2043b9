import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Plane as NativePlane } from './Plane';

type Props = ComponentProps<typeof NativePlane>;

/** In a browser a covered plane must also lose the keyboard: Enter would press its last button again. */
export function Plane({ covered, overlay = false, style, children }: Props) {
  const view = useRef<never>(null);
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    element.inert = covered;
    if (overlay && !covered && !element.contains(document.activeElement)) element.focus({ preventScroll: true });
  }, [covered, overlay]);
  return (
    <View ref={view} style={style} aria-hidden={covered} tabIndex={overlay ? -1 : undefined}>
      {children}
    </View>
  );
}
