import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, Text } from 'react-native';
import { colors, radius, type } from '@/theme';

type Props = {
  label: string;
  onPress: () => void;
  /** Its request runs: presses are ignored. */
  busy?: boolean;
  /** Lies along the bottom edge of the screen. */
  bar?: boolean;
};

/** The one button that leads on, on each page of the sign-in. */
export function SignInButton({ label, onPress, busy = false, bar = false }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => (pressed || busy) && styles.dimmed}
    >
      <LinearGradient colors={['#4598BD', '#4598BD90']} start={[0, 0]} end={[1, 0]} style={[styles.button, bar && styles.bar]}>
        <Text style={styles.label}>{label}</Text>
      </LinearGradient>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: radius.field },
  bar: { minHeight: 56, borderRadius: 0 },
  dimmed: { opacity: 0.7 },
  label: { ...type.heading, color: colors.onSelected },
});
