import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { CardRows } from '@/components/tasks/list/FoldingCard';
import { scaledLines } from '@/components/textScale';
import { isExhausted, type Offer, partBalance, pickedItem } from '@/domain/material/picking';
import { balanceOf } from '@/domain/material/quantities';
import type { MaterialPart, MaterialRequestQuotationItem } from '@/domain/material/types';
import type { OfferedWorkOrder } from '@/domain/material/workOrders';
import { type Amount, exactText } from '@/domain/money/decimal';
import { card, colors, space, touch, type } from '@/theme';
import { ItemTitle } from './ItemTitle';
import { Figure } from './MaterialRows';

type Choosing = {
  onSelect: (item: MaterialRequestQuotationItem) => void;
  /** Returns whether the item with this id is ticked. */
  CheckMyId: (id: string) => boolean;
};
type Opening = { /** All groups open when this becomes true, and close when it becomes false. */ preOpened: boolean };

export function WorkOrderItem({ item: { workOrderNo, groups }, ...props }: Choosing & Opening & { item: OfferedWorkOrder }) {
  if (groups.length === 0) return null;
  return (
    <View style={styles.card}>
      <Text numberOfLines={scaledLines(1)} accessibilityRole="header" style={styles.number}>
        {workOrderNo}
      </Text>
      {groups.map((group, at) => (
        <CategotyCardItem key={at} data={group} {...props} />
      ))}
    </View>
  );
}

type GroupProps = Choosing & Opening & { data: OfferedWorkOrder['groups'][number] };

function CategotyCardItem({ data: { name, offers }, preOpened, ...choosing }: GroupProps) {
  const [state, setState] = useState({ preOpened, open: preOpened });
  if (state.preOpened !== preOpened) setState({ preOpened, open: preOpened });
  const { open } = state;
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        aria-expanded={open}
        style={({ pressed }) => [styles.group, pressed && styles.pressed]}
        onPress={() => setState({ preOpened, open: !open })}
      >
        <Icon name={open ? 'chevron-down-circle-outline' : 'chevron-right-circle-outline'} size={20} color={colors.primary} />
        <View style={styles.fill}>
          <Text numberOfLines={scaledLines(1)} style={type.label}>
            {name}
          </Text>
          <Text style={type.small}>Item and Desc.</Text>
        </View>
        <FittedText style={styles.unit}>UOM</FittedText>
        <FittedText style={styles.quantity}>Total Qty</FittedText>
      </Pressable>
      {open && <CardRows rows={offers} drawRow={(offer) => <ItemCard key={offer.item._id} offer={offer} {...choosing} />} />}
    </View>
  );
}

function ItemCard({ offer, onSelect, CheckMyId }: Choosing & { offer: Offer }) {
  const { item, bomItems, myParts, ordered } = offer;
  const { _id, itemName, itemdesc, unit, quantity } = item;
  const ticked = CheckMyId(_id);
  const disabled = isExhausted(offer);
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Pressable
          accessibilityRole="checkbox"
          accessibilityLabel={itemName || itemdesc}
          aria-checked={ticked}
          disabled={disabled}
          style={styles.choice}
          onPress={() => onSelect(pickedItem(offer))}
        >
          <Icon
            name={ticked ? 'checkbox-marked' : 'checkbox-blank-outline'}
            color={disabled ? colors.lightGrey : colors.primary}
          />
          <ItemTitle item={item} bar="- " style={disabled && styles.faint} />
        </Pressable>
        <Amounts unit={unit} quantity={quantity} />
      </View>
      {bomItems.map((part) => (
        <View key={part.itemId} style={styles.part}>
          <PartLine part={part} quantity={part.copyQuantity} />
          <Figures balance={exactText(partBalance(part))} ordered={part.pendingQuantity} />
        </View>
      ))}
      {bomItems.length === 0 && (
        <>
          <Figures balance={exactText(balanceOf(quantity, ordered))} ordered={ordered} />
          {myParts.map((part, at) => (
            <PartLine key={at} part={part} quantity={part.quantity} />
          ))}
        </>
      )}
    </View>
  );
}

const Amounts = ({ unit, quantity }: { unit?: string; quantity: Amount }) => (
  <>
    <FittedText numberOfLines={1} style={styles.unit}>
      {unit ?? ''}
    </FittedText>
    <FittedText numberOfLines={1} style={styles.quantity}>
      {exactText(quantity)}
    </FittedText>
  </>
);

const PartLine = ({ part: { partName, unit }, quantity }: { part: MaterialPart; quantity: Amount }) => (
  <View style={[styles.row, styles.indented]}>
    <Text style={[type.label, styles.fill]}>{partName}</Text>
    <Amounts unit={unit} quantity={quantity} />
  </View>
);

const Figures = ({ balance, ordered }: { balance: string; ordered: number }) => (
  <View style={[styles.figures, styles.indented]}>
    <Figure>{`Balance ${balance}`}</Figure>
    <Figure>{`Ordered ${ordered}`}</Figure>
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, overflow: 'hidden' },
  number: { ...type.heading, paddingHorizontal: space.m, paddingVertical: space.s, color: colors.primary, backgroundColor: colors.selected },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    backgroundColor: colors.surface,
  },
  pressed: { backgroundColor: colors.selected },
  fill: { flex: 1, minWidth: 0 },
  item: { gap: space.xs, paddingHorizontal: space.m, paddingVertical: space.s, borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  faint: { color: colors.textSoft },
  unit: { ...type.small, width: 48 },
  quantity: { ...type.small, width: 56, textAlign: 'right' },
  indented: { paddingLeft: 32 },
  part: { gap: space.xs },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
});
