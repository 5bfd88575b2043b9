import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { getFileLogs } from '@/domain/drawings/requests';
import type { FileLog } from '@/domain/drawings/types';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { latestFirst, useLoaded } from '@/services/loading';
import { card, colors, radius, space, type } from '@/theme';
import { versionLine } from './versionLine';

/** Shows what happened to a file, latest first. */
export function VersionHistory() {
  const { uuId } = useRoute<RouteProp<StaffRoutes, 'Version_History'>>().params;
  const logs = useLoaded(uuId, () => getFileLogs(uuId), latestFirst<FileLog>);
  return (
    <Screen title="Version History">
      <LoadedList
        list={logs}
        rows={logs.data?.filter(versionLine)}
        drawRow={(log) => <VersionCard log={log} />}
        empty={<EmptyState icon="history" title="Nothing has happened yet" />}
        style={styles.list}
      />
    </Screen>
  );
}

function VersionCard({ log }: { log: FileLog }) {
  const { line, reply } = versionLine(log) ?? {};
  return (
    <View style={styles.card}>
      <View style={styles.file}>
        <Icon name="file-outline" size={20} color={colors.primaryLight} />
        <Text numberOfLines={scaledLines(1)} style={styles.name}>
          {log.fileName}
        </Text>
        <Text style={type.small}>Date: {formatDate(log.updatedAt, 'DD/MM/YYYY')}</Text>
      </View>
      <Text style={type.body}>{line}</Text>
      {reply !== undefined && <Text style={styles.reply}>{reply}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.s, padding: space.m, ...card },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { ...type.label, flex: 1 },
  reply: { ...type.body, overflow: 'hidden', padding: space.s, borderRadius: radius.card, backgroundColor: colors.quiet },
});
