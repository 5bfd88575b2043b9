import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/components/ScreenHeader';
import { colors, space } from '@/theme';

type Props = { title: string; step: number; steps: number; onBack: () => void };

/** Says what the steps lead to, and how far one has come. */
export const StepHeader = ({ title, step, steps, onBack }: Props) => (
  <>
    <ScreenHeader title={title} onBack={onBack} />
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={`Step ${step} of ${steps}`}
      accessibilityValue={{ min: 0, max: steps, now: step }}
      style={styles.steps}
    >
      {Array.from({ length: steps }, (_, at) => (
        <View key={at} style={[styles.step, at < step && styles.reached]} />
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', gap: space.xs, paddingHorizontal: space.l, paddingBottom: space.s },
  step: { flex: 1, height: space.xs, borderRadius: space.xs / 2, backgroundColor: colors.line },
  reached: { backgroundColor: colors.primary },
});
