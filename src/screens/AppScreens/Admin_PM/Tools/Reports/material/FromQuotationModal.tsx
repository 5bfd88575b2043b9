import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { ItemTick } from '@/components/material/ItemTick';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import { CardRows, FoldingCard } from '@/components/tasks/list/FoldingCard';
import { type Category, itemsByCategory, reportItemOf } from '@/domain/material/reportItems';
import type { MaterialRequestItem, WorkOrderItem } from '@/domain/material/types';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { listOf, useLoaded } from '@/services/loading';
import { capitalised } from '@/services/names';
import { space, type } from '@/theme';

type Props = {
  visible: boolean;
  projectId: string;
  onClose: () => void;
  /** Called for each ticked item as soon as its materials are loaded, even if the user has left the screen by then. */
  onItem: (item: MaterialRequestItem) => void;
  /** Called for each ticked item when its materials start to load, and when that ends. */
  onLoading: (running: boolean) => void;
};

/** Lets the user tick items from all work orders of a project. */
export function FromQuotationModal({ visible, onItem, onLoading, ...page }: Props) {
  const add = (ticked: WorkOrderItem[]) => {
    page.onClose();
    for (const item of ticked) {
      onLoading(true);
      void reportItemOf(item)
        .then(onItem)
        .finally(() => onLoading(false));
    }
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
  // An item of a quotation can be in several work orders. Unticking it in one of them unticks it in all.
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
          <ItemTick key={item._id} item={item} figure={item.quantity} ticked={isTicked(item)} onToggle={() => onToggle(item)} />
        )}
      />
    </FoldingCard>
  );
}

const styles = StyleSheet.create({
  heading: { ...type.heading, paddingHorizontal: space.l, paddingBottom: space.s },
  fill: { flex: 1 },
  list: { gap: space.m, padding: space.l, paddingTop: 0 },
});
