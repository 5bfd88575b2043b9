import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines } from '@/components/textScale';
import { useUser } from '@/domain/people/useUser';
import type { ListedComment } from '@/domain/quotations/types';
import { formatDate } from '@/services/dates';
import { initialsOf } from '@/services/names';
import { afterReading } from '@/services/timing';
import { colors, fonts, radius, space, type } from '@/theme';

type Props = {
  commentDetails: Omit<ListedComment, '_id'>;
  /** Highlights the comment as new. */
  naya?: boolean;
  /** Shows whether the author is a client or a designer. */
  showsRole?: boolean;
};

/**
 * A comment on a quotation, on one of its items, or on meeting minutes. Some comments carry their author's name; for others
 * the app looks it up.
 */
export function ChatCard({ commentDetails: comment, naya = false, showsRole = false }: Props) {
  const user = useUser(comment.userId);
  const author = comment.name ?? user?.fullName ?? '';
  const day = formatDate(comment.createdAt, 'MMM DD');
  return (
    <View style={styles.row}>
      <PersonBadge size={22} letters={initialsOf(author)} color="#176091" />
      <View style={[styles.bubble, naya && styles.new]}>
        <View style={styles.head}>
          <Text numberOfLines={scaledLines(1)} style={styles.author}>
            {author}
          </Text>
          <Text style={type.small}>{showsRole ? `${user?.isClient ? 'Client' : 'Designer'} • ${day}` : day}</Text>
        </View>
        <Text style={type.body}>{comment.comment ?? comment.text}</Text>
        <Text style={styles.time}>{formatDate(comment.createdAt, 'hh:mm A')}</Text>
      </View>
    </View>
  );
}

type TimedProps = Pick<Props, 'showsRole'> & {
  comment: ListedComment;
  /** How long a comment counts as new, in milliseconds. */
  newFor: number;
};

/** A comment that loses its highlight once it is no longer new, even while the thread is open. */
export function TimedChatCard({ comment, newFor, showsRole }: TimedProps) {
  const [left] = useState(() => Date.parse(comment.createdAt) + newFor - Date.now());
  const [naya, setNaya] = useState(left >= 0);
  useEffect(() => (left >= 0 ? afterReading(left, () => setNaya(false)) : undefined), [left]);
  return <ChatCard commentDetails={comment} naya={naya} showsRole={showsRole} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  bubble: {
    width: '90%',
    gap: space.xs,
    padding: space.s,
    borderWidth: 1,
    borderColor: '#B6CDFF',
    borderRadius: radius.card,
    borderTopLeftRadius: 0,
    backgroundColor: colors.white,
  },
  new: { borderColor: '#9FD9FF', backgroundColor: '#E8EFF4' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  author: { ...type.label, fontFamily: fonts.bold, flex: 1 },
  time: { ...type.small, textAlign: 'right' },
});
