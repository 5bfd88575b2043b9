/*
 * Draws a text link that stands on its own, with a touch area of at least `touch` in both
 * directions, and fades it while it is pressed.
 */
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { colors, touch, type } from '@/theme';

type Props = { label: string; onPress: () => void; color?: string; style?: StyleProp<ViewStyle> };

/**
 * The caller's `style` comes last and so wins over the minimum size and the fading; `color`
 * reaches only the label.
 */
export const Link = ({ label, onPress, color = colors.primary, style }: Props) => (
  <Pressable accessibilityRole="link" style={({ pressed }) => [styles.link, pressed && styles.pressed, style]} onPress={onPress}>
    <Text style={[styles.text, { color }]}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  link: { minWidth: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  text: { ...type.label, textAlign: 'center' },
});
