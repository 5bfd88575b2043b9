import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { FileGallery } from '@/components/attachments/FileGallery';
import { pickFile } from '@/components/attachments/pickFile';
import { IconButton } from '@/components/buttons/IconButton';
import { CommentField } from '@/components/comments/CommentField';
import { BottomBar } from '@/components/feedback/BottomBar';
import { notStored } from '@/components/feedback/snackbar';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { Overlay } from '@/components/overlay/Overlay';
import { askBefore } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { isPdf } from '@/domain/files/pictures';
import { notifyCommented } from '@/domain/tasks/notices';
import { addTaskComment, getTaskComments } from '@/domain/tasks/requests';
import { percentOf } from '@/domain/tasks/standing';
import type { TaskComment, TaskRecord } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useUnsent } from '@/navigation/useLeaving';
import { useReloadAfterLostAnswer } from '@/navigation/useReloadOnFocus';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { type Sent, sentAs } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { ChatBubble } from './ChatBubble';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  task: TaskRecord;
  /** Called once a comment is stored. */
  updateFunction: () => void;
};

/** Shows a task's comments, with a field for the next one. Closing the modal keeps the typed text, but removes attached files. */
export function CommentsModal({ isOpen, setIsOpen, task, updateFunction }: Props) {
  const comments = useLoaded(task._id, () => getTaskComments(task._id), listOf<TaskComment>, { atOnce: false });
  const kept = useKeptForm(`comment on ${task._id}`);
  const [text, setText] = useKept(kept, 'text', '');
  const [links, setLinks] = useKept<string[]>(kept, 'links', []);
  const [sent, setSent] = useKept<Sent | undefined>(kept, 'sent', undefined);
  const [shownFiles, setShownFiles] = useState<string[]>([]);
  const later = useLater();
  const loadComments = useEffectEvent(comments.reload);
  useReloadAfterLostAnswer(() => isOpen && comments.reload());
  useEffect(() => {
    if (isOpen) void loadComments();
  }, [isOpen]);

  const [addPhoto, uploading] = useAction(async () => {
    const link = await pickFile();
    if (link) setLinks((before) => [...before, link]);
  });
  const [AddCommentToTask, sending] = useAction(async () => {
    const latest = sentAs(JSON.stringify([text, links]), sent);
    setSent(latest);
    const fileLink = links.map((link) => ({ link }));
    const comment = { sendedBy: signedInUserId() ?? '', text, fileLink, flag: 2 } as const;
    const { error } = await addTaskComment(task._id, comment, latest.saveId);
    if (error) return notStored('Error while adding a comment : ', error);
    setSent(undefined);
    setText('');
    setLinks([]);
    void notifyCommented(task, (comments.data ?? []).map(({ sendedBy }) => sendedBy));
    await comments.reload();
    later(300, updateFunction);
  });
  useUnsent(text !== '' || links.length > 0 || uploading, sending);

  const close = () => {
    // Ask only if closing removes attached files. While a comment is being sent they stay, because sending may fail.
    if (links.length === 0 || sending) return setIsOpen(false);
    const question = { title: 'Remove the attached files?', text: 'They are not sent yet. Your text stays.' };
    askBefore(question, 'Remove', () => {
      setIsOpen(false);
      setLinks([]);
    });
  };
  const { data, loading, failed, reload } = comments;
  const isClosed = percentOf(task) === 100;
  const isEmpty = text === '' && links.length === 0;
  const busy = loading || sending || (!data && !failed);
  return (
    <Overlay visible={isOpen} onDismiss={close}>
      <Screen title="Comments" onBack={close}>
        {busy ? (
          <LoadingSpinner />
        ) : (
          <>
            {failed && !data ? <FailedState onRetry={reload} /> : <Comments comments={data ?? []} onOpenFiles={setShownFiles} />}
            <BottomBar style={styles.foot}>
              {links.length > 0 && (
                <AttachmentTiles
                  showsFileIcon
                  links={links}
                  isPicture={(link) => !isPdf(link)}
                  onRemove={(at) => setLinks(links.filter((link) => link !== links[at]))}
                />
              )}
              <View style={styles.composer}>
                <IconButton
                  icon="paperclip"
                  label={uploading ? 'A file is being stored' : 'Attach a file'}
                  disabled={isClosed || uploading}
                  onPress={() => void addPhoto()}
                />
                <CommentField
                  autoFocus={!isClosed}
                  editable={!isClosed}
                  accessibilityLabel="Comment"
                  placeholder="Type Here"
                  value={text}
                  onChangeText={setText}
                  style={[styles.field, isClosed && styles.closed]}
                />
                <IconButton
                  icon="send"
                  label="Send comment"
                  color={colors.white}
                  disabled={isClosed || uploading || isEmpty}
                  style={styles.send}
                  onPress={AddCommentToTask}
                />
              </View>
            </BottomBar>
          </>
        )}
      </Screen>
      <FileGallery links={shownFiles} onClose={() => setShownFiles([])} />
    </Overlay>
  );
}

type ListProps = { comments: TaskComment[]; onOpenFiles: (links: string[]) => void };

/** Scrolls to the latest comments at the bottom. */
function Comments({ comments, onOpenFiles }: ListProps) {
  const scroll = useRef<ScrollViewInstance>(null);
  if (comments.length === 0) return <Text style={styles.empty}>No Comments Found</Text>;
  return (
    <ScrollView
      ref={scroll}
      style={styles.list}
      contentContainerStyle={styles.rows}
      keyboardShouldPersistTaps="handled"
      onLayout={() => scroll.current?.scrollToEnd({ animated: false })}
      onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
    >
      {comments.map((comment, at) => (
        <ChatBubble key={comment._id} comment={comment} before={comments[at - 1]} onOpenFiles={onOpenFiles} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { flexGrow: 1, justifyContent: 'flex-end', gap: space.m, padding: space.l },
  empty: { ...type.body, flex: 1, padding: space.xxl, textAlign: 'center', color: colors.textSoft },
  foot: { gap: space.s, padding: space.s, borderTopWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  composer: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  field: { borderRadius: radius.sheet },
  closed: { backgroundColor: colors.quiet },
  send: { backgroundColor: colors.primary },
});
