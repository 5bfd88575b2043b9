import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { quantityCell } from '@/components/fields/QuantityField';
import { scaledLines } from '@/components/textScale';
import { nameParts } from '@/domain/material/inventory';
import { type Amount, exactText } from '@/domain/money/decimal';
import { card, colors, space, type } from '@/theme';

type Props = {
  itemsName: string | undefined;
  /** Shown if `itemsName` contains no name. */
  itemName?: string;
  /** Whether the user has typed a larger quantity than is possible. */
  exceeded: boolean;
  /** The item's quantities, shown side by side. */
  children: ReactNode;
};

/** An item in the forms that receive or issue material. */
export function StockItem({ itemsName, itemName, exceeded, children }: Props) {
  const { name, description } = nameParts(itemsName, itemName);
  return (
    <View style={styles.card}>
      <View>
        <Text style={type.heading}>{name || 'Item Name'}</Text>
        <Text style={[type.body, styles.soft]}>{description.trim() || 'Item description'}</Text>
      </View>
      <View style={styles.figures}>{children}</View>
      {exceeded && (
        <Text accessibilityLiveRegion="polite" style={styles.exceeded}>
          Quantity Exceeded!
        </Text>
      )}
    </View>
  );
}

export const Figure = ({ label, value }: { label: string; value: Amount }) => (
  <Column label={label}>
    <View style={[quantityCell.box, quantityCell.fixed]}>
      <Text numberOfLines={scaledLines(1)} style={type.body}>
        {exactText(value)}
      </Text>
    </View>
  </Column>
);

export const Column = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.column}>
    <FittedText style={type.small}>{label}</FittedText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card },
  soft: { color: colors.textSoft },
  // Keeps the fields on one line when a label needs two lines.
  figures: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  exceeded: { ...type.small, color: colors.error, textAlign: 'right' },
  column: { flex: 1, minWidth: 0, gap: space.xs },
});
