import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { textScale } from '@/components/textScale';
import { colors, fonts, radius, space } from '@/theme';

type Props = { text: string; required?: boolean; style?: StyleProp<TextStyle> };

// Limits how much the user's text size enlarges the label: a larger one would cover the content of its field.
const MAX_LABEL_SCALE = 1.5;

/** A field's label, lying across the top border of its box. */
export const BorderLabel = ({ text, required, style }: Props) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={MAX_LABEL_SCALE} style={[styles.label, style, { marginTop: -8 * (Math.min(textScale(), MAX_LABEL_SCALE) - 1) }]}>
    {text}
    {required && <Text style={styles.required}> *</Text>}
  </Text>
);

const styles = StyleSheet.create({
  label: {
    position: 'absolute',
    top: -8,
    left: space.m,
    maxWidth: '90%',
    zIndex: 1,
    paddingHorizontal: space.xs,
    fontFamily: fonts.medium,
    fontSize: 12,
    lineHeight: 16,
    color: colors.textSoft,
    pointerEvents: 'none',
  },
  required: { color: '#DA1414' },
});

/** Styles for components that stand among outlined text fields and should look like them. */
export const outlinedStyles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    marginTop: 6,
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  label: { fontFamily: fonts.regular, backgroundColor: colors.white },
});
