import type { ReactNode } from 'react';
import { Dimensions, type StyleProp, StyleSheet, Text, TextInput, type TextStyle } from 'react-native';

type Props = { style?: StyleProp<TextStyle>; allowFontScaling?: boolean; maxFontSizeMultiplier?: number | null };
type Drawn = { render: (props: Props, ref: unknown) => ReactNode };

function larger({ style, allowFontScaling, maxFontSizeMultiplier }: Props, scale: number): TextStyle {
  const look = StyleSheet.flatten(style) ?? {};
  const by = allowFontScaling === false ? 1 : Math.min(scale, maxFontSizeMultiplier || scale);
  const { fontSize, lineHeight } = look;
  return { ...look, ...(fontSize && { fontSize: fontSize * by }), ...(lineHeight && { lineHeight: lineHeight * by }) };
}

/** Enlarges all texts in a browser, as a phone does whose owner has chosen larger text. */
export function enlargeText(scale: number) {
  Object.assign(Dimensions.get('window'), { fontScale: scale });
  for (const component of [Text, TextInput] as unknown as Drawn[]) {
    const { render } = component;
    component.render = (props, ref) => render({ ...props, style: larger(props, scale) }, ref);
  }
}
