import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { nameOfItem } from '@/domain/material/reportItems';
import type { WorkOrderItem } from '@/domain/material/types';
import { type Amount, exactText } from '@/domain/money/decimal';
import { colors, space, touch, type } from '@/theme';

type Props = { item: WorkOrderItem; /** A number at the end of the row; "-" if the user may not see it. */ figure: Amount; ticked: boolean; onToggle: () => void };

/** Shows an item of a work order with a checkbox. */
export const ItemTick = ({ item, figure, ticked, onToggle }: Props) => (
  <View style={styles.item}>
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={nameOfItem(item)}
      aria-checked={ticked}
      style={styles.box}
      onPress={onToggle}
    >
      <Icon name={ticked ? 'checkbox-marked' : 'checkbox-blank-outline'} color={colors.primary} />
    </Pressable>
    <Text style={[type.body, styles.name]}>{nameOfItem(item)}</Text>
    <Text style={styles.unit}>{item.unit}</Text>
    <Text style={styles.figure}>{figure === undefined ? '-' : exactText(figure)}</Text>
  </View>
);

const styles = StyleSheet.create({
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingVertical: space.s,
    paddingRight: space.m,
    borderTopWidth: 1,
    borderColor: colors.line,
  },
  box: { width: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, minWidth: 0 },
  unit: { ...type.small, width: 48 },
  figure: { ...type.small, width: 56, textAlign: 'right' },
});
