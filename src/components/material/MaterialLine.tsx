import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { colors, space, type } from '@/theme';

type Props = {
  /** It has the captions for those that follow. */
  first: boolean;
  name: ReactNode;
  unit: ReactNode;
  quantity: ReactNode;
  onRemove?: () => void;
};

/** The fields of one material. Its name needs the whole width of a small phone. */
export const MaterialLine = ({ first, name, unit, quantity, onRemove }: Props) => (
  <View style={styles.line}>
    {first && <Text style={type.small}>Material</Text>}
    {/* Suggestions for the name hang over the next fields. */}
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
  over: { zIndex: 1 },
  fill: { flex: 1, minWidth: 0 },
});
