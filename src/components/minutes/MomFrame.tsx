import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { UnseenText } from '@/components/UnseenText';
import { card, colors, space } from '@/theme';

const fresh = ['#49B7CF20', '#3B599820'] as const;
const plain = [colors.white, colors.white] as const;

type Props = {
  isNew?: boolean;
  style: StyleProp<ViewStyle>;
  onPress: () => void;
  children: ReactNode;
};

/** The card of a meeting's minutes in a list. Minutes that the user hasn't opened yet have a coloured background. */
export const MomFrame = ({ isNew, style, onPress, children }: Props) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
    <LinearGradient colors={isNew ? fresh : plain} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={[styles.content, style]}>
      {children}
      {isNew && <UnseenText>New</UnseenText>}
    </LinearGradient>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { ...card, backgroundColor: colors.white, overflow: 'hidden' },
  pressed: { opacity: 0.6 },
  content: { padding: space.m },
});
