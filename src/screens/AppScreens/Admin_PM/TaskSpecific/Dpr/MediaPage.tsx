import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { EmptyState } from '@/components/lists/ListStates';
import { getSpecificTaskById } from '@/domain/tasks/requests';
import { useLatest } from '@/services/loading';
import { colors, space, type } from '@/theme';
import { FileTile } from '../components/FileTile';
import type { TaskPages } from './CommentPage';

/** Shows a task's files: those in the route's parameters, until the latest ones are loaded. No route leads here. */
export function MediaPage() {
  const { _id, fileLink } = useRoute<RouteProp<TaskPages>>().params;
  const [files, setFiles] = useState(fileLink ?? []);
  const [opened, setOpened] = useState<string>();
  const ask = useLatest();
  useFocusEffect(() => {
    const current = ask();
    void getSpecificTaskById(_id).then((task) => {
      if (current() && task && 'fileLink' in task) setFiles(task.fileLink);
    });
  });
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Text accessibilityRole="header" style={type.heading}>
        PHOTOS
      </Text>
      {files.length === 0 && <EmptyState icon="image-outline" title="No photos yet" />}
      {files.map(({ link }, at) => (
        <FileTile key={at} link={link} onOpen={setOpened} />
      ))}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  content: { flexGrow: 1, alignItems: 'flex-start', gap: space.m, padding: space.l },
});
