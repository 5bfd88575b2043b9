import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { useKeyboardOpen } from '@/platform/keyboard';
import { colors, space } from '@/theme';
import { Button } from './Button';

type Props = Pick<ComponentProps<typeof Button>, 'label' | 'onPress' | 'disabled' | 'busy'> & { children?: ReactNode };

/** Leads on from a form; always in sight, in one row while the keyboard takes the room. */
export function FormFoot({ children, ...button }: Props) {
  const inRow = useKeyboardOpen() && children !== undefined;
  return (
    <BottomBar style={[styles.foot, inRow && styles.row]}>
      {children}
      <Button {...button} style={inRow && styles.short} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingVertical: space.m, borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m, paddingVertical: space.s },
  short: { minWidth: 120 },
});
