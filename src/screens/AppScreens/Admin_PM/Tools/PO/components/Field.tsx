import { StyleSheet, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { flexColumn, scaledLines as scaled } from '@/components/textScale';
import { colors, space, type } from '@/theme';

type Props = {
  label: string;
  value: string;
  /** A longer value is cut; without it, it takes the lines that it needs. */
  lines?: number;
  /** Its share of the row. */
  flex?: number;
};

export const Field = ({ label, value, lines, flex = 1 }: Props) => (
  <View style={[styles.field, flexColumn(flex)]}>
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
