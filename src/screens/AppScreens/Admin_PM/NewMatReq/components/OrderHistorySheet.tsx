import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Fact } from '@/components/Fact';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { wrapIfLargeText } from '@/components/textScale';
import { getOrderHistory } from '@/domain/material/requests';
import type { MaterialOrderHistoryEntry } from '@/domain/material/types';
import { convertDateToCreateTaskFormat } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { card, space } from '@/theme';

/** Lists the earlier orders of an item. */
export const OrderHistorySheet = ({ control, itemUid }: { control: SheetControl; itemUid: string }) => (
  <Sheet control={control} height={530} title="ORDER HISTORY">
    <Entries itemUid={itemUid} />
    <Button kind="outlined" label="Close" style={styles.close} onPress={() => control.close()} />
  </Sheet>
);

function Entries({ itemUid }: { itemUid: string }) {
  const history = useLoaded(
    itemUid,
    () => getOrderHistory(itemUid),
    ([first]: { data?: MaterialOrderHistoryEntry[] }[]) => listOf(first?.data ?? []),
  );
  return (
    <LoadedList
      list={history}
      style={styles.list}
      empty={<EmptyState icon="history" title="No History" />}
      drawRow={({ materialName, orderedByName, unit, total, issued, pending, createdAt }) => (
        <View style={styles.card}>
          <View style={[styles.row, wrapIfLargeText()]}>
            <Fact label="Material Name" text={materialName} />
            <Fact label="Ordered By" text={orderedByName} />
            <Fact label="Unit" text={unit} />
          </View>
          <View style={[styles.row, wrapIfLargeText()]}>
            <Fact label="Total" text={total || '0'} />
            <Fact label="Issued" text={issued || '0'} />
            <Fact label="Pending" text={pending || '0'} />
          </View>
          <Fact label="Date Ordered" text={convertDateToCreateTaskFormat(createdAt)} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', gap: space.s },
  close: { marginHorizontal: space.l, marginVertical: space.s },
});
