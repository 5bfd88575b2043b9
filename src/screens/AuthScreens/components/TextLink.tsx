/*
 * Renders a small underlined link. Unlike `Link`, it sets no minimum size of its own, so it
 * doesn't stretch the line; `TouchArea` is laid beside the text inside the same pressable.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { TouchArea } from '@/components/buttons/TouchArea';
import { colors, type } from '@/theme';

/** A link within a line of text. */
export const TextLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="link" onPress={onPress}>
    <TouchArea />
    <Text style={styles.text}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  text: { ...type.small, color: colors.text, textDecorationLine: 'underline' },
});
