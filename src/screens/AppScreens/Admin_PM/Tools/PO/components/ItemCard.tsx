import { StyleSheet, Text, View } from 'react-native';
import { wrapIfLargeText } from '@/components/textScale';
import { exactText, times, withCommas } from '@/domain/money/decimal';
import type { PoItem } from '@/domain/orders/types';
import { card, colors, space, type } from '@/theme';
import type { PriceWriter } from '../texts';
import { Field } from './Field';

type Props = { item: PoItem; position: number; /** Whether to show the quoted amounts beside the vendor's. */ showsBoq: boolean; price: PriceWriter };

export function ItemCard({ item, position, showsBoq, price }: Props) {
  const { itemsName, unit = '-', quantity, vendor_rate, ActualQuantity, boqRate } = item;
  const amount = times(quantity, vendor_rate);
  const vendor = (
    <>
      <Field label="Vendor Qty " value={exactText(quantity)} flex={0.8} />
      <Field label="Vendor Price" value={price(withCommas(vendor_rate))} />
      <Field label="Vendor Amount" value={price(withCommas(amount, showsBoq ? undefined : 2))} flex={1.3} />
    </>
  );
  const budget = <Field label="Budget" value="-" flex={0.6} />;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.position}>{`S.no ${position}`}</Text>
        {!showsBoq && <Field label="UOM" value={unit} flex={0.3} />}
        <Field label="Description" value={itemsName} />
      </View>
      {showsBoq && (
        <View style={styles.row}>
          <Field label="UOM" value={unit} flex={0.6} />
          <Field label="BOQ Qty" value={exactText(ActualQuantity)} flex={0.8} />
          <Field label="BOQ Rate" value={price(exactText(boqRate))} />
          <Field label="BOQ Amount" value={price(withCommas(times(boqRate, ActualQuantity)))} flex={1.3} />
        </View>
      )}
      <View style={styles.row}>
        {showsBoq && budget}
        {vendor}
        {!showsBoq && budget}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card, backgroundColor: colors.white },
  row: { flexDirection: 'row', gap: space.s, ...wrapIfLargeText() },
  position: { ...type.small, minWidth: 44 },
});
