import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type Props = {
  covered: boolean;
  overlay?: boolean;
  /** Closes the overlay when the user makes the screen reader's gesture for going back, which only iPhones have. */
  onLeave?: () => void;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Holds the screens, or one overlay. Screen readers skip it while something covers it. */
export function Plane({ covered, overlay = false, onLeave, style, children }: Props) {
  return (
    <View
      // Without this, React Native would move all screens to another native view whenever `covered` changes.
      collapsable={false}
      style={style}
      aria-hidden={covered}
      accessibilityViewIsModal={overlay && !covered}
      onAccessibilityEscape={onLeave}
    >
      {children}
    </View>
  );
}
