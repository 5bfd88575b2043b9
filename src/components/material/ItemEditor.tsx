import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Needed } from '@/components/fields/Needed';
import { CellField, quantityCell, QuantityField } from '@/components/fields/QuantityField';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { isAboveZero } from '@/domain/material/quantities';
import type { MaterialRequestItem } from '@/domain/material/types';
import { colors, radius, space, type } from '@/theme';
import { MaterialLine } from './MaterialLine';

export type Units = {
  units: readonly string[];
  /** Whether the quantity field accepts this text. `maxDigits` limits its length. */
  accepts?: (text: string) => boolean;
  maxDigits?: number;
  needsUnit?: boolean;
  /** Whether a quantity of 0 counts as missing. */
  needsQuantity?: boolean;
};

type Props = Units & {
  /** A line above the item that says where it comes from. */
  title: string;
  item: Pick<MaterialRequestItem, 'itemName' | 'part'>;
  /** The label of the field for the item's name. */
  label: string;
  /** Called when the user edits the item's name. Without it the name is read-only. */
  onName?: (text: string) => void;
  onRemove?: () => void;
  onLine: (line: number, key: 'partName' | 'unit' | 'quantity', value: string) => void;
  onAddLine: () => void;
  onRemoveLine: (line: number) => void;
};

/** Edits an item and the materials requested for it. The user can't remove the first material. */
export function ItemEditor({ title, item: { itemName, part }, label, onName, onRemove, onLine, onAddLine, onRemoveLine, ...row }: Props) {
  return (
    <View style={styles.card}>
      <Text style={type.small}>{title}</Text>
      <View style={styles.row}>
        {onName ? (
          <TextField multiline label={label} value={itemName} missing={!itemName?.trim()} onChangeText={onName} style={styles.fill} />
        ) : (
          <Text style={[type.label, styles.fill]}>{itemName}</Text>
        )}
        {onRemove && <IconButton icon="delete-outline" label="Delete item" onPress={onRemove} />}
      </View>
      {part.map((line, at) => (
        <MaterialLine
          key={at}
          first={at === 0}
          name={
            <Needed label="Material" missing={!line.partName?.trim()}>
              <CellField
                label="Material"
                placeholder="Enter Material"
                value={line.partName}
                onChangeText={(partName) => onLine(at, 'partName', partName)}
              />
            </Needed>
          }
          unit={
            <Needed label="Unit" missing={row.needsUnit === true && !line.unit}>
              <UnitList {...row} unit={line.unit} onPick={(unit) => onLine(at, 'unit', unit)} />
            </Needed>
          }
          quantity={
            <Needed label="Quantity" missing={!line.quantity || (row.needsQuantity === true && !isAboveZero(line.quantity))}>
              <QuantityField
                label="Quantity"
                value={String(line.quantity ?? '')}
                accepts={row.accepts}
                maxLength={row.maxDigits}
                onChangeText={(quantity) => onLine(at, 'quantity', quantity)}
              />
            </Needed>
          }
          onRemove={at > 0 ? () => onRemoveLine(at) : undefined}
        />
      ))}
      <Button kind="text" icon="plus" label="Add Material" style={styles.add} onPress={onAddLine} />
    </View>
  );
}

const UnitList = ({ units, unit, onPick }: Units & { unit: string; onPick: (unit: string) => void }) => (
  <FloatingList
    rows={units}
    text={(one) => one}
    isSelected={(one) => one === unit}
    search={units.length > 8}
    buttonLabel={`Unit ${unit || 'Select'}`}
    buttonStyle={[quantityCell.box, styles.unit]}
    button={() => (
      <>
        <Text numberOfLines={1} style={[type.body, styles.fill, !unit && styles.none]}>
          {unit || 'Select'}
        </Text>
        <Icon name="chevron-down" size={16} />
      </>
    )}
    onPick={onPick}
  />
);

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.quiet },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  fill: { flex: 1, minWidth: 0 },
  unit: { flexDirection: 'row', alignItems: 'center' },
  none: { color: colors.textFaint },
  add: { alignSelf: 'flex-end' },
});
