import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { getTaskLogs } from '@/domain/tasks/requests';
import { percentOf } from '@/domain/tasks/standing';
import type { TaskLog } from '@/domain/tasks/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { colors, space, type } from '@/theme';
import { FileTile } from '../components/FileTile';
import type { TaskPages } from './CommentPage';

/** Lists a task's log, with the progress at each entry. No route leads to this page. */
export function LogPage() {
  const { _id } = useRoute<RouteProp<TaskPages>>().params;
  const logs = useLoaded(_id, () => getTaskLogs(_id), listOf<TaskLog>, { atOnce: false });
  const [opened, setOpened] = useState<string>();
  useReloadOnFocus(logs);
  return (
    <View style={styles.page}>
      <Text accessibilityRole="header" style={styles.title}>
        LOGS
      </Text>
      <LoadedList
        list={logs}
        drawRow={(log) => <Entry log={log} onOpen={setOpened} />}
        empty={<EmptyState icon="history" title="No logs yet" />}
      />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

function Entry({ log, onOpen }: { log: TaskLog; onOpen: (link: string) => void }) {
  const { progress = 0, createdAt, fileLink = [], logText } = log;
  const time = formatDate(createdAt, 'DD MMMM, YYYY hh:mm A');
  return (
    <View style={styles.entry}>
      <View style={styles.row}>
        <Icon name="chart-line" size={20} color={colors.primary} />
        <Text style={styles.progress}>{`${percentOf({ progress })}% Progress`}</Text>
        <Text style={type.small}>{time}</Text>
      </View>
      {fileLink.some(({ link }) => link) && (
        <ScrollView horizontal contentContainerStyle={styles.row}>
          {fileLink.map(({ link }, at) => (
            <FileTile key={at} link={link} time={time} onOpen={onOpen} />
          ))}
        </ScrollView>
      )}
      {logText !== '' && (
        <>
          <Text style={type.small}>COMMENTS</Text>
          <Text style={type.body}>{logText}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  title: { ...type.heading, padding: space.l },
  entry: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  progress: { ...type.label, flex: 1 },
});
