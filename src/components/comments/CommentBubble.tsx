import { StyleSheet, Text, View } from 'react-native';
import { useUser } from '@/domain/people/useUser';
import type { ListedComment } from '@/domain/quotations/types';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';

type Props = { item: Pick<ListedComment, 'userId' | 'comment' | 'createdAt'> };

/** A comment with the side that its author stands on. */
export function CommentBubble({ item: { userId, comment, createdAt } }: Props) {
  const { fullName: name = '-', isClient = false } = useUser(userId) ?? {};
  return (
    <View style={styles.row}>
      <View style={styles.badge}>
        <Text style={styles.letter}>{name.charAt(0).toUpperCase()}</Text>
      </View>
      <View style={styles.content}>
        <Text numberOfLines={1} style={type.label}>
          {name}
        </Text>
        <Text style={type.small}>{`${isClient ? 'Client' : 'Designer'} . ${formatDate(createdAt, 'DD MMM, YY')}`}</Text>
        <Text style={styles.text}>{comment}</Text>
        <Text style={styles.time}>{formatDate(createdAt, 'hh:mm A')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  badge: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16, backgroundColor: colors.selected },
  letter: { ...type.label, color: colors.onSelected },
  content: { flex: 1, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  text: { ...type.body, paddingTop: space.xs },
  time: { ...type.small, textAlign: 'right' },
});
