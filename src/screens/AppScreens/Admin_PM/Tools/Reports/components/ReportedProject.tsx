import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { nameInLink } from '@/domain/files/pictures';
import { formatDate } from '@/services/dates';
import { card, colors, radius, space, type } from '@/theme';

export type ReportedTask = {
  _id: string;
  name: string;
  startDate?: string;
  endDate?: string;
  progress: string | number;
  comment?: string;
  /** Links of the attached files. */
  files: string[];
};

const day = (date?: string) => formatDate(date, 'D MMM');

export const ReportedProject = ({ name, tasks }: { name: string; tasks: ReportedTask[] }) => (
  <View style={styles.project}>
    <Text accessibilityRole="header" style={type.heading}>
      {name}
    </Text>
    {tasks.map((task) => (
      <View key={task._id} style={styles.card}>
        <View style={styles.line}>
          <Text style={styles.day}>{day(task.startDate)}</Text>
          <Text numberOfLines={3} style={styles.name}>
            {task.name}
          </Text>
          <Text style={styles.day}>{day(task.endDate)}</Text>
          <Text style={styles.progress}>{task.progress}</Text>
        </View>
        {task.comment ? (
          <View>
            <Text style={type.small}>Comment</Text>
            <Text style={type.body}>{task.comment}</Text>
          </View>
        ) : null}
        {task.files.length > 0 && <Files links={task.files} />}
      </View>
    ))}
  </View>
);

function Files({ links }: { links: string[] }) {
  const [opened, setOpened] = useState<string>();
  return (
    <View style={styles.files}>
      <Text style={type.small}>Attachment</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {links.map((link, at) => (
          <Pressable key={at} accessibilityRole="button" accessibilityLabel={nameInLink(link)} onPress={() => setOpened(link)}>
            <Picture uri={link} style={styles.file} placeholder={<Icon name="file-outline" />} />
          </Pressable>
        ))}
      </ScrollView>
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  project: { gap: space.s },
  card: { gap: space.s, padding: space.m, ...card },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  day: { ...type.small, minWidth: 44 },
  name: { ...type.label, flex: 1 },
  progress: { ...type.label, minWidth: 40, textAlign: 'right', color: colors.success },
  files: { gap: space.xs },
  strip: { gap: space.s },
  file: { width: 50, height: 50, borderRadius: radius.field },
});
