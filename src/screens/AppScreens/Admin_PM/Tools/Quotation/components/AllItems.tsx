import { StyleSheet, Text } from 'react-native';
import { TypingList } from '@/components/lists/TypingList';
import type { CompanySettingDetails } from '@/domain/company/types';
import { approvedItems } from '@/domain/quotations/status';
import { amountsOf, groupsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationCategory, QuotationItem } from '@/domain/quotations/types';
import { colors, space, type } from '@/theme';
import { ItemCard, type UpdateItemValues } from './ItemCard';

type Row = { key: string; /** The group's name. */ group: string; /** Not set in the row that shows the group's name. */ item?: QuotationItem };

const rowsOf = (categories: QuotationCategory[] | undefined): Row[] =>
  groupsOf(categories).flatMap(({ name, item }, at) => [
    { key: `group ${at}`, group: name },
    ...(item ?? []).map((one) => ({ key: one._uid, group: name, item: one })),
  ]);

type Props = {
  quoData: QuoData;
  /** The quotation without the user's changes. */
  loaded: QuoData;
  /** The categories to show. Default: all of the quotation. */
  categories?: QuotationCategory[];
  compDetails?: Partial<CompanySettingDetails>;
  /** The client reads the comments on the items, too. */
  clientReads: boolean;
  editMode: boolean;
  updateItemValues: UpdateItemValues;
};

/**
 * Lists a quotation's items under the names of their groups. Each item requests its comments, so the list renders only rows
 * near the visible ones.
 */
export function AllItems({ quoData, loaded, categories, ...props }: Props) {
  const { isDraft, projectId } = quoData;
  /** The amounts that the client has approved, by the ids of their items. */
  const approved = new Map(approvedItems(loaded).map((item) => [item._uid, amountsOf(item)]));
  return (
    <TypingList
      data={rowsOf(categories ?? quoData.categories)}
      keyExtractor={({ key }) => key}
      renderItem={({ item: { group, item } }) => (
        <DrawnRow
          group={group}
          item={item}
          isDraft={isDraft}
          projectId={projectId}
          isApproved={item !== undefined && approved.get(item._uid) === amountsOf(item)}
          {...props}
        />
      )}
      ListEmptyComponent={<Text style={styles.none}>No items</Text>}
    />
  );
}

type DrawnRowProps = Omit<Row, 'key'> &
  Pick<QuoData, 'isDraft' | 'projectId'> &
  Pick<Props, 'compDetails' | 'clientReads' | 'editMode' | 'updateItemValues'> & { /** The client has approved the item as it shows now. */ isApproved: boolean };

/** A component of its own, so that a row doesn't render again while the user types in another. */
const DrawnRow = ({ group, item, isDraft, projectId, compDetails, clientReads, editMode, isApproved, updateItemValues }: DrawnRowProps) =>
  item ? (
    <ItemCard
      data={item}
      quoData2={{ isDraft, projectId }}
      compDetails={compDetails}
      isEditable={editMode}
      isApproved={isApproved}
      clientReads={clientReads}
      updateItemValues={updateItemValues}
      categoryName={group}
    />
  ) : (
    <Text accessibilityRole="header" style={styles.group}>
      {group}
    </Text>
  );

const styles = StyleSheet.create({
  group: { ...type.label, paddingHorizontal: space.m, paddingVertical: space.s, backgroundColor: colors.quiet },
  none: { ...type.body, padding: space.xl, textAlign: 'center', color: colors.textSoft },
});
