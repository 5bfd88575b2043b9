import { StyleSheet, Text, View } from 'react-native';
import { PersonBadge } from '@/components/PersonBadge';
import type { MomComment } from '@/domain/minutes/types';
import { useUserName } from '@/domain/people/useUser';
import { formatDate } from '@/services/dates';
import { initialsOf } from '@/services/names';
import { useAppSelector } from '@/store';
import { colors, radius, space, type } from '@/theme';

const own = '#9747FF';
const others = ['#92D45E', '#F9A03F', '#2962FF'];

/** Somebody keeps their colour when the comments load again. */
const colorOf = (userId: string) => others[[...userId].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % others.length];

/** Who writes the next comment. */
export function OwnBadge() {
  const fullName = useAppSelector((state) => state.userInfoReducer.userInfo.data?.fullName ?? '');
  return <PersonBadge letters={initialsOf(fullName).toUpperCase()} color={own} />;
}

type Props = { comment: MomComment; /** Of whoever reads it. */ userId: string };

/** What somebody said about minutes; their badge stands at the left, one's own at the right. */
export function MomChatCard({ comment, userId }: Props) {
  const { name, text, dateTime } = comment;
  const foundName = useUserName(name ? undefined : comment.userId);
  const author = name || foundName;
  const mine = comment.userId === userId;
  const badge = mine ? (
    <PersonBadge letters={initialsOf(author)} color={own} />
  ) : (
    <PersonBadge letters={initialsOf(author).toUpperCase()} color={colorOf(comment.userId)} />
  );
  return (
    <View style={[styles.row, mine && styles.mine]}>
      {badge}
      <View style={styles.bubble}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.author}>
            {author}
          </Text>
          <Text style={type.small}>{`${formatDate(dateTime, 'hh:mm A')} · ${formatDate(dateTime, 'Do MMMM YYYY')}`}</Text>
        </View>
        {Boolean(text) && <Text style={type.body}>{text}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The blank at the other end is as wide as a badge.
  row: { flexDirection: 'row', gap: space.s, paddingRight: 32 + space.s },
  mine: { flexDirection: 'row-reverse', paddingRight: 0, paddingLeft: 32 + space.s },
  bubble: { flex: 1, gap: space.xs, padding: space.m, borderRadius: radius.card, backgroundColor: colors.quiet },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s },
  author: { ...type.label, flexShrink: 1 },
});
