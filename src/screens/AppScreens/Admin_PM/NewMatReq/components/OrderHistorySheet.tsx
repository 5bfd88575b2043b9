import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { getOrderHistory } from '@/domain/material/requests';
import type { MaterialOrderHistoryEntry } from '@/domain/material/types';
import { convertDateToCreateTaskFormat } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { colors, radius, space, type } from '@/theme';

/** What was ordered of an item before. */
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
    ([first]: { data: MaterialOrderHistoryEntry[] }[]) => listOf(first.data),
  );
  return (
    <LoadedList
      list={history}
      style={styles.list}
      empty={<EmptyState icon="history" title="No History" />}
      drawRow={({ materialName, orderedByName, unit, total, issued, pending, createdAt }) => (
        <View style={styles.card}>
          <View style={styles.row}>
            <Fact label="Material Name" value={materialName} />
            <Fact label="Ordered By" value={orderedByName} />
            <Fact label="Unit" value={unit} />
          </View>
          <View style={styles.row}>
            <Fact label="Total" value={total || '0'} />
            <Fact label="Issued" value={issued || '0'} />
            <Fact label="Pending" value={pending || '0'} />
          </View>
          <Fact label="Date Ordered" value={convertDateToCreateTaskFormat(createdAt)} />
        </View>
      )}
    />
  );
}

const Fact = ({ label, value }: { label: string; value: string | number }) => (
  <View style={styles.fact}>
    <Text style={type.small}>{label}</Text>
    <Text style={type.body}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l },
  card: { gap: space.s, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card },
  row: { flexDirection: 'row', gap: space.s },
  fact: { flex: 1 },
  close: { marginHorizontal: space.l, marginVertical: space.s },
});
