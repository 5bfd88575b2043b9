import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaledLines } from '@/components/textScale';
import { colors, radius, space, type } from '@/theme';

type Props = {
  author: string;
  /** Shown under the author's name. */
  detail?: string;
  text?: string;
  time: string;
  style?: StyleProp<ViewStyle>;
  /** Drawn above the text. */
  children?: ReactNode;
};

/** A comment as a speech bubble. */
export const Bubble = ({ author, detail, text = '', time, style, children }: Props) => (
  <View style={[styles.bubble, style]}>
    <Text numberOfLines={scaledLines(1)} style={styles.author}>
      {author}
    </Text>
    {detail !== undefined && <Text style={type.small}>{detail}</Text>}
    {children}
    {text !== '' && <Text style={type.body}>{text}</Text>}
    <Text style={styles.time}>{time}</Text>
  </View>
);

const styles = StyleSheet.create({
  bubble: { gap: space.xs, padding: space.m, borderRadius: radius.sheet, borderBottomLeftRadius: 4, backgroundColor: colors.quiet },
  author: { ...type.label, color: colors.person },
  time: { ...type.small, textAlign: 'right' },
});
