import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SearchPicker } from '@/components/create/SearchPicker';
import { FittedText } from '@/components/FittedText';
import { quantityCell } from '@/components/fields/QuantityField';
import { Icon } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { materialUnits } from '@/domain/material/units';
import { staticList } from '@/services/loading';
import { colors, type } from '@/theme';

const units = staticList([...materialUnits]);

type Props = {
  unit: string;
  /** If missing, the unit can only be read. */
  onPick?: (unitId: string) => void;
  style?: StyleProp<ViewStyle>;
};

export function UnitButton({ unit, onPick, style }: Props) {
  const sheet = useSheet();
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Unit ${unit || 'Select'}`}
        disabled={!onPick}
        style={[quantityCell.box, styles.button, !onPick && quantityCell.fixed, style]}
        onPress={sheet.open}
      >
        <FittedText numberOfLines={1} style={[type.body, styles.text, !unit && styles.none]}>
          {unit || 'Select'}
        </FittedText>
        {onPick && <Icon name="chevron-down" size={16} />}
      </Pressable>
      <Sheet control={sheet} height={432}>
        <SearchPicker
          title="Select Unit"
          list={units}
          text={({ name }) => name}
          onClose={() => sheet.close()}
          onPick={({ id }) => {
            onPick?.(id);
            sheet.close();
          }}
        />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  none: { color: colors.textFaint },
});
