import { StyleSheet, Text, View } from 'react-native';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines } from '@/components/textScale';
import type { MomComment } from '@/domain/minutes/types';
import { useUserName } from '@/domain/people/useUser';
import { formatDate } from '@/services/dates';
import { initialsOf } from '@/services/names';
import { useAppSelector } from '@/store';
import { colors, radius, space, type } from '@/theme';

const own = '#9747FF';
const others = ['#92D45E', '#F9A03F', '#2962FF'];

/** Returns the colour of a user's badge, always the same for the same user. */
const colorOf = (userId: string) => others[[...userId].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % others.length];

/** The signed-in user's badge, beside the field for a new comment. */
export function OwnBadge() {
  const fullName = useAppSelector((state) => state.userInfoReducer.userInfo.data?.fullName ?? '');
  return <PersonBadge letters={initialsOf(fullName).toUpperCase()} color={own} />;
}

type Props = { comment: MomComment; /** Id of the signed-in user. */ userId: string };

/** A comment on meeting minutes. The signed-in user's badge is at the right, the badges of others are at the left. */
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
          <Text numberOfLines={scaledLines(1)} style={styles.author}>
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
  // Leaves a space as wide as a badge at the side without one.
  row: { flexDirection: 'row', gap: space.s, paddingRight: 32 + space.s },
  mine: { flexDirection: 'row-reverse', paddingRight: 0, paddingLeft: 32 + space.s },
  bubble: { flex: 1, gap: space.xs, padding: space.m, borderRadius: radius.card, backgroundColor: colors.quiet },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s },
  author: { ...type.label, flexShrink: 1 },
});
