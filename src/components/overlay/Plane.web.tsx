import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Plane as NativePlane } from './Plane';

type Props = ComponentProps<typeof NativePlane>;

/** The element that was focused when an overlay last opened: the button that opened it. */
let opener: Element | null = null;

const asDialog = { role: 'dialog', 'aria-modal': true, tabIndex: -1 } as const;

/** Returns an overlay's name for screen readers: its heading, or else the label of the button that opened it. */
function nameOf(overlay: HTMLElement) {
  const heading = overlay.querySelector('h1');
  if (heading) return heading.innerText;
  if (!(opener instanceof HTMLElement) || opener.matches('body, [role=dialog]')) return '';
  return opener.getAttribute('aria-label') ?? opener.innerText;
}

/**
 * In a browser a covered plane must also lose the keyboard focus, or Enter would press its last button again. Once
 * uncovered, that button gets the focus back. A text field doesn't, because some open their overlay on focus.
 */
export function Plane({ covered, overlay = false, style, children }: Props) {
  const view = useRef<never>(null);
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    element.inert = covered;
    const focused = document.activeElement;
    if (!covered) {
      if (overlay && !element.getAttribute('aria-label')) element.setAttribute('aria-label', nameOf(element));
      // A text field of the overlay may have taken the focus already.
      if (overlay && !element.contains(focused)) element.focus({ preventScroll: true });
      return undefined;
    }
    opener = focused;
    if (!(focused instanceof HTMLElement) || !element.contains(focused) || focused.matches('input, textarea')) return undefined;
    return () => {
      element.inert = false;
      focused.focus({ preventScroll: true });
    };
  }, [covered, overlay]);
  return (
    <View ref={view} style={[style, styles.plane]} aria-hidden={covered} {...(overlay && asDialog)}>
      {children}
    </View>
  );
}

// No focus ring: the plane takes the focus only to move it into the overlay.
const styles = StyleSheet.create({ plane: { outlineStyle: 'solid', outlineWidth: 0 } });
