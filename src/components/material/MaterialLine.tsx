import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { raised } from '@/components/fields/Suggestions';
import { colors, space, type } from '@/theme';

type Props = {
  /** The first line also shows the captions of the columns, for all lines. */
  first: boolean;
  name: ReactNode;
  unit: ReactNode;
  quantity: ReactNode;
  onRemove?: () => void;
};

/** The fields of one material. The name has a row of its own, because small phones have no space beside it. */
export const MaterialLine = ({ first, name, unit, quantity, onRemove }: Props) => (
  <View style={styles.line}>
    {first && <Text style={type.small}>Material</Text>}
    {/* The list of suggestions for the name covers the fields below. */}
    <View style={[styles.row, styles.over]}>
      <View style={styles.fill}>{name}</View>
      {onRemove && <IconButton icon="minus-circle-outline" label="Remove material" color={colors.error} onPress={onRemove} />}
    </View>
    {first && (
      <View style={styles.row}>
        <Text style={[type.small, styles.fill]}>Unit</Text>
        <Text style={[type.small, styles.fill]}>Quantity</Text>
      </View>
    )}
    <View style={styles.row}>
      <View style={styles.fill}>{unit}</View>
      <View style={styles.fill}>{quantity}</View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  line: { gap: space.xs, paddingBottom: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  over: raised(),
  fill: { flex: 1, minWidth: 0 },
});
