import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { FittedText } from '@/components/FittedText';
import type { RequestedItem } from '@/domain/tasks/types';
import { card, colors, radius, space, type } from '@/theme';

const filters = [{ name: 'All' }, { name: 'From Quotation' }, { name: 'Outside Quotation' }];

/** Lists the requested material by its source. `items` is missing until the request is loaded. */
export function RequestedItems({ items }: { items?: RequestedItem[] }) {
  const [chosen, setChosen] = useState(0);
  const groups = [
    { title: filters[1].name, rows: items?.filter(({ isFromBOQ }) => isFromBOQ) ?? [] },
    { title: filters[2].name, rows: items?.filter(({ isFromBOQ }) => !isFromBOQ) ?? [] },
  ].filter(({ rows }, at) => rows.length > 0 && (chosen === 0 || chosen === at + 1));
  return (
    <View style={styles.section}>
      <View style={styles.filters}>
        <Chips inset={space.l} chipsArr={filters} selectedIndex={chosen} setSelectedIndex={setChosen} />
      </View>
      {items && (
        <View style={styles.box}>
          {groups.map(({ title, rows }) => (
            <View key={title}>
              {chosen === 0 && (
                <Text accessibilityRole="header" style={styles.title}>
                  {title}
                </Text>
              )}
              {rows.map((item, at) => (
                <Item key={item._id ?? at} item={item} first={at === 0} />
              ))}
            </View>
          ))}
          {groups.length === 0 && <Text style={styles.empty}>No Items</Text>}
        </View>
      )}
    </View>
  );
}

function Item({ item, first }: { item: RequestedItem; first: boolean }) {
  const { itemName, itemDes, itemdesc, unit, quantity, part = [] } = item;
  return (
    <View style={[styles.item, !first && styles.line]}>
      <Text style={type.body}>
        {Boolean(itemName) && <Text style={type.label}>{`${itemName} - `}</Text>}
        {itemDes || itemdesc}
      </Text>
      {part.length === 0 ? (
        <View style={styles.row}>
          <Text style={styles.cell}>{`UOM: ${unit ?? '-'}`}</Text>
          <Text style={styles.cell}>{`QTY: ${quantity ?? '-'}`}</Text>
        </View>
      ) : (
        <>
          <View style={styles.row}>
            <Text style={[styles.heading, styles.wide]}>Material</Text>
            <Text style={[styles.heading, styles.narrow]}>Unit</Text>
            <Text style={[styles.heading, styles.narrow]}>Quantity</Text>
          </View>
          {part.map((material, at) => (
            <View key={at} style={styles.row}>
              <View style={[styles.cell, styles.wide]}>
                <FittedText style={type.body}>{material.partName}</FittedText>
              </View>
              <View style={[styles.cell, styles.narrow]}>
                <FittedText numberOfLines={1} style={type.body}>
                  {material.unit}
                </FittedText>
              </View>
              <View style={[styles.cell, styles.narrow]}>
                <FittedText style={type.body}>{String(material.quantity ?? '-')}</FittedText>
              </View>
            </View>
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.m },
  filters: { marginHorizontal: -space.l },
  box: { ...card, overflow: 'hidden' },
  title: { ...type.label, paddingHorizontal: space.m, paddingVertical: space.s, backgroundColor: colors.surface },
  item: { gap: space.s, padding: space.m },
  line: { borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', gap: space.s },
  // Aligns the heading with the texts of its column.
  heading: { ...type.small, paddingHorizontal: space.s },
  cell: {
    ...type.body,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderRadius: radius.field,
    overflow: 'hidden',
    backgroundColor: colors.quiet,
  },
  wide: { flex: 2 },
  narrow: { flex: 1 },
  empty: { ...type.body, padding: space.l, textAlign: 'center', color: colors.textSoft },
});
