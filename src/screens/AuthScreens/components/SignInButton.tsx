import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, StyleSheet, Text } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { colors, radius, type } from '@/theme';

type Props = {
  label: string;
  onPress: () => void;
  /** The button's request is running, so the button ignores presses. */
  busy?: boolean;
  /** Shows the button as a bar along the bottom edge of the screen. */
  bar?: boolean;
  /** Uses the darker colours of the two-step sign-in. */
  deep?: boolean;
};

// The dark gradient ends early, so that the white label lies on its darker part.
const light = { colors: [colors.client, `${colors.client}90`], end: { x: 1, y: 0 } } as const;
const dark = { colors: ['#3AB1CB', '#3B5998'], end: { x: 0.7, y: 0 } } as const;

/** The main button of every sign-in page. */
export function SignInButton({ label, onPress, busy = false, bar = false, deep = false }: Props) {
  const button = (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      onPress={busy ? undefined : onPress}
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
