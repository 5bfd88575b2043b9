import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { PersonBadge } from '@/components/PersonBadge';
import { getTaskComments } from '@/domain/tasks/requests';
import type { TaskComment, TaskRecord } from '@/domain/tasks/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { latestFirst, useLoaded } from '@/services/loading';
import { firstLetter } from '@/services/names';
import { colors, personColors, space, type } from '@/theme';
import { AddCommentSheet } from './AddCommentSheet';

/** Route type of the pages about one task. The route's parameters are the task itself. */
export type TaskPages = { [page: string]: TaskRecord };

/** Lists the comments on a task, and adds one. No route leads to this page. */
export function CommentPage() {
  const task = useRoute<RouteProp<TaskPages>>().params;
  const comments = useLoaded(task._id, () => getTaskComments(task._id), latestFirst<TaskComment>, { atOnce: false });
  const sheet = useSheet();
  useReloadOnFocus(comments);
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          COMMENTS
        </Text>
        <Button kind="text" icon="chat-outline" label="Add Comments" onPress={sheet.open} />
      </View>
      <LoadedList
        list={comments}
        drawRow={(comment) => <Comment comment={comment} />}
        empty={<EmptyState icon="chat-outline" title="No comments yet" />}
      />
      <AddCommentSheet sheetRef={sheet} data={task} updateFunction={comments.reload} />
    </View>
  );
}

const Comment = ({ comment: { sendedByName, createdAt, text } }: { comment: TaskComment }) => (
  <View style={styles.comment}>
    <PersonBadge
      size={40}
      letters={firstLetter(sendedByName).toUpperCase()}
      color={personColors[sendedByName.length % personColors.length]}
    />
    <View style={styles.content}>
      <Text style={type.label}>{sendedByName}</Text>
      <Text style={type.small}>{formatDate(createdAt, 'DD MMMM,YYYY hh:mm A')}</Text>
      <Text style={type.body}>{text}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.l },
  title: { ...type.heading, flex: 1 },
  comment: { flexDirection: 'row', gap: space.m, paddingHorizontal: space.l, paddingVertical: space.m },
  content: { flex: 1 },
});
