import type { ComponentProps, ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BottomBar } from '@/components/feedback/BottomBar';
import { useKeyboardOpen } from '@/platform/keyboard';
import { colors, space } from '@/theme';
import { Button } from './Button';
import { WaitsFor } from './WaitsFor';

type Props = Pick<ComponentProps<typeof Button>, 'label' | 'onPress' | 'disabled' | 'busy'> &
  ComponentProps<typeof WaitsFor> & { children?: ReactNode };

// Above the keyboard of a phone held sideways there is only room for the field in which the user types.
const LOW = 250;

/**
 * The bar with a form's main button. While the keyboard is open, the bar shrinks to one row, and disappears on a phone held
 * sideways.
 */
export function FormFoot({ children, form, uploading = false, disabled = false, ...button }: Props) {
  const isTyping = useKeyboardOpen();
  const inRow = isTyping && children !== undefined;
  const { height } = useWindowDimensions();
  const off = disabled || uploading;
  if (isTyping && height < LOW) return null;
  return (
    <BottomBar style={[styles.foot, inRow && styles.row]}>
      {children}
      <View style={[styles.button, inRow && styles.short]}>
        {off && <WaitsFor form={form} uploading={uploading} />}
        <View>
          <Button {...button} disabled={off} />
          {/* A disabled button receives no press. This layer over it does, and shows which fields are missing. */}
          {off && form && <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={form.check} />}
        </View>
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingVertical: space.m, borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m, paddingVertical: space.s },
  button: { gap: space.s },
  short: { minWidth: 120, flexShrink: 1 },
});
