import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Bubble } from '@/components/comments/Bubble';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { isPdf, nameInLink } from '@/domain/files/pictures';
import type { TaskComment } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, tagColors, type } from '@/theme';

const dayOf = (comment?: TaskComment) => formatDate(comment?.createdAt, 'DD MMM, YY');

type Props = { comment: TaskComment; /** The previous comment. */ before?: TaskComment; onOpenFiles: (links: string[]) => void };

/** A comment, under its date if it is the first of the day. The user's own comments are at the right. */
export function ChatBubble({ comment, before, onOpenFiles }: Props) {
  const { sendedBy, sendedByName, text, fileLink, createdAt } = comment;
  const isMine = useSignedInUserId() === sendedBy;
  const links = fileLink.map(({ link }) => link);
  const day = dayOf(comment);
  return (
    <>
      {day !== dayOf(before) && <Text style={styles.day}>{day}</Text>}
      <Bubble author={sendedByName} text={text} time={formatDate(createdAt, 'hh:mm:A')} style={[styles.bubble, isMine && styles.mine]}>
        {links.length > 0 && (
          <Pressable accessibilityRole="button" accessibilityLabel={`Open ${nameInLink(links[0])}${links.length > 1 ? `, +${links.length - 1}` : ''}`} onPress={() => onOpenFiles(links)}>
            <FirstFile link={links[0]} />
            {links.length > 1 && (
              <View style={styles.more}>
                <Text style={styles.count}>{`+${links.length - 1}`}</Text>
              </View>
            )}
          </Pressable>
        )}
      </Bubble>
    </>
  );
}

const FirstFile = ({ link }: { link: string }) =>
  isPdf(link) ? (
    <View style={[styles.file, styles.document]}>
      <Icon name="file-pdf-box" size={48} color={colors.error} />
      <Text numberOfLines={2} style={styles.fileName}>
        {nameInLink(link)}
      </Text>
    </View>
  ) : (
    <Picture uri={link} label="Attached picture" style={styles.file} />
  );

const FILE = 200;

const styles = StyleSheet.create({
  day: { ...type.small, ...tagColors.grey, alignSelf: 'center', paddingHorizontal: space.m, paddingVertical: space.xs, borderRadius: radius.pill },
  bubble: { alignSelf: 'flex-start', maxWidth: '85%', minWidth: 120 },
  mine: { alignSelf: 'flex-end', borderBottomLeftRadius: radius.sheet, borderBottomRightRadius: 4, backgroundColor: colors.selected },
  file: { width: FILE, height: FILE, borderRadius: radius.card },
  document: { alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.m, backgroundColor: colors.white },
  fileName: { ...type.small, textAlign: 'center' },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  count: { ...type.figure, color: colors.white },
});
