import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { RoomMessages } from '@/components/chat/RoomMessages';
import { useChatEvent, useRoom } from '@/components/chat/useChat';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Notice } from '@/components/Notice';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { GONE, REMOVED } from '@/domain/chat/rules';
import type { ChatMessage } from '@/domain/chat/types';
import type { ClientRoutes } from '@/navigation/routes';
import { copyText } from '@/platform/clipboard';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space, type } from '@/theme';
import { ChannelComposer } from './ChannelComposer';
import { MessageCard } from './MessageCard';
import { OpenAttachments } from './OpenAttachments';
import { socket } from './socket';

/** A channel in which the client chats with the project's team. */
export function SingleChannel() {
  const { channelDetails, projectId } = useRoute<RouteProp<ClientRoutes, 'SingleChannel'>>().params;
  const { _id: roomId, roomName, members } = channelDetails;
  const userId = useSignedInUserId();
  // Why the client can't write any more. This may change while the channel is open. A firm's own services may name the members
  // without their ids.
  const [closed, setClosed] = useState(members?.every(({ _id }) => _id && _id !== userId) ? REMOVED : undefined);
  useChatEvent(socket, 'removeMemberSuccessful', (told) => {
    if (told.roomId === roomId && told.removedMemberId === userId) setClosed(REMOVED);
  });
  useChatEvent(socket, 'deleteroomsuccessful', (told) => {
    if (told.roomId === roomId) setClosed(GONE);
  });
  const room = useRoom(socket, roomId);
  const attachments = useSheet();
  const [uploads, setUploads] = useState(0);
  // The message that the client has selected by a long press, to copy it or reply to it.
  const [messageDetails, setMessageDetails] = useState<ChatMessage>();
  const [isPreviewOpen, setPreviewOpen] = useState(false);

  const leaveReply = () => {
    setMessageDetails(undefined);
    setPreviewOpen(false);
  };
  const copy = ({ text }: ChatMessage) => {
    void copyText(text);
    // Android itself reports that a text was copied.
    if (Platform.OS !== 'android') SweetAlert('Text Copied ', 'success');
    leaveReply();
  };
  const header = messageDetails
    ? {
        title: '',
        ground: colors.client,
        ink: colors.white,
        crossLabel: 'Leave message',
        onBack: leaveReply,
        right: (
          <>
            <IconButton icon="content-copy" label="Copy text" color={colors.white} onPress={() => copy(messageDetails)} />
            <IconButton icon="reply" label="Reply" color={colors.white} onPress={() => setPreviewOpen(true)} />
          </>
        ),
      }
    : { title: roomName, oneLine: true };
  return (
    <Screen color="#EEF5F9" {...header}>
      {closed && <Notice text={closed} />}
      <RoomMessages
        room={room}
        roomId={roomId}
        drawMessage={(message) => (
          <MessageCard
            message={message}
            find={(id) => room.messages.find(({ _id }) => _id === id)}
            onLongPress={messageDetails || message.isDeleted ? undefined : () => setMessageDetails(message)}
          />
        )}
      />
      {uploads > 0 && (
        <View accessibilityLiveRegion="polite" style={styles.uploads}>
          <Text style={type.small}>{`Uploading ${uploads} ${uploads === 1 ? 'file' : 'files'}`}</Text>
        </View>
      )}
      <ChannelComposer
        channel={channelDetails}
        disabled={closed !== undefined}
        messageDetails={messageDetails}
        isPreviewOpen={isPreviewOpen}
        closePreview={() => setPreviewOpen(false)}
        onAnswered={leaveReply}
        onAttach={attachments.open}
      />
      <OpenAttachments openAttachmentsRef={attachments} projectId={projectId} channelDetails={channelDetails} onUploading={(more) => setUploads((count) => count + more)} />
    </Screen>
  );
}

const styles = StyleSheet.create({ uploads: { alignItems: 'center', padding: space.xs } });
