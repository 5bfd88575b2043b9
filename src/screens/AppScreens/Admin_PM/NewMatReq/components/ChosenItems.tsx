import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { addLine, changeItem, removeLine, withValue } from '@/domain/material/draft';
import type { ItemMasterEntry, MaterialRequestItem, MaterialRequestQuotationItem } from '@/domain/material/types';
import { card, colors, space, type } from '@/theme';
import { FinalItemComponent } from './FinalItemComponent';
import { ItemTitle } from './ItemTitle';
import { OutsideLines } from './OutsideLines';
import { stackedAboveNext } from './SuggestedName';

type Props<Item> = {
  items: readonly Item[];
  setItems: (change: (before: Item[]) => Item[]) => void;
  itemMasterItems: readonly ItemMasterEntry[];
};

type QuotationProps = Props<MaterialRequestQuotationItem> & { getOrderHistory: (itemUid: string) => void };

/** Lists the request's items that come from work orders. */
export const QuotationItems = ({ items, setItems, ...shared }: QuotationProps) => (
  <Section title="From Quotation" place={0}>
    {items.map((item, at) => (
      <View key={item._id} style={[styles.item, at > 0 && styles.ruled, stackedAboveNext(at)]}>
        <FinalItemComponent
          {...shared}
          item={item}
          index={at}
          delFromQuotationItem={(index) => setItems((before) => before.toSpliced(index, 1))}
          modifyNoOfFromQuotationItem={(add, index, line = 0) =>
            setItems((before) => (add ? addLine(before, index) : removeLine(before, index, line)))
          }
          updateDataOfItemOnMainPage={(...edit) => setItems((before) => withValue(before, ...edit))}
        />
      </View>
    ))}
  </Section>
);

/** Lists the request's items that are in no work order. */
export const OutsideItems = ({ items, setItems, itemMasterItems }: Props<MaterialRequestItem>) => (
  <Section title="Outside Quotation" place={1}>
    {items.map((item, at) => (
      <View key={at} style={[styles.item, at > 0 && styles.ruled, stackedAboveNext(at)]}>
        <View style={styles.title}>
          <ItemTitle item={item} />
          <IconButton icon="delete-outline" label="Delete item" onPress={() => setItems((before) => before.toSpliced(at, 1))} />
        </View>
        <OutsideLines
          item={item}
          index={at}
          itemMasterItems={itemMasterItems}
          updateDataOfItem={(...edit) => setItems((before) => withValue(before, ...edit))}
          modifyNoOfMaterial={(add, index, line = 0) =>
            setItems((before) =>
              add ? addLine(changeItem(before, index, { unit: '', quantity: '' }), index) : removeLine(before, index, line),
            )
          }
        />
      </View>
    ))}
  </Section>
);

const Section = ({ title, place, children }: { title: string; place: number; children: ReactNode[] }) =>
  children.length > 0 && (
    <View style={[styles.section, stackedAboveNext(place)]}>
      <Text accessibilityRole="header" style={type.heading}>
        {title}
      </Text>
      {children}
    </View>
  );

const styles = StyleSheet.create({
  section: {
    gap: space.m,
    marginHorizontal: -space.s,
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  item: { gap: space.s },
  ruled: { paddingTop: space.l, borderTopWidth: 1, borderColor: colors.line },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
