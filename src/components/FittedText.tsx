import { useState } from 'react';
import { PixelRatio, type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { type } from '@/theme';
import { fittingSize, joinCurrencySign } from './fitting';

type Props = Pick<TextProps, 'accessibilityRole'> & {
  children: string;
  style: StyleProp<TextStyle>;
  /** A longer text is cut; without it, it takes the lines that it needs. */
  numberOfLines?: number;
};

const lookOf = (style: StyleProp<TextStyle>) => ({ ...type.body, ...StyleSheet.flatten(style) });

/** For columns, whose width doesn't go by their text: letters get smaller before an amount or a word breaks, or a line is cut. */
export function FittedText({ children, style, numberOfLines, ...props }: Props) {
  const [width, setWidth] = useState(Infinity);
  const text = joinCurrencySign(children);
  const look = lookOf(style);
  const fontSize = fittingSize(text, look.fontSize, width, numberOfLines, PixelRatio.getFontScale());
  // A line of usual letters stays as high, so that what stands beside it is level with it.
  const lineHeight = fontSize < type.small.fontSize ? (look.lineHeight * fontSize) / look.fontSize : look.lineHeight;
  return (
    <Text
      {...props}
      numberOfLines={numberOfLines}
      style={[styles.column, style, { fontSize, lineHeight }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {text}
    </Text>
  );
}

// A long word doesn’t widen its column, and an amount in dirhams, whose sign is written from the right, stays under its label.
const styles = StyleSheet.create({ column: { minWidth: 0, textAlign: 'left' } });
