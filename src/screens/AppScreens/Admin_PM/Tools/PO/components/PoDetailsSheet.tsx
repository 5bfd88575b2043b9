import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { joinCurrencySign } from '@/components/fitting';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import { exactText, times, withCommas } from '@/domain/money/decimal';
import { getGrandTotal, getGst, getNetTotal, getTotalMargin, marginOf } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { colors, fonts, space, type } from '@/theme';
import type { PriceWriter } from '../texts';

type Props = { control: SheetControl; order: Partial<PurchaseOrderRecord>; price: PriceWriter };

/** Shows how the total of an order is calculated. */
export function PoDetailsSheet({ control, order, price }: Props) {
  const { height } = useWindowDimensions();
  const { item = [], additionalInfo = [], additionalCost } = order;
  const net = price(exactText(getNetTotal(item, additionalInfo)));
  return (
    <Sheet control={control} height={height / 2} title="PO Details">
      <ScrollView contentContainerStyle={styles.content}>
        <Row head cells={['Description', 'Amount', 'Budget', 'Margin']} />
        {item.map((row, at) => (
          <Row
            key={at}
            cells={[row.itemsName, price(withCommas(times(row.quantity, row.vendor_rate))), '-', price(exactText(marginOf(row)))]}
          />
        ))}
        <Row head cells={['Total', net, '-', price(exactText(getTotalMargin(item)))]} />
        <View style={styles.sums}>
          <Sum label="PO Value :" value={net} />
          <Sum label="GST/Taxes:" value={price(exactText(getGst(item, additionalInfo)))} />
          <Sum strong label="Final PO Value" value={price(exactText(getGrandTotal(item, additionalInfo, additionalCost)))} />
        </View>
      </ScrollView>
    </Sheet>
  );
}

const Row = ({ cells, head = false }: { cells: string[]; head?: boolean }) => (
  <View style={styles.row}>
    {cells.map((text, at) => (
      <FittedText key={at} numberOfLines={at === 0 ? scaledLines(1) : undefined} style={[styles.cell, columns[at], head && styles.head]}>
        {text}
      </FittedText>
    ))}
  </View>
);

const Sum = ({ label, value, strong = false }: { label: string; value: string; strong?: boolean }) => (
  <View style={styles.sum}>
    <Text style={strong ? type.label : type.body}>{label}</Text>
    <Text style={strong ? type.label : type.body}>{joinCurrencySign(value)}</Text>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xl },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  cell: { ...type.small, color: colors.text },
  head: { fontFamily: fonts.medium },
  sums: { gap: space.s, paddingTop: space.m, borderTopWidth: 1, borderColor: colors.line },
  sum: { flexDirection: 'row', justifyContent: 'space-between', gap: space.m },
});

const columns = [{ flex: 1.4 }, { flex: 1.2, textAlign: 'right' }, { flex: 0.6, textAlign: 'center' }, { flex: 0.9, textAlign: 'right' }] as const;
