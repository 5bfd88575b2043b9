import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { BottomBar } from '@/components/feedback/BottomBar';
import { colors, space, type } from '@/theme';
import { PortalScreen } from './components/kit';
import { SingleMessage } from './components/SingleMessage';
import { conversation, type HomeOwnerChatMessage } from './samples';

const nothing = () => {};

export function SingleChat() {
  const [chat] = useState(conversation);
  return (
    <PortalScreen title="General Discussion" right={<IconButton icon="dots-vertical" label="More" onPress={nothing} />}>
      <View style={styles.messages}>
        <Text style={styles.date}>Wed, 01:30 PM</Text>
        <ChatContent chat={chat} />
      </View>
      <BottomBar style={styles.bar}>
        <View style={styles.left}>
          <View style={styles.box}>
            <TextInput
              accessibilityLabel="Message"
              placeholder="Today’s update.."
              placeholderTextColor={colors.textFaint}
              style={styles.input}
            />
            <IconButton icon="paperclip" label="Attach" onPress={nothing} />
          </View>
        </View>
        <View style={styles.right}>
          <IconButton icon="send" label="Send" color={colors.grey} onPress={nothing} />
        </View>
      </BottomBar>
    </PortalScreen>
  );
}

const ChatContent = ({ chat }: { chat: HomeOwnerChatMessage[] }) => (
  <ScrollView contentContainerStyle={styles.list}>
    {chat.map((message, at) => (
      <SingleMessage key={at} message={message} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  messages: { flex: 1, backgroundColor: '#F1F1F1' },
  date: { ...type.small, paddingTop: space.s, paddingBottom: 10, textAlign: 'center' },
  list: { gap: 15, paddingHorizontal: 16, paddingBottom: 16 },
  bar: { flexDirection: 'row', alignItems: 'center', height: 80, backgroundColor: colors.white },
  left: { width: '84%', alignItems: 'center' },
  right: { flex: 1, alignItems: 'center' },
  box: { flexDirection: 'row', alignItems: 'center', width: 300, maxWidth: '96%', height: 50, borderWidth: 1, borderColor: '#dfdfdf', borderRadius: 4 },
  input: { ...type.body, lineHeight: undefined, flex: 1, minWidth: 0, height: 48, paddingVertical: 0, paddingHorizontal: space.m },
});
