import { FlatList, StyleSheet, Text, View } from 'react-native';
import { wrapIfLargeText } from '@/components/textScale';
import type { Amount } from '@/domain/money/decimal';
import { asStored, exactProduct, plainProduct, shownNumber, withCurrencySymbol } from '@/domain/quotations/amounts';
import { itemsOf } from '@/domain/quotations/totals';
import type { QuotationCategory, QuotationItem } from '@/domain/quotations/types';
import { card, colors, space, type } from '@/theme';
import { Fact } from '@/components/Fact';
import { ItemHead } from './ItemHead';

type Props = {
  categories: QuotationCategory[] | undefined;
  /** Shows amounts as they are stored, and adds the items' names and related items. */
  forClient?: boolean;
};

/** Lists the items of one work order. */
export const OrderItems = ({ categories, forClient = false }: Props) => (
  <FlatList
    data={itemsOf(categories)}
    keyExtractor={({ _uid }) => _uid}
    renderItem={({ item }) => (forClient ? <ClientItem item={item} /> : <Item item={item} />)}
    ListEmptyComponent={<Text style={styles.none}>No items</Text>}
    contentContainerStyle={styles.list}
  />
);

const Item = ({ item: { image, itemdesc, unit, quantity, price } }: { item: QuotationItem }) => (
  <View style={styles.card}>
    <ItemHead item={{ image, itemdesc }} />
    <Facts unit={unit} quantity={quantity} price={shownNumber(price)} amount={exactProduct(quantity, price)} />
  </View>
);

const ClientItem = ({ item }: { item: QuotationItem }) => (
  <View style={styles.card}>
    <ItemHead item={item} />
    <ClientFacts unit={item.unit} quantity={item.quantity} price={item.price} />
    <RelatedItems of={item} />
  </View>
);

type Priced = { unit?: string; quantity: Amount; price: Amount; /** The currency symbol. */ symbol?: string };

export const ClientFacts = ({ unit, quantity, price, symbol = '' }: Priced) => (
  <Facts
    unit={unit}
    quantity={quantity}
    price={withCurrencySymbol(symbol, asStored(price) || '-')}
    amount={withCurrencySymbol(symbol, plainProduct(quantity, price))}
  />
);

/** Shows the items that are priced together with this item, in the format for clients. */
export const RelatedItems = ({ of: { relatedTo = [], unit }, symbol }: Pick<Priced, 'symbol'> & { of: QuotationItem }) =>
  relatedTo.map((related) => (
    <View key={related.itemUid} style={styles.related}>
      <ItemHead item={related} />
      <ClientFacts unit={related.unit || unit} quantity={related.relatedToQuantity} price={related.rate} symbol={symbol} />
    </View>
  ));

const Facts = ({ unit, quantity, price, amount }: Omit<Priced, 'price'> & { price: string; amount: string }) => (
  <View style={styles.facts}>
    <Fact share={0.6} label="Unit" text={unit ?? ''} />
    <Fact share={0.8} label="Quantity" text={asStored(quantity)} />
    <Fact share={1.2} label="Price" text={price} />
    <Fact share={1.4} label="Amount" text={amount} />
  </View>
);

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.m, padding: space.m, ...card },
  related: { gap: space.m, paddingTop: space.m, borderTopWidth: 1, borderColor: colors.line },
  // Keeps the values level although a long label may get smaller letters.
  facts: { flexDirection: 'row', alignItems: 'flex-end', rowGap: space.s, ...wrapIfLargeText() },
  none: { ...type.body, textAlign: 'center', color: colors.textSoft },
});
