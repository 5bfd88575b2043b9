import { StyleSheet, Text, View } from 'react-native';
import { scaledLines } from '@/components/textScale';
import type { AdminCommentRecord } from '@/domain/comments/types';
import { commentInk } from '@/domain/features';
import { useNow } from '@/services/clock';
import { useLookup } from '@/services/loading';
import { colors, space, type } from '@/theme';
import { commentTime } from './commentTime';

type Props = { comment: AdminCommentRecord; nameOf: (userId: string) => Promise<string> };

export function CommentCard({ comment: { text, featureName, createdBy, createdAt }, nameOf }: Props) {
  const author = useLookup(createdBy, nameOf);
  const time = useNow((now) => commentTime(createdAt, now));
  return (
    <View style={styles.card}>
      <Text numberOfLines={scaledLines(1)} style={type.body}>
        {text}
      </Text>
      <View style={styles.line}>
        <Text style={[type.small, { color: commentInk(featureName) }]}>{featureName}</Text>
        <Text numberOfLines={scaledLines(1)} style={[type.small, styles.author]}>
          {author}
        </Text>
        <Text style={type.small}>{time}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: space.xs,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  line: { flexDirection: 'row', gap: space.s },
  author: { flex: 1 },
});
