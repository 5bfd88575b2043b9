import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useUserName } from '@/domain/people/useUser';
import { logEntryReaders } from '@/domain/tasks/logEntries';
import { newAssigneeIn, textWithoutFiles } from '@/domain/tasks/logText';
import { percentOf } from '@/domain/tasks/standing';
import type { TaskLog } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import type { Loaded } from '@/services/loading';
import { firstLetter } from '@/services/names';
import { colors, fonts, radius, space, type } from '@/theme';
import { FileTile } from './FileTile';

type Props = { logs: Loaded<TaskLog[]>; /** The field of a log entry that holds its files. */ filesIn?: keyof typeof logEntryReaders };

/** Lists a task's log. */
export function LogList({ logs, filesIn = 'fileLink' }: Props) {
  const [opened, setOpened] = useState<string>();
  return (
    <>
      <LoadedList
        list={logs}
        drawRow={(log) => <Entry log={log} filesIn={filesIn} onOpen={setOpened} />}
        empty={<EmptyState icon="history" title="No logs yet" />}
      />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </>
  );
}

type EntryProps = { log: TaskLog; filesIn: keyof typeof logEntryReaders; onOpen: (link: string) => void };

function Entry({ log, filesIn, onOpen }: EntryProps) {
  const { userName = '', progress, files } = logEntryReaders[filesIn](log);
  const receiverName = useUserName(newAssigneeIn(log));
  const time = formatDate(log.createdAt, 'DD MMMM, YYYY hh:mm A');
  // Entries without progress have their author as the heading.
  const isComment = progress === undefined || log.logText.includes('comment');
  return (
    <View style={styles.entry}>
      <View style={styles.head}>
        <View style={styles.circle}>
          <Text style={styles.letter}>{firstLetter(userName.trim()).toUpperCase() || 'A'}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.heading, !isComment && styles.progress]}>
          {isComment ? userName || log.userName : `${percentOf({ progress })}% Progress`}
        </Text>
        <Text style={type.small}>{time}</Text>
      </View>
      {files.some(({ link }) => link) && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.files}>
          {files.map(({ link }, at) => (
            <FileTile key={at} link={link} time={time} onOpen={onOpen} />
          ))}
        </ScrollView>
      )}
      {log.logText !== '' && <Text style={type.body}>{textWithoutFiles(log, receiverName)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: space.s, padding: space.l, borderBottomWidth: 1, borderColor: colors.line },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  circle: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  letter: { ...type.label, fontFamily: fonts.bold, color: colors.primary },
  heading: { ...type.label, flex: 1 },
  progress: { color: colors.success },
  files: { gap: space.s },
});
