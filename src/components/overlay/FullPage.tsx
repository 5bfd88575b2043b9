import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useEntrance } from './entrance';
import { Overlay } from './Overlay';

type Props = { visible: boolean; onDismiss: () => void; children: ReactNode };

/** Over the whole screen that it belongs to. What stands in it, a `Screen` with its own arrow, begins anew at each opening. */
export const FullPage = ({ children, ...overlay }: Props) => (
  <Overlay {...overlay}>
    <FadingIn>{children}</FadingIn>
  </Overlay>
);

const FadingIn = ({ children }: Pick<Props, 'children'>) => (
  <Animated.View style={[styles.page, { opacity: useEntrance() }]}>{children}</Animated.View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
