import { StyleSheet, Text, View } from 'react-native';
import { useUser } from '@/domain/people/useUser';
import type { ListedComment } from '@/domain/quotations/types';
import { formatDate } from '@/services/dates';
import { firstLetter } from '@/services/names';
import { colors, space, type } from '@/theme';
import { Bubble } from './Bubble';

type Props = { item: Pick<ListedComment, 'userId' | 'comment' | 'createdAt'> };

/** A comment with its author's name, and whether the author is a client or a designer. */
export function CommentBubble({ item: { userId, comment, createdAt } }: Props) {
  const { fullName: name = '-', isClient = false } = useUser(userId) ?? {};
  return (
    <View style={styles.row}>
      <View style={styles.badge}>
        <Text style={styles.letter}>{firstLetter(name).toUpperCase()}</Text>
      </View>
      <Bubble
        author={name}
        detail={`${isClient ? 'Client' : 'Designer'} . ${formatDate(createdAt, 'DD MMM, YY')}`}
        text={comment}
        time={formatDate(createdAt, 'hh:mm A')}
        style={styles.bubble}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  badge: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16, backgroundColor: colors.selected },
  letter: { ...type.label, color: colors.onSelected },
  bubble: { flex: 1 },
});
