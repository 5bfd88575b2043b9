import { StyleSheet, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { flexColumn, scaledLines as scaled } from '@/components/textScale';
import { colors, space, type } from '@/theme';

type Props = {
  label: string;
  value: string;
  /** Number of lines after which a long value is cut off. Default: no limit. */
  lines?: number;
  /** The field's share of the row's width. */
  flex?: number;
};

export const Field = ({ label, value, lines, flex = 1 }: Props) => (
  <View style={[styles.field, flexColumn(flex, value)]}>
    <FittedText style={styles.label}>{label}</FittedText>
    <FittedText numberOfLines={lines && scaled(lines)} style={styles.value}>
      {value}
    </FittedText>
  </View>
);

const styles = StyleSheet.create({
  field: { gap: space.xs / 2 },
  label: type.small,
  value: { ...type.small, fontFamily: type.label.fontFamily, color: colors.text },
});
