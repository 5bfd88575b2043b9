import { type ReactElement, useRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { returnToField } from '@/platform/returnToField';
import { colors, radius, space, tagColors, touch, type } from '@/theme';
import { ClientReads } from './ClientReads';
import { CommentField } from './CommentField';
import type { Thread } from './useThread';

type Props<Comment> = {
  thread: Thread<Comment>;
  placeholder: string;
  drawComment: (comment: Comment) => ReactElement;
  /** Shown when there are no comments. */
  none?: string;
  /** Called when the user presses "Send" without a text, or with only spaces. Without this callback the button is disabled then. */
  onEmpty?: () => void;
  /** Drawn before the field, to show who writes. The count of comments is left out then: the screen shows it itself. */
  author?: ReactElement;
  /** Puts the field at the bottom, with the comments above it. */
  atFoot?: boolean;
  /** Tells staff above the field that the client reads the comments, too. */
  clientReads?: boolean;
};

/**
 * A field for a new comment and the existing comments, the latest nearest to the field. Unless `atFoot`, the thread belongs
 * in a `FormScroll` or in a list's row.
 */
export function CommentThread<Comment extends { _id: string }>({ thread, atFoot = false, clientReads = false, ...props }: Props<Comment>) {
  const { data, failed, loading } = thread.comments;
  const rows = (data ?? []).map((comment) => <View key={comment._id}>{props.drawComment(comment)}</View>);
  const said = (
    <>
      {atFoot ? rows.toReversed() : rows}
      {data?.length === 0 && props.none && <Text style={styles.none}>{props.none}</Text>}
      {!data && failed && <Text style={styles.none}>The comments could not be loaded</Text>}
    </>
  );
  const composer = (
    <>
      {clientReads && <ClientReads />}
      <Composer {...thread} {...props} count={atFoot || props.author ? 0 : rows.length} />
    </>
  );
  if (!atFoot) {
    return (
      <View style={styles.thread}>
        {composer}
        {said}
      </View>
    );
  }
  return (
    <>
      <FormScroll entries={rows.length} style={styles.above} contentStyle={styles.upwards}>
        {!data && loading ? <LoadingSpinner /> : said}
      </FormScroll>
      <View style={styles.foot}>{composer}</View>
    </>
  );
}

type ComposerProps = Pick<Props<never>, 'placeholder' | 'onEmpty' | 'author'> & Omit<Thread<never>, 'comments'> & { count: number };

function Composer({ text, setText, send, sending, count, placeholder, onEmpty, author }: ComposerProps) {
  const empty = text.trim() === '';
  const field = useRef<TextInputInstance>(null);
  const press = () => {
    returnToField(field.current);
    if (empty && onEmpty) onEmpty();
    else void send();
  };
  return (
    <View style={styles.composer}>
      {author}
      <CommentField
        ref={field}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      {sending ? (
        <ActivityIndicator size={24} color={accent().ink} accessibilityLabel="Sending" style={styles.busy} />
      ) : (
        <IconButton
          icon="send"
          label="Send comment"
          color={empty ? colors.grey : accent().ink}
          disabled={empty && !onEmpty}
          onPress={press}
        />
      )}
      {count > 0 && (
        <Text accessibilityLabel={`${count} comments`} style={styles.count}>
          {count}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  thread: { gap: space.s },
  above: { flex: 1 },
  upwards: { flexGrow: 1, justifyContent: 'flex-end', gap: space.m },
  foot: { padding: space.s, borderTopWidth: 1, borderColor: colors.line },
  composer: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  field: { backgroundColor: colors.white },
  busy: { width: touch, height: touch },
  count: {
    ...type.small,
    ...tagColors.violet,
    minWidth: 24,
    paddingHorizontal: space.xs,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    textAlign: 'center',
  },
  none: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
