import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, radius } from '@/theme';
import { useMissingMark } from './form';

type Props = { label: string; missing: boolean; children: ReactNode; style?: StyleProp<ViewStyle> };

/** Around a field that doesn't take `missing` itself: frames it when it is marked. */
export function Needed({ label, missing, children, style }: Props) {
  const { place, marked } = useMissingMark(label, missing);
  return (
    <View ref={place} style={[marked && styles.marked, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes no room, and so moves nothing.
  marked: { outlineWidth: 2, outlineOffset: 2, outlineStyle: 'solid', outlineColor: colors.error, borderRadius: radius.field },
});
