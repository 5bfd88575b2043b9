import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import { CardRows, FoldingCard } from '@/components/tasks/FoldingCard';
import { type Category, itemsByCategory, nameOfItem, reportItemOf } from '@/domain/material/reportItems';
import type { MaterialRequestItem, WorkOrderItem } from '@/domain/material/types';
import { plain } from '@/domain/money/decimal';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { listOf, useLoaded } from '@/services/loading';
import { capitalised } from '@/services/names';
import { colors, space, touch, type } from '@/theme';

type Props = {
  visible: boolean;
  projectId: string;
  onClose: () => void;
  /** Comes for each ticked item as soon as its materials are known. */
  onItem: (item: MaterialRequestItem) => void;
};

/** Ticks items of all work orders of a project. */
export function FromQuotationModal({ visible, onItem, ...page }: Props) {
  // The request may have been sent and begun anew by the time that an answer comes.
  const here = useRef(true);
  useEffect(() => () => void (here.current = false), []);
  const add = (ticked: WorkOrderItem[]) => {
    page.onClose();
    for (const item of ticked) void reportItemOf(item).then((made) => here.current && onItem(made));
  };
  return (
    <FullPage visible={visible} onDismiss={page.onClose}>
      <Page {...page} onAdd={add} />
    </FullPage>
  );
}

const categoriesIn = (workOrders: WorkOrderRecord[]) => listOf(workOrders) && itemsByCategory(workOrders);

function Page({ projectId, onClose, onAdd }: Pick<Props, 'projectId' | 'onClose'> & { onAdd: (ticked: WorkOrderItem[]) => void }) {
  const categories = useLoaded(projectId, () => getWorkOrders(projectId), categoriesIn);
  const [ticked, setTicked] = useState<WorkOrderItem[]>([]);
  const toggle = (item: WorkOrderItem) =>
    setTicked((before) =>
      before.some(({ _id }) => _id === item._id) ? before.filter(({ itemUid }) => itemUid !== item.itemUid) : [...before, item],
    );
  return (
    <Screen title="MATERIAL REQUEST" onBack={onClose}>
      <Text accessibilityRole="header" style={styles.heading}>
        Combined Work Order List
      </Text>
      <View style={styles.fill}>
        <LoadedList
          list={categories}
          keyOf={({ categoryName }) => categoryName}
          style={styles.list}
          empty={<EmptyState icon="clipboard-text-outline" title="No Quotations" />}
          drawRow={(category) => (
            <FromQuotationModalCollapsableCard
              items={category}
              isTicked={(item) => ticked.some(({ _id }) => _id === item._id)}
              onToggle={toggle}
            />
          )}
        />
      </View>
      <FormFoot label="Add Items" onPress={() => onAdd(ticked)} />
    </Screen>
  );
}

type CardProps = { items: Category; isTicked: (item: WorkOrderItem) => boolean; onToggle: (item: WorkOrderItem) => void };

function FromQuotationModalCollapsableCard({ items: { categoryName, items }, isTicked, onToggle }: CardProps) {
  const [open, setOpen] = useState(false);
  return (
    <FoldingCard title={capitalised(categoryName)} detail={items.length} open={open} onToggle={() => setOpen(!open)}>
      <CardRows
        rows={items}
        drawRow={(item) => (
          <View key={item._id} style={styles.item}>
            <Pressable
              accessibilityRole="checkbox"
              accessibilityLabel={nameOfItem(item)}
              aria-checked={isTicked(item)}
              style={styles.box}
              onPress={() => onToggle(item)}
            >
              <Icon name={isTicked(item) ? 'checkbox-marked' : 'checkbox-blank-outline'} color={colors.primary} />
            </Pressable>
            <Text style={[type.body, styles.fill]}>{nameOfItem(item)}</Text>
            <Text style={styles.unit}>{item.unit}</Text>
            <Text style={styles.quantity}>{plain(item.quantity)}</Text>
          </View>
        )}
      />
    </FoldingCard>
  );
}

const styles = StyleSheet.create({
  heading: { ...type.heading, paddingHorizontal: space.l, paddingBottom: space.s },
  fill: { flex: 1 },
  list: { gap: space.m, padding: space.l, paddingTop: 0 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingVertical: space.s,
    paddingRight: space.m,
    borderTopWidth: 1,
    borderColor: colors.line,
  },
  box: { width: touch, minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  unit: { ...type.small, width: 48 },
  quantity: { ...type.small, width: 48, textAlign: 'right' },
});
