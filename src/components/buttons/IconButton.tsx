import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { accent } from '@/components/accent';
import { Icon, type IconName } from '@/components/Icon';
import { colors, fonts, radius, touch } from '@/theme';

type Props = {
  icon: IconName;
  /** What the button does, for screen readers. */
  label: string;
  onPress: () => void;
  onLongPress?: () => void;
  onPressOut?: () => void;
  color?: string;
  size?: number;
  /** A count over the icon; hidden while it is 0. */
  badge?: number;
  disabled?: boolean;
  /** Whether the part of the screen that the button shows and hides is open. */
  expanded?: boolean;
  /** The button's request is running: a spinner replaces the icon, and presses are ignored. */
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function IconButton({ icon, label, color, size, badge = 0, disabled = false, expanded, busy = false, style, ...presses }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={badge > 0 ? `${label}, ${badge}` : label}
      aria-busy={busy}
      aria-expanded={expanded}
      disabled={disabled}
      {...(!busy && presses)}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: accent().soft }, disabled && styles.disabled, style]}
    >
      {busy ? <ActivityIndicator size={size ?? 24} color={color ?? accent().ink} /> : <Icon name={icon} color={color} size={size} />}
      {badge > 0 && (
        <View style={styles.badge}>
          <Text maxFontSizeMultiplier={1} style={styles.count}>{badge > 99 ? '99+' : badge}</Text>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  disabled: { opacity: 0.4 },
  badge: {
    position: 'absolute',
    top: 4,
    left: 22,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.error,
  },
  count: { fontFamily: fonts.medium, fontSize: 10, lineHeight: 14, color: colors.white },
});
