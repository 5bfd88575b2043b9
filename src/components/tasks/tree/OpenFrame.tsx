import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScrolledTo } from '@/components/fields/form';
import { card, colors, space } from '@/theme';

/** Frames the open item in a list of tasks and scrolls to it. */
export const OpenFrame = ({ children }: { children: ReactNode }) => (
  <View ref={useScrolledTo()} style={styles.frame}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    gap: space.m,
    padding: space.m,
    marginVertical: space.s,
    ...card,
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(0,0,0,0.12)',
  },
});
