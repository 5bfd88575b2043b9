/*
 * Puts a legal text under a title in a sheet of fixed height. The caller opens and closes it
 * through `control`.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { colors, fonts } from '@/theme';

/**
 * `Text` is the component with the legal text, not the one from React Native. The capital letter
 * matters, because JSX takes a lower-case tag for a built-in element.
 */
type Props = { control: SheetControl; title: string; Text: ComponentType };

export const LegalSheet = ({ control, title, Text }: Props) => (
  <Sheet control={control} height={500} title={title} style={styles.sheet} titleStyle={styles.title}>
    <View style={styles.text}>
      <Text />
    </View>
  </Sheet>
);

/**
 * `flex: 1` gives the text the height that the sheet leaves, so a scroll view inside has a bounded
 * area to scroll in.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  title: { paddingHorizontal: 20, paddingBottom: 10, fontFamily: fonts.bold, fontSize: 16, lineHeight: 24, color: colors.black },
  text: { flex: 1, marginHorizontal: 20 },
});
