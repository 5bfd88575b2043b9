import { useState } from 'react';
import { PixelRatio, Text, type TextProps, type TextStyle } from 'react-native';
import { fittingSize, together } from './fitting';

type Props = Pick<TextProps, 'accessibilityRole'> & {
  children: string;
  style: TextStyle & { fontSize: number };
  /** A longer text is cut; without it, it takes the lines that it needs. */
  numberOfLines?: number;
};

/** For columns, whose width doesn't go by their text: letters get smaller before an amount or a word breaks, or a line is cut. */
export function FittedText({ children, style, numberOfLines, ...props }: Props) {
  const [width, setWidth] = useState(Infinity);
  const text = together(children);
  const fontSize = fittingSize(text, style.fontSize, width / PixelRatio.getFontScale(), numberOfLines);
  const lineHeight = style.lineHeight && (style.lineHeight * fontSize) / style.fontSize;
  return (
    <Text {...props} numberOfLines={numberOfLines} style={[style, { fontSize, lineHeight }]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {text}
    </Text>
  );
}
