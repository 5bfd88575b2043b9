import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import type { QuoData } from '@/domain/quotations/types';
import { colors, space, touch, type } from '@/theme';

const options = [
  ['designFeeRoom', 'Design Fees/Room'],
  ['Makeyourdesignfees', 'Make your design fees inclusive'],
  ['Donotshowdesign', 'Do not show design fees'],
] as const;

/**
 * Shows how the quotation charges for the design. The user can't change it here. A selected option always shows the fee for a
 * room: quotations have no other amount for the design.
 */
export const DesignFees = ({ quoData: { designFee } }: { quoData: QuoData }) => (
  <View style={styles.list}>
    {options.map(([key, title]) => {
      const chosen = designFee?.[key] !== undefined && designFee[key] !== null;
      return (
        <View key={key} accessible accessibilityRole="radio" aria-checked={chosen} style={[styles.row, !chosen && styles.faint]}>
          <Icon name={chosen ? 'radiobox-marked' : 'radiobox-blank'} color={chosen ? '#176091' : colors.grey} />
          <Text style={styles.title}>{title}</Text>
          {chosen && <Text style={type.label}>{designFee?.designFeeRoom}</Text>}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  list: { padding: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch },
  faint: { opacity: 0.5 },
  title: { ...type.body, flex: 1 },
});
