import { type RouteProp, useRoute } from '@react-navigation/native';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { HtmlView } from '@/components/html/HtmlView';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { itemsOf } from '@/domain/quotations/totals';
import type { QuotationItem } from '@/domain/quotations/types';
import type { StaffRoutes } from '@/navigation/routes';
import { colors, radius, space, type } from '@/theme';
import { exactProduct, shownNumber } from './amounts';
import { Fact } from './components/Fact';

/** The items of one work order. */
export function WOItemCard() {
  const { data } = useRoute<RouteProp<StaffRoutes, 'WOItem_Card'>>().params;
  return (
    <Screen title={data.workOrderNo}>
      <FlatList
        data={itemsOf(data.categories)}
        keyExtractor={({ _uid }) => _uid}
        renderItem={({ item }) => <Item item={item} />}
        ListEmptyComponent={<Text style={styles.none}>No items</Text>}
        contentContainerStyle={styles.list}
      />
    </Screen>
  );
}

const Item = ({ item: { image, itemdesc, unit, quantity, price } }: { item: QuotationItem }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Picture uri={image} style={styles.picture} />
      <View style={styles.description}>
        <HtmlView html={itemdesc} />
      </View>
    </View>
    <View style={styles.facts}>
      <Fact share={0.6} label="Unit" text={unit ?? ''} />
      <Fact share={0.8} label="Quantity" text={String(quantity ?? '')} />
      <Fact share={1.2} label="Price" text={shownNumber(price)} />
      <Fact share={1.4} label="Amount" text={exactProduct(quantity, price)} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.m, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card },
  head: { flexDirection: 'row', gap: space.m },
  picture: { width: 69, height: 69, borderRadius: radius.field },
  description: { flex: 1 },
  facts: { flexDirection: 'row' },
  none: { ...type.body, textAlign: 'center', color: colors.textSoft },
});
