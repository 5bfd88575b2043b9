import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useEntrance } from './entrance';
import { Overlay } from './Overlay';

type Props = { visible: boolean; onDismiss: () => void; children: ReactNode };

/** Covers the whole screen with another page, usually a `Screen` with its own back arrow. Each opening mounts the page anew. */
export const FullPage = ({ children, ...overlay }: Props) => (
  <Overlay {...overlay}>
    <FadingIn>{children}</FadingIn>
  </Overlay>
);

const FadingIn = ({ children }: Pick<Props, 'children'>) => (
  <Animated.View style={[styles.page, { opacity: useEntrance() }]}>{children}</Animated.View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
