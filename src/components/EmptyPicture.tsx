import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import { accent } from '@/components/accent';
import { space, type } from '@/theme';

/** A canvas of 240 by 180 for the SVG shapes in `children`, with a line as the floor. */
export const IllustrationCanvas = ({ children }: { children: ReactNode }) => (
  <Svg width="100%" height="100%" viewBox="0 0 240 180" fill="none">
    <Rect x={24} y={164} width={192} height={6} rx={3} fill={accent().soft} />
    {children}
  </Svg>
);

/** An illustration for an empty screen or list, with its text below. */
export const EmptyPicture = ({ text, children }: { text: string; children: ReactNode }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={text} style={styles.place}>
    <View style={styles.picture}>
      <IllustrationCanvas>{children}</IllustrationCanvas>
    </View>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  place: { width: '60%', margin: 'auto', gap: space.s },
  picture: { aspectRatio: 4 / 3 },
  text: { ...type.heading, textAlign: 'center' },
});
