import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadUpdate } from '@/domain/leads/types';
import { useUserName } from '@/domain/people/useUser';
import { formatDate } from '@/services/dates';
import { card, space, tag, tagColors, type } from '@/theme';

/** Shows the minutes of a call, or a comment on the lead. */
export function CommentCard({ item }: { item: LeadUpdate }) {
  const author = useUserName(item.isComment ? item.senderId : undefined);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        {item.isComment ? (
          <>
            <Icon name="comment-outline" size={18} />
            <Text numberOfLines={scaledLines(1)} style={styles.author}>
              {author || '-'}
            </Text>
          </>
        ) : (
          <Text style={styles.outcome}>{item.callLeadStatus ? labelOf('remark', item.callLeadStatus) : '-'}</Text>
        )}
        <Text style={styles.date}>{formatDate(item.createdDate, 'DD MMM, YY')}</Text>
      </View>
      <Text style={type.body}>{item.text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, ...card },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  author: { ...type.label, flexShrink: 1 },
  outcome: { ...tag, ...tagColors.violet, paddingVertical: 2 },
  date: { ...type.small, marginLeft: 'auto' },
});
