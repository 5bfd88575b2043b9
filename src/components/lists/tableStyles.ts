import { StyleSheet } from 'react-native';
import { colors, space } from '@/theme';

/** Styles for a table: the line with the headings, and rows that the user can press. */
export const table = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 52,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  headings: { minHeight: 36, backgroundColor: colors.surface },
  pressed: { backgroundColor: colors.selected },
});
