import { useState } from 'react';
import { PixelRatio, type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { type } from '@/theme';
import { fittingSize, joinCurrencySign } from './fitting';

type Props = Pick<TextProps, 'accessibilityRole' | 'maxFontSizeMultiplier'> & {
  /** Undefined if the record lacks this text. */
  children: string | undefined;
  style: StyleProp<TextStyle>;
  /** The text's width, if it is known before the layout. Otherwise the text measures itself, and is laid out twice. */
  width?: number;
  /** The text is cut off after this many lines. Without it the text takes as many as it needs. */
  numberOfLines?: number;
};

const lookOf = (style: StyleProp<TextStyle>) => ({ ...type.body, ...StyleSheet.flatten(style) });

/**
 * Text that gets smaller where a word or an amount would break, or a line would be cut off. For columns whose width doesn't
 * depend on their text.
 */
export function FittedText({ children, style, numberOfLines, width, ...props }: Props) {
  const [measured, setMeasured] = useState(Infinity);
  const text = joinCurrencySign(children ?? '');
  const look = lookOf(style);
  const scale = Math.min(PixelRatio.getFontScale(), props.maxFontSizeMultiplier ?? Infinity);
  const fontSize = fittingSize(text, look.fontSize, width ?? measured, numberOfLines, scale);
  // Only very small letters get a lower line height. Otherwise keep it, so that the text stays level with the texts beside
  // it.
  const lineHeight = fontSize < type.small.fontSize ? (look.lineHeight * fontSize) / look.fontSize : look.lineHeight;
  return (
    <Text
      {...props}
      numberOfLines={numberOfLines}
      style={[styles.column, style, { fontSize, lineHeight }]}
      onLayout={width === undefined ? ({ nativeEvent }) => setMeasured(nativeEvent.layout.width) : undefined}
    >
      {text}
    </Text>
  );
}

// `minWidth` keeps a long word from widening its column. `textAlign` keeps an amount in dirhams, whose sign is written from
// the right, under its label.
const styles = StyleSheet.create({ column: { minWidth: 0, textAlign: 'left' } });
