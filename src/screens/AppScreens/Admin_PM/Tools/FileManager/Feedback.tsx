import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { ClientReads } from '@/components/comments/ClientReads';
import { CommentField } from '@/components/comments/CommentField';
import { useThread } from '@/components/comments/useThread';
import { BottomBar } from '@/components/feedback/BottomBar';
import { FormScroll } from '@/components/fields/FormScroll';
import { EmptyState, NotLoaded } from '@/components/lists/ListStates';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { reloadFiles } from '@/domain/drawings/list';
import { getListedFile, sendFeedback } from '@/domain/drawings/requests';
import { isSharedFile } from '@/domain/drawings/shared';
import type { FileFeedbackEntry } from '@/domain/drawings/types';
import { useUserName } from '@/domain/people/useUser';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { listOf } from '@/services/loading';
import { shortened } from '@/services/names';
import { isClient } from '@/services/signedInUser';
import { colors, radius, space, tag, tagColors, type } from '@/theme';

/** Shows the comments on a file, latest last, and a field for a new one. */
export function Feedback() {
  const { fileName, id, fileId, url, isShared: wasShared = false } = useRoute<RouteProp<StaffRoutes, 'Feedback'>>().params;
  const [isShared, setIsShared] = useState(wasShared);
  const { comments, text, setText, send, sending } = useThread<FileFeedbackEntry>(`file ${fileId}`, {
    async load() {
      const answer = await getListedFile(url, { id, fileId });
      if (answer.error) return answer;
      // A colleague may have shared the file since the list was loaded.
      setIsShared(isSharedFile(answer.data));
      return { ...answer, data: answer.data.feedBack };
    },
    read: listOf,
    post: (message, saveId) => sendFeedback({ id, fileId }, message, saveId),
    // Updates the number of comments that the list of files shows.
    onSent: () => void reloadFiles(),
  });
  const add = () => {
    if (text.trim() === '') systemDialog({ title: 'Please write your feedback' });
    else send();
  };
  const { data } = comments;
  return (
    <Screen title="Feedback">
      {!data && <NotLoaded of={comments} />}
      {data?.length === 0 && <EmptyState icon="message-text-outline" title="No Feedbacks to Show" />}
      {data && data.length > 0 && (
        <FormScroll entries={data.length} style={styles.thread} contentStyle={styles.entries}>
          {data.map((entry) => (
            <FeedbackCard key={entry._id} entry={entry} fileName={fileName} />
          ))}
        </FormScroll>
      )}
      <BottomBar style={styles.foot}>
        {isShared && !isClient() && <ClientReads />}
        <CommentField
          multiline={false}
          accessibilityLabel="Write your feedback here"
          placeholder="Write your feedback here"
          value={text}
          onChangeText={setText}
          style={styles.field}
        />
        <Button label="Add Feedback" busy={sending} style={styles.add} onPress={add} />
      </BottomBar>
    </Screen>
  );
}

function FeedbackCard({ entry: { sendBy, message, dateTime }, fileName }: { entry: FileFeedbackEntry; fileName: string }) {
  const sender = shortened(useUserName(sendBy), 15);
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <View style={styles.mark} />
        <Text numberOfLines={scaledLines(1)} style={styles.name}>
          {fileName}
        </Text>
        <Text style={[styles.sender, !sender && styles.unknown]}>{sender}</Text>
        <Text style={styles.date}>{formatDate(dateTime, 'DD MMM, YYYY')}</Text>
      </View>
      <Text style={type.body}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  thread: { flex: 1 },
  entries: { flexGrow: 1, justifyContent: 'flex-end' },
  card: { gap: space.s, padding: space.m, borderRadius: radius.sheet, backgroundColor: colors.surface, borderWidth: 1, borderColor: colors.line },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  mark: { width: 8, height: 8, backgroundColor: colors.primaryLight },
  name: { ...type.label, flexShrink: 1 },
  sender: { ...tag, ...tagColors.violet, paddingVertical: 2 },
  unknown: { minWidth: 48 },
  date: { ...type.small, marginLeft: 'auto' },
  foot: { gap: space.s, padding: space.m, borderTopWidth: 1, borderColor: colors.line },
  // In a column, `CommentField`'s own `flex` would stretch the field down the page.
  field: { flex: 0 },
  add: { alignSelf: 'flex-end' },
});
