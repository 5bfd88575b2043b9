import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, Text } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { colors, radius, type } from '@/theme';

type Props = {
  label: string;
  onPress: () => void;
  /** Its request runs: presses are ignored. */
  busy?: boolean;
  /** Lies along the bottom edge of the screen. */
  bar?: boolean;
  /** The darker look of the sign-in in two steps. */
  deep?: boolean;
};

// The label stands on the darker part of the deep one.
const light = { colors: [colors.client, `${colors.client}90`], end: { x: 1, y: 0 } } as const;
const dark = { colors: ['#3AB1CB', '#3B5998'], end: { x: 0.7, y: 0 } } as const;

/** The one button that leads on, on each page of the sign-in. */
export function SignInButton({ label, onPress, busy = false, bar = false, deep = false }: Props) {
  const button = (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => (pressed || busy) && styles.dimmed}
    >
      <LinearGradient {...(deep ? dark : light)} start={{ x: 0, y: 0 }} style={[styles.button, bar && styles.bar]}>
        <Text style={[styles.label, deep && styles.onDark]}>{label}</Text>
      </LinearGradient>
    </Pressable>
  );
  return bar ? <BottomBar>{button}</BottomBar> : button;
}

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: radius.field },
  bar: { minHeight: 56, borderRadius: 0 },
  dimmed: { opacity: 0.7 },
  label: { ...type.heading, color: colors.onSelected },
  onDark: { color: colors.white },
});
