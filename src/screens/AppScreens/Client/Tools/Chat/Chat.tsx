import { Pressable, StyleSheet, Text, View } from 'react-native';
import { NoChats } from '@/components/chat/pictures';
import { Icon } from '@/components/Icon';
import { LoadedList } from '@/components/lists/LoadedList';
import { type CurrentProject, OfProject } from '@/components/portal/OfProject';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { getChannels } from '@/domain/chat/requests';
import type { ClientChannel } from '@/domain/chat/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { useFocusedPush } from '@/navigation/useArrival';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { colors, space, type } from '@/theme';

/** Lists the chat channels of the client's project. */
export const Chat = ({ project }: { project: CurrentProject }) => (
  <Screen title="Chat">
    <OfProject project={project}>{(projectId) => <Channels projectId={projectId} />}</OfProject>
  </Screen>
);

function Channels({ projectId }: { projectId: string }) {
  const navigation = useClientNavigation();
  const channels = useLoaded(projectId, () => getChannels(projectId), listOf<ClientChannel>, { atOnce: false });
  useReloadOnFocus(channels);
  useFocusedPush(() => void channels.reload());
  return (
    <LoadedList
      refreshes
      list={channels}
      empty={<NoChats label="No chats" />}
      drawRow={(channel) => (
        <ChannelRow channel={channel} onPress={() => navigation.navigate('SingleChannel', { channelDetails: channel, projectId })} />
      )}
    />
  );
}

const ChannelRow = ({ channel: { roomName, latestMessageTime }, onPress }: { channel: ClientChannel; onPress: () => void }) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]} onPress={onPress}>
    <View style={styles.sign}>
      <Icon name="chat" color={colors.client} />
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={scaledLines(1)} style={type.heading}>
        {roomName}
      </Text>
      {latestMessageTime && <Text style={type.small}>{formatDate(latestMessageTime, 'h:mm A MMM D, YYYY')}</Text>}
    </View>
  </Pressable>
);

const SIGN = 44;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 68, paddingHorizontal: space.l, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  pressed: { backgroundColor: colors.clientSoft },
  sign: { width: SIGN, height: SIGN, alignItems: 'center', justifyContent: 'center', borderRadius: SIGN / 2, backgroundColor: colors.clientSoft },
  texts: { flex: 1 },
});
