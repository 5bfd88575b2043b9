import { Animated, Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/theme';

type Props = {
  onPress?: () => void;
  /** Name for screen readers, such as "Close menu". Needed only if nothing else closes the overlay. */
  label?: string;
  color?: string;
  opacity?: Animated.Value | Animated.AnimatedInterpolation<number>;
};

/** Dims everything below an overlay, including the system bars, and catches taps beside it. */
export function Backdrop({ onPress, label, color = colors.backdrop, opacity }: Props) {
  const { top, bottom, left, right } = useSafeAreaInsets();
  const place = { top: -top, bottom: -bottom, left: -left, right: -right };
  return (
    <Animated.View style={[styles.backdrop, place, { backgroundColor: color, opacity }]}>
      <Pressable
        testID="backdrop"
        tabIndex={-1}
        accessible={label !== undefined}
        accessibilityRole={label && 'button'}
        accessibilityLabel={label}
        style={StyleSheet.absoluteFill}
        onPress={onPress}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ backdrop: { position: 'absolute' } });
