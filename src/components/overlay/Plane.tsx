import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

type Props = { covered: boolean; overlay?: boolean; style: StyleProp<ViewStyle>; children: ReactNode };

/** The screens or one overlay. While something covers it, screen readers pass it by. */
export function Plane({ covered, overlay = false, style, children }: Props) {
  return (
    <View style={style} aria-hidden={covered} accessibilityViewIsModal={overlay && !covered}>
      {children}
    </View>
  );
}
