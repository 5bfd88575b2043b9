import { useState } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SharedRow, useSharedMom, useSharedQuotation } from '@/components/chat/Attachments';
import { Deleted, MessageText, SenderName, useAnswered } from '@/components/chat/MessageParts';
import { Picture } from '@/components/Picture';
import { UnseenText } from '@/components/UnseenText';
import { repliedId } from '@/domain/chat/rules';
import type { ChatAttachment, ChatMessage } from '@/domain/chat/types';
import { fileIconOf } from '@/domain/files/kinds';
import { nameInLink } from '@/domain/files/pictures';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { useClientNavigation } from '@/navigation/navigationRef';
import { formatDate } from '@/services/dates';
import { shortened } from '@/services/names';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, type } from '@/theme';
import { isPicture } from './ChatFile';
import { PreviewFilesModal } from './PreviewFilesModal';

type Props = {
  message: ChatMessage;
  /** Returns another message of the channel, if it is loaded. */
  find: (id: string) => ChatMessage | undefined;
  /** Called on a long press, which selects the message. Without this callback it can't be selected. */
  onLongPress?: () => void;
};

/** A message of a channel. A long press selects it, also when the client presses one of its buttons. */
export function MessageCard({ message, find, onLongPress }: Props) {
  const { sender, isDeleted, createdAt, fileLink, attachedQuotation, attachedMom } = message;
  const isOwn = sender === useSignedInUserId();
  const answered = repliedId(message);
  const hold = { onLongPress };
  return (
    <Pressable accessible={false} tabIndex={-1} style={[styles.bubble, isOwn ? styles.own : styles.others]} {...hold}>
      {onLongPress && <SelectButton text={message.text} onPress={onLongPress} />}
      {!isOwn && <SenderName userId={sender} />}
      {isOwn && !isDeleted && <UnseenText>You</UnseenText>}
      {!isDeleted && (
        <>
          {answered && <RepliedMessageCard id={answered} known={find(answered)} isOwn={isOwn} />}
          {fileLink.length > 0 && <Files files={fileLink} {...hold} />}
          {attachedQuotation.map((boq, at) => (
            <QuotationMessageCard key={`${at} ${boq.id}`} boq={boq} {...hold} />
          ))}
          {attachedMom.map((mom, at) => (
            <MomMessageCard key={`${at} ${mom.id}`} attachedMom={mom} {...hold} />
          ))}
        </>
      )}
      <View style={[styles.foot, wrapIfLargeText()]}>
        <View style={styles.text}>{isDeleted ? <Deleted isOwn={isOwn} /> : <MessageText message={message} isOwn={isOwn} selectable={false} />}</View>
        <Text style={[styles.time, isOwn && styles.onClient]}>{formatDate(createdAt, 'h:mm A')}</Text>
      </View>
    </Pressable>
  );
}

/** Lets the keyboard and screen readers select a message. Fingers don't reach this button: they hold the message itself. */
const SelectButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`Select message: ${shortened(text, 40)}`}
    style={styles.select}
    onPress={onPress}
    // Without this, an iPhone's screen reader touches the place of the button, and the touch reaches only the message.
    onAccessibilityTap={onPress}
  />
);

function RepliedMessageCard({ id, known, isOwn }: { id: string; known: ChatMessage | undefined; isOwn: boolean }) {
  const { answered, name, text } = useAnswered(id, known);
  const isToUser = answered?.sender === useSignedInUserId();
  const picture = answered?.fileLink[0]?.link ?? '';
  return (
    <View style={[styles.replied, { backgroundColor: isOwn ? colors.white : '#E1F0F4' }]}>
      <View style={styles.answered}>
        <UnseenText>In reply to</UnseenText>
        <Text numberOfLines={scaledLines(1)} style={type.label}>
          {isToUser ? 'You' : name}
        </Text>
        <Text numberOfLines={4} style={type.body}>
          {text}
        </Text>
      </View>
      {isPicture(picture) && <Picture uri={picture} style={styles.thumbnail} />}
    </View>
  );
}

type Hold = Pick<Props, 'onLongPress'>;

/** The first file of a message. Pressing it opens all files. */
function Files({ files, onLongPress }: Hold & { files: ChatAttachment[] }) {
  const [isOpen, setOpen] = useState(false);
  const { width, height } = useWindowDimensions();
  const [{ link, name = nameInLink(link) }] = files;
  const presses = { onPress: () => setOpen(true), onLongPress };
  return (
    <>
      {isPicture(link) ? (
        <Pressable accessibilityRole="button" accessibilityLabel={`Open ${name}`} {...presses}>
          <Picture uri={link} style={[styles.picture, { width: 0.6 * width, height: 0.2 * height }]} />
        </Pressable>
      ) : (
        <SharedRow icon={fileIconOf(link)} name={name} {...presses} />
      )}
      <PreviewFilesModal isVisible={isOpen} filesArr={files} setShowPreviewFilesModal={setOpen} />
    </>
  );
}

function QuotationMessageCard({ boq: { id }, onLongPress }: Hold & { boq: ChatAttachment }) {
  const navigation = useClientNavigation();
  const { record, open, opening } = useSharedQuotation(id, (quoData) => navigation.navigate('SingleQuotation', { quoData }));
  return <SharedRow icon="file-document-edit" name={record?.BOQName ?? ''} kind="Quotation" opening={opening} onPress={open} onLongPress={onLongPress} />;
}

function MomMessageCard({ attachedMom: { id }, onLongPress }: Hold & { attachedMom: ChatAttachment }) {
  const navigation = useClientNavigation();
  const { record, open, opening } = useSharedMom(id, (data) => navigation.navigate('MomSpecific', { data }));
  return <SharedRow icon="note-text" name={record?.title ?? ''} kind="Minutes" opening={opening} onPress={open} onLongPress={onLongPress} />;
}

const styles = StyleSheet.create({
  // Otherwise a long press would select text instead of the message.
  bubble: { userSelect: 'none', maxWidth: '85%', gap: space.xs, marginTop: space.m, paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.sheet },
  select: { ...StyleSheet.absoluteFill, pointerEvents: 'none', borderRadius: radius.sheet },
  own: { alignSelf: 'flex-end', borderTopRightRadius: 0, backgroundColor: colors.client },
  others: { alignSelf: 'flex-start', borderTopLeftRadius: 0, backgroundColor: colors.white },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-end', columnGap: space.m },
  text: { flexGrow: 1, flexShrink: 1 },
  time: { ...type.small, flexShrink: 0 },
  onClient: { color: colors.white },
  replied: { flexDirection: 'row', gap: space.s, padding: space.s, borderRadius: radius.card },
  answered: { flex: 1 },
  thumbnail: { width: 30, height: 30, borderRadius: 4 },
  picture: { maxWidth: '100%', borderRadius: radius.card, backgroundColor: colors.quiet },
});
