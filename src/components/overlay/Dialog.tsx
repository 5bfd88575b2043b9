import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors, radius, space, type } from '@/theme';
import { Backdrop } from './Backdrop';
import { useEntrance } from './entrance';
import { Overlay } from './Overlay';

type Props = {
  visible: boolean;
  /** Called on the back key or a tap beside the card. Without it only the dialog's own buttons close it. */
  onDismiss?: () => void;
  /** Whether a tap beside the card calls `onDismiss`. */
  closesOutside?: boolean;
  keepsKeyboard?: boolean;
  title?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A card in the middle of the screen. */
export function Dialog({ visible, onDismiss, closesOutside = true, keepsKeyboard, ...card }: Props) {
  return (
    <Overlay visible={visible} onDismiss={onDismiss} keepsKeyboard={keepsKeyboard}>
      <Card onPressOutside={closesOutside ? onDismiss : undefined} {...card} />
    </Overlay>
  );
}

type CardProps = Pick<Props, 'title' | 'style' | 'children'> & { onPressOutside?: () => void };

function Card({ title, style, children, onPressOutside }: CardProps) {
  const shown = useEntrance();
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] });
  return (
    <View style={styles.page}>
      <Backdrop label={onPressOutside && 'Close dialog'} opacity={shown} onPress={onPressOutside} />
      <Animated.View style={[styles.card, { opacity: shown, transform: [{ scale }] }, style]}>
        {title !== undefined && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.l },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    padding: space.xl,
    borderRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  title: { ...type.title, paddingBottom: space.m },
});
