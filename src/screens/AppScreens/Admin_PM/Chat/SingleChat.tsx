import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Attach } from '@/components/chat/Attach';
import { CommonMessageRbSheet } from '@/components/chat/CommonMessageRbSheet';
import { Conversation } from '@/components/chat/Conversation';
import { NoChats } from '@/components/chat/pictures';
import { staffChat } from '@/components/chat/staffChat';
import { useChatEvent, useIsReady } from '@/components/chat/useChat';
import { Chips } from '@/components/Chips';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { NotLoaded } from '@/components/lists/ListStates';
import { ChatThreeDot } from '@/components/menus/dropDownMenuKit';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { getProjectChat } from '@/domain/chat/requests';
import type { ProjectChat } from '@/domain/chat/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useFocusedAppReturn, useFocusedPush } from '@/navigation/useArrival';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useLoaded } from '@/services/loading';
import { shortened } from '@/services/names';
import { useSignedInUserId } from '@/services/signedInUser';
import { after, afterPaint, afterReading, useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { AddMembers } from './components/AddMembers';
import { CreateChannel } from './components/CreateChannel';

const NAME = 20;
const TAB = 15;
const PATIENCE = 2000;
const RETRY = 5000;
const options = ['Add Member', 'Create Channel', 'Channel info'].map((option, index) => ({ option, index }));

const read = ({ project, channels }: Partial<ProjectChat>) => (project && Array.isArray(channels) ? { project, channels } : undefined);

/** Cache of loaded chats, by user and project: a chat that was open before shows at once. */
const cachedChats = new Map<string, ProjectChat>();

/** Builds a first version of the chat from its entry in the list of rooms, to show until the request is answered. */
const chatFromListEntry = ({ _id, projectId, projectName, roomName }: StaffRoutes['Single_Chat']['project']): ProjectChat | undefined =>
  projectId && projectName && roomName
    ? {
        project: { _id: projectId, name: projectName },
        channels: [{ _id, projectId, roomName, description: '', createdBy: '', createdAt: '', members: [], removedMembers: [] }],
      }
    : undefined;

/** Shows a project's chat, with a tab for each channel. */
export function SingleChat() {
  const { project: listed } = useRoute().params as StaffRoutes['Single_Chat'];
  const projectId = listed.projectId ?? listed._id;
  const chat = useLoaded(projectId, () => getProjectChat(projectId), read, { atOnce: false });
  useReloadOnFocus(chat, afterPaint);
  useFocusedAppReturn(() => void chat.reload());
  const [selected, setSelected] = useState(listed._id);
  /** The channel whose tab the user pressed. The previous one stays open until the services have answered. */
  const [requestedChannelId, setRequestedChannelId] = useState<string>();
  const [message, setMessage] = useState('');
  const navigation = useStaffNavigation();
  const userId = useSignedInUserId();
  const isReady = useIsReady(staffChat);
  const later = useLater();
  const [attachments, addMembers, createChannel, notice] = [useSheet(), useSheet(), useSheet(), useSheet()];

  const key = `${userId} ${projectId}`;
  const { data } = chat;
  useEffect(() => {
    if (data) cachedChats.set(key, data);
  }, [key, data]);
  const before = cachedChats.get(key);
  // If the cached chat lacks the selected channel, which is newer, don't use it: it would open another channel.
  const isKnown = before?.channels.some(({ _id }) => _id === selected);
  const { project, channels = [] } = data ?? (isKnown ? before : chatFromListEntry(listed)) ?? {};
  // The selected channel may have been deleted: the first one opens instead.
  const selectedIndex = Math.max(channels.findIndex(({ _id }) => _id === selected), 0);
  const channel = channels.at(selectedIndex);
  const isRemoved = channel?.removedMembers.some((removed) => removed.userId === userId) ?? false;

  // After a failed request, channels and people may be missing. The screen has no button to reload, so the app retries by
  // itself.
  const isIncomplete = project !== undefined && chat.failed;
  const reload = useEffectEvent(() => void chat.reload());
  useEffect(() => (isIncomplete ? after(RETRY, reload) : undefined), [isIncomplete]);
  // A push message can mean that a colleague has added a channel or members: reload.
  useFocusedPush(() => void chat.reload());

  const open = (index: number) => {
    const { _id } = channels[index];
    // Without a connection, open the channel directly: its stored messages can still be read.
    if (!isReady) return setSelected(_id);
    setRequestedChannelId(_id);
    staffChat.emit('changeRoom', { roomIdOfOtherRoom: _id, index });
  };
  const change = () => {
    if (requestedChannelId) setSelected(requestedChannelId);
    setRequestedChannelId(undefined);
  };
  // Open the channel even if no answer comes: the connection may be dead without the app knowing.
  const stopWaiting = useEffectEvent(change);
  useEffect(() => (requestedChannelId ? afterReading(PATIENCE, () => stopWaiting()) : undefined), [requestedChannelId]);
  useChatEvent(staffChat, 'changeRoomSuccessful', change);
  useChatEvent(staffChat, 'changeRoomError', () => {
    if (!requestedChannelId) return;
    setRequestedChannelId(undefined);
    SweetAlert('could not switch channel !!!', 'error');
    // The channel may have been deleted.
    void chat.reload();
  });
  useChatEvent(staffChat, 'deleteroomsuccessful', (told) => {
    if (told.projectId !== projectId) return;
    // Both sheets were opened for the deleted channel: their files or members must not go to another one.
    if (told.roomId === channel?._id) for (const sheet of [attachments, addMembers]) sheet.close();
    void chat.reload();
  });
  useChatEvent(staffChat, 'removeMemberSuccessful', ({ removedMemberId, roomId }) => {
    if (removedMemberId !== userId) return;
    staffChat.emit('leaveChat', roomId);
    chat.setData((before) => before && { ...before, channels: before.channels.map((one) => (one._id === roomId ? { ...one, removedMembers: [...one.removedMembers, { userId }] } : one)) });
  });

  const say = (text: string) => {
    void chat.reload();
    setMessage(text);
    later(700, notice.open);
  };
  const handleOption = ({ index }: { index: number }) => {
    if (index === 0) later(500, addMembers.open);
    else if (index === 1) later(500, createChannel.open);
    else if (project && channel) navigation.navigate('ChannelInfo', { channelId: channel._id, currentProject: project });
  };

  const menu = project && (
    <View>
      <ChatThreeDot
        data={options}
        customButton={() => <Icon name="dots-vertical" />}
        handleOption={handleOption}
        roomDetails={channels}
        isUserExistInremovedMembersState={isRemoved}
      />
    </View>
  );
  return (
    <Screen title={shortened(project?.name ?? '', NAME)} oneLine right={menu}>
      {!project && <NotLoaded of={chat} />}
      {project && !channel && (
        <View style={styles.none}>
          <NoChats label="No channel" />
          <Text style={styles.text}>Create a channel to start collaborating</Text>
          <Text style={styles.text}> with your teammates</Text>
          <Button label="Create Channel" style={styles.button} onPress={() => later(500, createChannel.open)} />
        </View>
      )}
      {project && channel && (
        <>
          <View style={styles.tabs}>
            <Chips
              chipsArr={channels.map(({ roomName }) => ({ name: shortened(roomName, TAB) }))}
              selectedIndex={selectedIndex}
              setSelectedIndex={open}
              inset={space.m}
            />
          </View>
          <Conversation
            key={channel._id}
            chat={staffChat}
            roomId={channel._id}
            reader={{ userId, isRemoved, clientId: project.clientId }}
            members={channel.members}
            onAttach={attachments.open}
            chatPrivately={({ sender }) => navigation.navigate('PersonalChatScreen', { cameFrom: 'messageCard', senderId: sender })}
          />
          <Attach key={`files for ${channel._id}`} chat={staffChat} control={attachments} roomId={channel._id} project={project} />
          <AddMembers addMembersRef={addMembers} project={project} channel={channel} onAdded={() => say('Selected Members has been added')} />
        </>
      )}
      {project && (
        <CreateChannel
          createChannelRef={createChannel}
          project={project}
          onCreated={(created) => {
            chat.setData((before) => before && { ...before, channels: [...before.channels, { ...created, members: [] }] });
            setSelected(created._id);
            say('Channel has been created');
          }}
        />
      )}
      <CommonMessageRbSheet CommonMessageRbSheetRef={notice} message={message} onPressBackButton={() => later(600, notice.close)} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingBottom: space.xs },
  none: { flex: 1, alignItems: 'center', padding: space.xl, paddingBottom: '30%' },
  text: { ...type.heading, textAlign: 'center' },
  button: { marginTop: space.l },
});
