import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, radius } from '@/theme';
import { useMissingMark } from './form';

type Props = { label: string; missing: boolean; children: ReactNode; style?: StyleProp<ViewStyle> };

/** Draws a red frame around a field that doesn't support `missing` itself, when the form marks it. */
export function Needed({ label, missing, children, style }: Props) {
  const { place, marked } = useMissingMark(label, missing);
  return (
    <View ref={place} style={[marked && styles.marked, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // An outline takes no room in the layout, so it moves nothing.
  marked: { outlineWidth: 2, outlineOffset: 2, outlineStyle: 'solid', outlineColor: colors.error, borderRadius: radius.field },
});
