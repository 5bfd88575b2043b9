import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { QuantityField } from '@/components/fields/QuantityField';
import { useSheet } from '@/components/overlay/Sheet';
import { FittedText } from '@/components/FittedText';
import { PictureOverlay } from '@/components/PictureOverlay';
import { flexColumn, wrapIfLargeText } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import type { Amount } from '@/domain/money/decimal';
import { isPublished } from '@/domain/quotations/status';
import type { ItemField } from '@/domain/quotations/totals';
import type { QuoData, QuotationItem } from '@/domain/quotations/types';
import { colors, space, tag, tagColors, touch, type } from '@/theme';
import { shownNumber, shownProduct } from '@/domain/quotations/amounts';
import { ItemComments } from '@/components/quotations/ItemComments';
import { ItemHead } from '@/components/quotations/ItemHead';
import { ItemInfoSheet } from '@/components/quotations/ItemInfoSheet';
import { useItemThread } from '@/components/quotations/useItemThread';

export type UpdateItemValues = (
  categoryName: string,
  itemUid: string,
  field: ItemField,
  value: string,
  relatedUid?: string,
) => void;

type Props = {
  data: QuotationItem;
  quoData2: Pick<QuoData, 'isDraft' | 'projectId'>;
  compDetails?: Partial<CompanySettingDetails>;
  isEditable: boolean;
  /** The client has approved the item. */
  isApproved: boolean;
  /** The client reads the comments, too. */
  clientReads: boolean;
  updateItemValues: UpdateItemValues;
  /** Name of the item's group. */
  categoryName: string;
};

/** An item of a quotation with its details and comments, and the items that are priced with it. */
export function ItemCard({ data: item, quoData2: quotation, compDetails, isEditable, isApproved, clientReads, ...props }: Props) {
  const { updateItemValues, categoryName } = props;
  const { _uid, itemName = '', unit, relatedTo = [] } = item;
  const symbol = compDetails?.currencySymbol;
  const [talks, setTalks] = useState(false);
  const [picture, setPicture] = useState<string>();
  const info = useSheet();
  const thread = useItemThread(_uid, quotation.projectId);
  const count = thread.comments.data?.length ?? 0;
  const hasThread = isPublished(quotation);
  const change = (field: ItemField, relatedUid?: string) =>
    isEditable ? (value: string) => updateItemValues(categoryName, _uid, field, value, relatedUid) : undefined;

  return (
    <View style={styles.card}>
      <ItemHead item={item} onPicture={setPicture} />
      <Prices
        of={itemName}
        unit={unit}
        quantity={item.quantity}
        price={item.price}
        symbol={symbol}
        onQuantity={change('quantity')}
        onPrice={change('price')}
      />
      {isApproved && <Text style={styles.approved}>Approved by the client</Text>}
      {(item.isAdditionalInfo || hasThread) && (
        <View style={styles.buttons}>
          {item.isAdditionalInfo && <Button kind="text" label="Additional info" spoken={`Additional info on ${itemName}`} style={styles.info} onPress={info.open} />}
          {hasThread && (
            <IconButton
              icon={talks ? 'comment-text' : 'comment-text-outline'}
              label={`Comments on ${itemName}`}
              expanded={talks}
              color={talks ? colors.primary : colors.grey}
              badge={count}
              style={styles.comments}
              onPress={() => setTalks(!talks)}
            />
          )}
        </View>
      )}
      {talks && <ItemComments thread={thread} clientReads={clientReads} />}
      {relatedTo.map((related) => (
        <View key={related.itemUid} style={styles.related}>
          <ItemHead item={related} onPicture={setPicture} />
          <Prices
            of={related.itemName ?? ''}
            unit={related.unit || unit}
            quantity={related.relatedToQuantity}
            price={related.rate}
            symbol={symbol}
            onQuantity={change('relatedToQuantity', related.itemUid)}
            onPrice={change('rate', related.itemUid)}
          />
        </View>
      ))}
      {item.isAdditionalInfo && <ItemInfoSheet control={info} item={item} />}
      <PictureOverlay uri={picture} onClose={() => setPicture(undefined)} />
    </View>
  );
}

type PricesProps = {
  /** The item's name, for screen readers. */
  of: string;
  unit?: string;
  quantity: Amount;
  price: Amount;
  symbol?: string;
  /** Called with what the user types. Without these callbacks the values can't be edited. */
  onQuantity?: (text: string) => void;
  onPrice?: (text: string) => void;
};

const Prices = ({ of, unit, quantity, price, symbol, onQuantity, onPrice }: PricesProps) => (
  <View style={styles.prices}>
    <View style={styles.unit}>
      <Text style={type.small}>Unit</Text>
      <FittedText numberOfLines={1} style={[styles.value, onPrice && styles.besideField]}>
        {unit ?? ''}
      </FittedText>
    </View>
    <View style={styles.quantity}>
      <Text style={type.small}>Quantity</Text>
      <Value label={`Quantity of ${of}`} value={quantity} shown={shownNumber(quantity)} onChange={onQuantity} />
    </View>
    <View style={styles.price}>
      <Text style={type.small}>Price</Text>
      <Value label={`Price of ${of}`} value={price} shown={shownNumber(price, symbol)} onChange={onPrice} />
    </View>
    <View style={styles.amount}>
      <Text style={[type.small, styles.right]}>Amount</Text>
      <FittedText style={[styles.value, styles.total, onPrice && styles.besideField]}>{shownProduct(quantity, price, symbol)}</FittedText>
    </View>
  </View>
);

type ValueProps = { label: string; value: Amount; shown: string; onChange?: (text: string) => void };

const Value = ({ label, value, shown, onChange }: ValueProps) =>
  onChange ? (
    <QuantityField label={label} placeholder="" value={String(value ?? '')} onChangeText={onChange} />
  ) : (
    <FittedText style={styles.value}>{shown}</FittedText>
  );

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  prices: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.s },
  unit: flexColumn(2),
  quantity: flexColumn(3),
  price: flexColumn(4),
  amount: flexColumn(4),
  right: { textAlign: 'right' },
  value: { ...type.body, lineHeight: 24 },
  total: { fontFamily: type.label.fontFamily, textAlign: 'right' },
  besideField: { lineHeight: touch },
  approved: { ...tag, ...tagColors.green, alignSelf: 'flex-start' },
  buttons: { flexDirection: 'row', alignItems: 'center', marginVertical: -space.xs },
  info: { minHeight: 44, paddingHorizontal: 0 },
  comments: { marginLeft: 'auto' },
  related: { gap: space.s, paddingTop: space.m, marginTop: space.xs, borderTopWidth: 1, borderColor: colors.line },
});
