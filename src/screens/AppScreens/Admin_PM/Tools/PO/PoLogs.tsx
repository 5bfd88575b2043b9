import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { getNames, getOrderLogs } from '@/domain/orders/requests';
import type { PoLogEntry } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { latestFirst, useLoaded, useLookup } from '@/services/loading';
import { card, colors, space, type } from '@/theme';
import { logLine } from './texts';

const findNames = (ids: string) => getNames(ids.split(' '));

/** Shows what happened to a purchase order, latest first. */
export function PoLogs() {
  const { poId, po_number } = useRoute<RouteProp<StaffRoutes, 'PoLogs'>>().params;
  const logs = useLoaded(poId, () => getOrderLogs(poId), latestFirst<PoLogEntry>);
  const people = new Set((logs.data ?? []).flatMap(({ assignedTo }) => assignedTo || []));
  const names = useLookup([...people].sort().join(' ') || undefined, findNames) ?? {};
  return (
    <Screen title="View Logs">
      <LoadedList
        list={logs}
        keyOf={(_, at) => String(at)}
        drawRow={(entry) => (
          <View style={styles.card}>
            <Icon name="file-document-outline" color={colors.primary} />
            <View style={styles.texts}>
              <Text style={type.body}>{logLine(entry, po_number, names)}</Text>
              <Text style={type.small}>{formatDate(entry.createdAt, 'DD MMM YYYY  h:mm A')}</Text>
            </View>
          </View>
        )}
        empty={<EmptyState icon="history" title="NO LOGS TO SHOW" />}
        style={styles.list}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l },
  card: { flexDirection: 'row', gap: space.m, padding: space.m, ...card },
  texts: { flex: 1, gap: space.xs },
});
