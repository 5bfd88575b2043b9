import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { after } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { Overlay } from './Overlay';
import { type SheetControl, createSheetControl } from './sheetControl';

export type { SheetControl } from './sheetControl';

export const useSheet = (): SheetControl => useState(createSheetControl)[0];

type Props = {
  control: SheetControl;
  /** Without it the sheet is as high as its content, up to nine tenths of the screen. */
  height?: number;
  title?: string;
  /** Whether a tap beside the sheet closes it. */
  closesOutside?: boolean;
  /** The sheet is gone, however it was closed. */
  onClosed?: () => void;
  children: ReactNode;
};

const TIME = 250;

export function Sheet({ control, height, title, closesOutside = true, onClosed, children }: Props) {
  const phase = useSyncExternalStore(control.subscribe, control.phase, control.phase);
  useEffect(() => {
    if (phase !== 'closing') return undefined;
    return after(TIME, () => {
      control.closed();
      onClosed?.();
    });
  }, [phase]);
  const close = () => control.close();
  return (
    <Overlay visible={phase !== 'closed'} onDismiss={close}>
      <Pressable testID="backdrop" style={styles.backdrop} onPress={closesOutside ? close : undefined} />
      <View style={[styles.sheet, { height }]}>
        <View style={styles.handle} />
        {title !== undefined && <Text style={styles.title}>{title}</Text>}
        {children}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.backdrop },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '90%',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  handle: { alignSelf: 'center', width: 32, height: 4, margin: space.m, borderRadius: 2, backgroundColor: colors.outline },
  title: { ...type.title, paddingHorizontal: space.l, paddingBottom: space.s },
});
