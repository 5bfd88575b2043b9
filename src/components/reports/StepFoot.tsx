import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/feedback/BottomBar';
import { isLargeText, wrapIfLargeText } from '@/components/textScale';
import { colors, space } from '@/theme';

type Step = ComponentProps<typeof Button>;

/** The bar with the "back" and "next" buttons of a report's step. */
export const StepFoot = ({ back, next }: { back: Step; next: Step }) => (
  <BottomBar style={styles.foot}>
    <Button kind="outlined" {...back} style={styles.button} />
    <Button {...next} style={styles.button} />
  </BottomBar>
);

const styles = StyleSheet.create({
  foot: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.m, padding: space.l, borderTopWidth: 1, borderColor: colors.line },
  // In large text, each button is as wide as its label needs.
  button: isLargeText() ? { flexGrow: 1 } : { flex: 1 },
});
