import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { colors, space } from '@/theme';

type Props = { label: string; onPress: () => void; disabled?: boolean; children?: ReactNode };

/** Leads on from a step; always in sight. */
export const StepFoot = ({ children, disabled, ...button }: Props) => (
  <View style={styles.foot}>
    {children}
    <Button {...button} disabled={disabled} style={disabled && styles.disabled} />
  </View>
);

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingVertical: space.m, borderTopWidth: 1, borderColor: colors.line },
  disabled: { backgroundColor: colors.textSoft },
});
