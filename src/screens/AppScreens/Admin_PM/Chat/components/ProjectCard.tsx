/*
 * Draws one room as a pressable row with a picture, a title, the latest message, a time and an
 * unread count. One flag, isItPersonalChat, decides between two forms: a private chat shows the
 * other member, a channel shows its project and its own name. Both forms cope with a room that has
 * no message yet, which is recognised by a missing createdAt on latestMessage. Sizes and line
 * limits follow the text scale.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { isLargeText, scaledLines, textScale, wrapIfLargeText } from '@/components/textScale';
import { entryTime, summaryOf } from '@/domain/chat/rules';
import type { ListedRoom } from '@/domain/chat/types';
import { useNow } from '@/services/clock';
import { formatDate } from '@/services/dates';
import { shortened } from '@/services/names';
import { colors, fonts, radius, space, type } from '@/theme';

/**
 * Limits given to shortened for a channel's project name and message text; private chats pass
 * theirs on uncut and leave the cutting to numberOfLines.
 */
const TITLE = 20;
const TEXT = 15;

type Props = { project: ListedRoom; onPress: () => void };

/** A room's row in the chat tab. */
export function ProjectCard({ project: room, onPress }: Props) {
  const { isItPersonalChat, latestMessage, senderName, unReadCount } = room;
  const { createdAt } = latestMessage;
  // The fallback also covers an empty memberName, since || treats an empty string like a missing
  // one.
  const title = isItPersonalChat ? room.memberName || 'ProjectUser' : shortened(room.projectName ?? '', TITLE);
  const text = summaryOf(latestMessage);
  // A channel has several writers, so its line starts with the sender's name. Only the message is
  // shortened, so the name does not use up its limit.
  const line = isItPersonalChat ? text : `${senderName}: ${shortened(text, TEXT)}`;
  const opened = isItPersonalChat ? '' : formatDate(room.createdAt, 'DD/MM/YYYY');
  // With a message the row shows that message's time, worked out from the current time. Without
  // one, a channel shows the day it was created, such as 05/03/2024, and a private chat shows
  // nothing.
  const time = useNow((now) => (createdAt ? entryTime(createdAt, now) : opened));
  // Without a message the text line holds a space, which keeps its height. The badge's box has a
  // fixed height even with no badge, so the row does not shift when one appears. With 120 unread
  // the badge reads 99+, while its accessibility label still says 120. Comparing with > 0 matters:
  // a bare 0 would be rendered outside a Text.
  return (
    <Pressable accessibilityRole="button" style={({ pressed }) => [styles.row, wrapIfLargeText(), pressed && styles.pressed]} onPress={onPress}>
      {isItPersonalChat ? (
        <Picture uri={room.memberImage} placeholder={<Icon name="account" color={colors.onSelected} />} style={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.sign]}>
          <Icon name="forum" color={colors.white} />
        </View>
      )}
      <View style={styles.texts}>
        <View style={[styles.names, wrapIfLargeText()]}>
          <Text numberOfLines={scaledLines(1)} style={styles.title}>
            {title}
          </Text>
          {/* Without the channel's name, several channels of one project would look the same. */}
          {!isItPersonalChat && room.roomName && (
            <Text numberOfLines={1} style={[styles.channel, textScale() > 1 && styles.wide]}>
              {room.roomName}
            </Text>
          )}
        </View>
        <Text numberOfLines={isLargeText() ? 2 : 1} style={[styles.line, unReadCount > 0 && styles.unread]}>
          {createdAt ? line : ' '}
        </Text>
      </View>
      <View style={[styles.end, isLargeText() && styles.under]}>
        <Text style={type.small}>{time}</Text>
        <View style={{ height: BADGE * textScale() }}>
          {unReadCount > 0 && (
            <Text accessibilityLabel={`${unReadCount} unread`} style={styles.badge}>
              {unReadCount > 99 ? '99+' : unReadCount}
            </Text>
          )}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Both constants have to stand above styles, which reads them while the module loads. ProjectCard
 * may use BADGE further up because its body runs later.
 */
const SIZE = 44;
const BADGE = 20;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, minHeight: 72, paddingHorizontal: space.l, paddingVertical: space.xs, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.surface },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, backgroundColor: colors.selected },
  sign: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.primaryLight },
  texts: { flex: 1 },
  names: { flexDirection: 'row', alignItems: 'baseline', columnGap: space.s },
  title: { ...type.heading, flexShrink: 1 },
  channel: { ...type.small, flexShrink: 0, maxWidth: '50%', color: colors.textFaint },
  wide: { maxWidth: '100%' },
  line: { ...type.body, color: colors.textSoft },
  unread: { fontFamily: fonts.medium, color: colors.text },
  end: { alignItems: 'flex-end', gap: space.xs },
  under: { flexDirection: 'row', justifyContent: 'flex-end', width: '100%' },
  badge: {
    ...type.small,
    minWidth: BADGE * textScale(),
    lineHeight: BADGE,
    paddingHorizontal: 6,
    borderRadius: radius.pill,
    overflow: 'hidden',
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.primaryLight,
  },
});
