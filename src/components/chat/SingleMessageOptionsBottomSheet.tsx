import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { copyMessage } from '@/components/menus/dropDownMenuKit';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { optionsOf, type Reader } from '@/domain/chat/rules';
import type { ChatMessage } from '@/domain/chat/types';
import { colors, radius, shadow, space, touch, type } from '@/theme';
import type { MessageActions } from './MessageCard';

type Props = {
  /** The message whose options are shown; undefined closes the box. */
  message: ChatMessage | undefined;
  reader: Reader;
  actions: Pick<MessageActions, 'setReplyToMessage' | 'setIsMessageCopied' | 'chatPrivately'>;
  onClose: () => void;
};

/** The options of a message so low on the screen that a dropdown under it would have no room. */
export const SingleMessageOptionsBottomSheet = ({ message, ...props }: Props) => (
  <Overlay visible={message !== undefined} onDismiss={props.onClose}>
    {message && <Box message={message} {...props} />}
  </Overlay>
);

function Box({ message, reader, actions, onClose }: Props & { message: ChatMessage }) {
  const { width } = useWindowDimensions();
  const left = width / (message.sender === reader.userId ? 2.1 : 4);
  const effects: Record<number, () => void> = {
    1: () => actions.setReplyToMessage(message),
    2: () => copyMessage(message.text, actions.setIsMessageCopied),
    3: () => actions.chatPrivately(message),
  };
  return (
    <>
      <Backdrop label="Close menu" color="transparent" onPress={onClose} />
      <View style={[styles.box, { left }]}>
        {optionsOf(message, reader, false)
          .filter(({ id }) => id in effects)
          .map(({ id, name }) => (
            <Pressable
              key={id}
              accessibilityRole="button"
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
              onPress={() => {
                onClose();
                effects[id]();
              }}
            >
              <Text style={type.body}>{name}</Text>
            </Pressable>
          ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', bottom: 40, width: 150, overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white, boxShadow: shadow },
  row: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
});
