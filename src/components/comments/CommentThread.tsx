import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import type { Thread } from '@/domain/comments/useThread';
import { colors, radius, space, touch, tones, type } from '@/theme';
import { CommentField } from './CommentField';

type Props<Comment> = {
  thread: Thread<Comment>;
  placeholder: string;
  drawComment: (comment: Comment) => ReactElement;
  /** Stands in place of the comments when there are none. */
  none?: string;
  /** Answers a press without a text; else the button then can't be pressed. */
  onEmpty?: () => void;
};

/** A field for a comment and, below it, what was said. Stands in a `FormScroll`, or in a list's row. */
export function CommentThread<Comment extends { _id: string }>({ thread, placeholder, onEmpty, ...list }: Props<Comment>) {
  const { comments, text, setText, send, sending } = thread;
  const { data = [], failed } = comments;
  const empty = text === '';
  return (
    <View style={styles.thread}>
      <View style={styles.composer}>
        <CommentField
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          value={text}
          onChangeText={setText}
          style={styles.field}
        />
        {sending ? (
          <ActivityIndicator size={24} color={colors.primary} accessibilityLabel="Sending" style={styles.busy} />
        ) : (
          <IconButton
            icon="send"
            label="Send comment"
            color={empty ? colors.grey : colors.primary}
            disabled={empty && !onEmpty}
            onPress={empty && onEmpty ? onEmpty : send}
          />
        )}
        {data.length > 0 && (
          <Text accessibilityLabel={`${data.length} comments`} style={styles.count}>
            {data.length}
          </Text>
        )}
      </View>
      {data.map((comment) => (
        <View key={comment._id}>{list.drawComment(comment)}</View>
      ))}
      {comments.data?.length === 0 && list.none && <Text style={styles.none}>{list.none}</Text>}
      {!comments.data && failed && <Text style={styles.none}>The comments could not be loaded</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  thread: { gap: space.s },
  composer: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  field: { backgroundColor: colors.white },
  busy: { width: touch, height: touch },
  count: {
    ...type.small,
    ...tones.violet,
    minWidth: 24,
    paddingHorizontal: space.xs,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    textAlign: 'center',
  },
  none: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
