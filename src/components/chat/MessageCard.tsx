import { type ComponentRef, useRef, useState } from 'react';
import { Dimensions, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { ChatDropDown } from '@/components/menus/dropDownMenuKit';
import { scaledLines } from '@/components/textScale';
import { UnseenText } from '@/components/UnseenText';
import { canDelete, checkDate, isImage, optionsOf, type Reader, repliedId } from '@/domain/chat/rules';
import type { ChatMessage } from '@/domain/chat/types';
import { useNow } from '@/services/clock';
import { colors, radius, space, type } from '@/theme';
import { AllImagesModal, ImageBox, SentFileCard, SentMOMCard, SentQuotationsCard } from './Attachments';
import { Deleted, MessageText, SenderName, useAnswered } from './MessageParts';

export type MessageActions = {
  setReplyToMessage: (message: ChatMessage) => void;
  setIsMessageCopied: (copied: boolean) => void;
  chatPrivately: (message: ChatMessage) => void;
  askToDelete: (message: ChatMessage) => void;
  /**
   * Called when the user presses the area beside the options button. For a message low on the screen (`isLow`) the options
   * then open in a box.
   */
  toggleOptions: (message: ChatMessage, isLow: boolean) => void;
  /** Returns another message of the room, if it is loaded. */
  find: (id: string) => ChatMessage | undefined;
};

type Props = { message: ChatMessage; mt: number; reader: Reader; actions: MessageActions };

const LOW = 0.7;

/** One message of a conversation. */
export function MessageCard({ message, mt, reader, actions }: Props) {
  const { sender, isDeleted, text, createdAt, attachedMom = [], attachedQuotation = [], fileLink = [] } = message;
  const isOwn = sender === reader.userId;
  const ink = isOwn && styles.ownText;
  const time = useNow((now) => checkDate(createdAt, now));
  const answered = isDeleted ? undefined : repliedId(message);
  const hasMore = fileLink.length + attachedMom.length + attachedQuotation.length > 0 || answered !== undefined;
  // A bubble with only a text, and no sender's name, needs no row above the text: the options button stands at the text's
  // right end. A deleted message has no options.
  const isFlat = (isOwn || reader.isPersonal === true) && (isDeleted || !hasMore);
  return (
    <View style={[styles.bubble, isOwn ? styles.own : styles.others, hasMore && !isDeleted && styles.wide, { marginTop: mt }]}>
      <View style={[styles.head, isFlat && styles.flat]}>
        {!isOwn && !reader.isPersonal && <SenderName userId={sender} />}
        {isOwn && !isDeleted && <UnseenText>You</UnseenText>}
        {!isDeleted && <Options message={message} reader={reader} actions={actions} isOwn={isOwn} />}
      </View>
      {isDeleted ? (
        <Deleted isOwn={isOwn} />
      ) : (
        <>
          {answered && <ReplyBox id={answered} known={actions.find(answered)} />}
          {attachedMom.map((mom) => (
            <SentMOMCard key={mom.id} attachedMom={mom} />
          ))}
          {attachedQuotation.map((boq) => (
            <SentQuotationsCard key={boq.id} boq={boq} />
          ))}
          {fileLink.length > 0 && <Files message={message} reader={reader} actions={actions} />}
          {text !== '' && <MessageText message={message} isOwn={isOwn} besideOptions={isFlat} />}
        </>
      )}
      <Text style={[styles.time, ink]}>{time}</Text>
    </View>
  );
}

type OptionsProps = Omit<Props, 'mt'> & { isOwn: boolean };

function Options({ message, reader, actions, isOwn }: OptionsProps) {
  const area = useRef<ComponentRef<typeof View>>(null);
  const isDeletable = useNow((now) => canDelete(message, reader, now));
  const press = () =>
    area.current?.measureInWindow((_x, y) => actions.toggleOptions(message, y > LOW * Dimensions.get('window').height));
  return (
    <View ref={area} collapsable={false} style={styles.options}>
      <Pressable accessible={false} tabIndex={-1} testID={`beside options of ${message._id}`} style={styles.beside} onPress={press} />
      <ChatDropDown
        data={optionsOf(message, reader, isDeletable)}
        customButton={() => <Icon name="chevron-down" size={20} color={isOwn ? colors.white : colors.textSoft} />}
        message={message}
        setReplyToMessage={actions.setReplyToMessage}
        setIsMessageCopied={actions.setIsMessageCopied}
        chatPrivately={actions.chatPrivately}
        setIsDeleteMsgModalVisible={() => actions.askToDelete(message)}
        left={!isOwn}
      />
    </View>
  );
}

/** The message that this one replies to. */
function ReplyBox({ id, known }: { id: string; known: ChatMessage | undefined }) {
  const { name, text } = useAnswered(id, known);
  return (
    <View style={styles.reply}>
      <UnseenText>In reply to</UnseenText>
      <Text numberOfLines={scaledLines(1)} style={type.label}>
        {name}
      </Text>
      <View style={styles.replied}>
        <Text numberOfLines={4} style={type.body}>
          {text}
        </Text>
      </View>
    </View>
  );
}

/** The files of a message. If the first one is a picture, all are shown as pictures. */
function Files({ message, reader, actions }: Omit<Props, 'mt'>) {
  const [opened, setOpened] = useState<number>();
  const isDeletable = useNow((now) => canDelete(message, reader, now));
  const { fileLink } = message;
  if (!isImage(fileLink[0].link)) return fileLink.map((file, at) => <SentFileCard key={`${at} ${file.link}`} file={file} />);
  return (
    <>
      <ImageBox filesArr={fileLink} onPress={setOpened} />
      <AllImagesModal
        showAllImagesModal={opened !== undefined}
        setShowAllImagesModal={() => setOpened(undefined)}
        filesArr={fileLink}
        first={opened}
        onDelete={isDeletable ? () => actions.askToDelete(message) : undefined}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '80%', minWidth: 96, gap: space.xs, paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.sheet },
  own: { alignSelf: 'flex-end', borderTopRightRadius: 0, backgroundColor: '#9A82DB' },
  others: { alignSelf: 'flex-start', borderTopLeftRadius: 0, backgroundColor: colors.white },
  wide: { width: '80%' },
  ownText: { color: colors.white },
  // `zIndex` puts the area beside the options button above the text, or it couldn't be pressed.
  head: { zIndex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 20, paddingRight: 24 },
  flat: { minHeight: 0, marginBottom: -space.xs },
  options: { position: 'absolute', top: -12, right: -12 },
  beside: { position: 'absolute', top: 0, bottom: 0, right: 44, width: 55 },
  reply: { gap: space.xs, padding: space.s, borderRadius: radius.card, backgroundColor: colors.quiet },
  replied: { padding: space.s, borderRadius: radius.card, backgroundColor: colors.white },
  time: { ...type.small, textAlign: 'right' },
});
