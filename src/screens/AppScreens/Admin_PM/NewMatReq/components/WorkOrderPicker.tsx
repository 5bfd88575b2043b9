import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Chips } from '@/components/Chips';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import type { MaterialRequestQuotationItem } from '@/domain/material/types';
import type { OfferedWorkOrder } from '@/domain/material/workOrders';
import { toggled } from '@/services/lists';
import type { Loaded } from '@/services/loading';
import { space } from '@/theme';
import { WorkOrderItem } from './WorkOrderItem';

type Props = {
  workOrders: Loaded<OfferedWorkOrder[]>;
  /** Items that are already in the request. They are ticked, and keep what the user has typed into them. */
  chosen: MaterialRequestQuotationItem[];
  onNext: (selection: MaterialRequestQuotationItem[]) => void;
  onClose: () => void;
};

/** Lets the user tick items of the project's work orders. */
export const WorkOrderPicker = ({ visible, ...props }: Props & { visible: boolean }) => (
  <FullPage visible={visible} onDismiss={props.onClose}>
    <Page {...props} />
  </FullPage>
);

function Page({ workOrders, chosen, onNext, onClose }: Props) {
  const [selection, setSelection] = useState(chosen);
  const [shownId, setShownId] = useState<string>();
  const orders = workOrders.data ?? [];

  const CheckMyId = (id: string) => selection.some(({ _id }) => _id === id);
  const ItemClickHandler = (picked: MaterialRequestQuotationItem) =>
    setSelection((before) => toggled(before, picked, ({ _id }) => _id));
  const chooseChip = (at: number) => setShownId((before) => (before === orders[at]._id ? undefined : orders[at]._id));

  return (
    <Screen
      title="From Quotation"
      onBack={onClose}
      right={<Button label="Next" disabled={selection.length === 0} style={styles.next} onPress={() => onNext(selection)} />}
    >
      <Chips
        outlined
        inset={space.m}
        chipsArr={orders.map(({ workOrderNo }) => ({ name: workOrderNo }))}
        selectedIndex={orders.findIndex(({ _id }) => _id === shownId)}
        setSelectedIndex={chooseChip}
      />
      <LoadedList
        list={workOrders}
        style={styles.list}
        empty={<EmptyState title="No Quotations" />}
        drawRow={(order) => (
          <WorkOrderItem
            item={order}
            preOpened={order._id === (shownId ?? orders[0]._id)}
            onSelect={ItemClickHandler}
            CheckMyId={CheckMyId}
          />
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  next: { minHeight: 44, marginRight: space.m },
  list: { gap: space.m, padding: space.m },
});
