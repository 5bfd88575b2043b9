import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { accent } from '@/components/accent';
import { FittedText } from '@/components/FittedText';
import { Icon, type IconName } from '@/components/Icon';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  label: string;
  icon: IconName;
  color?: string;
  /** The background of the circle behind the icon. */
  ground?: string;
  size?: number;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** One of a few choices side by side: an icon above its label. */
export const IconTile = ({ label, icon, size = 40, busy = false, style, onPress, ...look }: Props) => {
  const color = look.color ?? accent().ink;
  const ground = look.ground ?? accent().soft;
  const sign = Math.max(24, size / 2);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed, style]}
      onPress={busy ? undefined : onPress}
    >
      <View style={[styles.circle, { width: size, height: size, backgroundColor: ground }]}>
        {busy ? <ActivityIndicator size={sign} color={color} /> : <Icon name={icon} size={sign} color={color} />}
      </View>
      <FittedText style={styles.label}>{label}</FittedText>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  tile: { minWidth: 88, minHeight: touch, alignItems: 'center', gap: space.s, padding: space.s, borderRadius: radius.card },
  pressed: { backgroundColor: colors.surface },
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  label: { ...type.body, alignSelf: 'stretch', textAlign: 'center' },
});
