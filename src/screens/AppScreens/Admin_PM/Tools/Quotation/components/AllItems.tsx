import { StyleSheet, Text } from 'react-native';
import { TypingList } from '@/components/lists/TypingList';
import type { CompanySettingDetails } from '@/domain/company/types';
import { groupsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationCategory, QuotationItem } from '@/domain/quotations/types';
import { colors, space, type } from '@/theme';
import { ItemCard, type UpdateItemValues } from './ItemCard';

type Row = { key: string; /** The group's name. */ group: string; /** Without one the row is the group's header. */ item?: QuotationItem };

const rowsOf = (categories: QuotationCategory[] | undefined): Row[] =>
  groupsOf(categories).flatMap(({ name, item }, at) => [
    { key: `group ${at}`, group: name },
    ...(item ?? []).map((one) => ({ key: one._uid, group: name, item: one })),
  ]);

type Props = {
  quoData: QuoData;
  /** Those shown when not all of the quotation. */
  categories?: QuotationCategory[];
  compDetails?: Partial<CompanySettingDetails>;
  editMode: boolean;
  updateItemValues: UpdateItemValues;
};

/** The items of a quotation under the names of their groups. Each asks for its comments, so they are drawn when they come near. */
export function AllItems({ quoData, categories, ...props }: Props) {
  const { isDraft, projectId } = quoData;
  return (
    <TypingList
      data={rowsOf(categories ?? quoData.categories)}
      keyExtractor={({ key }) => key}
      renderItem={({ item: { group, item } }) => <DrawnRow group={group} item={item} isDraft={isDraft} projectId={projectId} {...props} />}
      ListEmptyComponent={<Text style={styles.none}>No items</Text>}
    />
  );
}

type DrawnRowProps = Omit<Row, 'key'> & Pick<QuoData, 'isDraft' | 'projectId'> & Pick<Props, 'compDetails' | 'editMode' | 'updateItemValues'>;

/** As a component a row stays as it is while another is typed into. */
const DrawnRow = ({ group, item, isDraft, projectId, compDetails, editMode, updateItemValues }: DrawnRowProps) =>
  item ? (
    <ItemCard
      data={item}
      quoData2={{ isDraft, projectId }}
      compDetails={compDetails}
      isEditable={editMode}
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
