import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FloatingList } from '@/components/overlay/FloatingList';
import { getTaskLogs } from '@/domain/tasks/requests';
import type { TaskLog } from '@/domain/tasks/types';
import { listOf, useLoaded } from '@/services/loading';
import { colors, radius, space, touch, type } from '@/theme';
import { CasualNote, LogDataCard } from './LogCards';

const filters: { name: string; keeps: (log: TaskLog) => boolean }[] = [
  { name: 'Attachments', keeps: ({ fileLink = [] }) => fileLink.length > 0 },
  { name: 'Time Stamp', keeps: () => true },
];

/** Shows the log of a task of any type. */
export function LogBox({ mainTaskId }: { mainTaskId: string }) {
  const logs = useLoaded(mainTaskId, () => getTaskLogs(mainTaskId), listOf<TaskLog>);
  const [filter, setFilter] = useState(filters[1]);
  return (
    <View style={styles.box}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          Log Data
        </Text>
        <FloatingList
          rows={filters}
          text={({ name }) => name}
          isSelected={(row) => row === filter}
          onPick={setFilter}
          edge="right"
          width={160}
          buttonLabel="Filter the log"
          buttonStyle={styles.filter}
          button={() => <Icon name="filter-outline" color={colors.primary} />}
        />
      </View>
      <LoadedList
        list={logs}
        rows={logs.data?.filter(filter.keeps)}
        drawRow={(log) => (log.type === 1 ? <LogDataCard log={log} /> : <CasualNote log={log} />)}
        empty={<EmptyState icon="history" title={logs.data?.length ? 'No attachments yet' : 'No logs yet'} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, minHeight: 200 },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.l, paddingRight: space.s },
  title: { ...type.title, flex: 1 },
  filter: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
});
