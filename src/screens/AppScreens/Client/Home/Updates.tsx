import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Path } from 'react-native-svg';
import { accent } from '@/components/accent';
import { IllustrationCanvas } from '@/components/EmptyPicture';
import { Icon } from '@/components/Icon';
import { LoadedList } from '@/components/lists/LoadedList';
import { noticeTime } from '@/components/notifications/noticeTime';
import { useClientProjects } from '@/components/portal/clientProjects';
import { Screen } from '@/components/Screen';
import { isLargeText, scaledLines } from '@/components/textScale';
import { markRead } from '@/domain/notifications/requests';
import { getUpdates } from '@/domain/portal/requests';
import type { ClientUpdate } from '@/domain/portal/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { useFocusedAppReturn, useFocusedPush } from '@/navigation/useArrival';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useNow } from '@/services/clock';
import { listOf, useLoaded } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, fonts, radius, space, type } from '@/theme';
import { targetOf, updateLook } from './updateKinds';

/** Lists the client's notifications, latest first. */
export function Updates() {
  const list = useLoaded('', getUpdates, listOf<ClientUpdate>, { atOnce: false });
  useReloadOnFocus(list);
  useFocusedAppReturn(() => void list.reload());
  useFocusedPush(() => void list.reload());
  return (
    <Screen title="Updates">
      <LoadedList
        list={list}
        empty={<NoUpdates />}
        drawRow={(update) => <UpdatesCard data={update} refreshData={() => void list.reload()} />}
      />
    </Screen>
  );
}

function UpdatesCard({ data, refreshData }: { data: ClientUpdate; refreshData: () => void }) {
  const clientId = useSignedInUserId();
  const navigation = useClientNavigation();
  const { notification, createdAt, readedBy } = data;
  const projects = useClientProjects();
  const project = projects.length > 1 && projects.find(({ _id }) => _id === data.projectId)?.name;
  const isRead = readedBy?.includes(clientId) ?? false;
  const time = useNow((now) => noticeTime(createdAt, now));

  const open = async () => {
    const marked = markRead(data._id);
    const target = targetOf(data);
    if (target) navigation.navigate('Client_Stack', target);
    const { error } = await marked;
    if (error) logFailure('Error', error);
    else refreshData();
  };

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[notification, project, time, isRead ? '' : 'Unread'].filter(Boolean).join(', ')}
      style={({ pressed }) => [styles.row, !isRead && styles.unread, pressed && styles.pressed]}
      onPress={() => void open()}
    >
      <UpdateSign featureName={data.featureName} />
      <View style={styles.texts}>
        <Text numberOfLines={scaledLines(2)} style={type.body}>
          {notification}
        </Text>
        {project && <Text style={styles.project}>{project}</Text>}
        {isLargeText() && <Text style={type.small}>{time}</Text>}
      </View>
      {!isLargeText() && <Text style={type.small}>{time}</Text>}
      <View style={[styles.dot, isRead && styles.none]} />
    </Pressable>
  );
}

function UpdateSign({ featureName }: Pick<ClientUpdate, 'featureName'>) {
  const { color, icon, text } = updateLook(featureName);
  return (
    <View style={[styles.sign, { backgroundColor: color }]}>
      {text ? <Text style={styles.letters}>{text}</Text> : icon && <Icon name={icon} size={20} color={colors.white} />}
    </View>
  );
}

/** The picture for an empty list: a bell. */
const NoUpdates = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="No updates" style={styles.picture}>
    <IllustrationCanvas>
      <Path d="M80 132V84a40 40 0 0 1 80 0v48l12 14H68z" fill={accent().soft} />
      <Path d="M106 154a14 14 0 0 0 28 0zM120 30v14" fill={accent().light} stroke={accent().light} strokeWidth={6} strokeLinecap="round" />
      <Path d="M94 88a26 26 0 0 1 16-24" stroke={colors.white} strokeWidth={5} strokeLinecap="round" />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 64,
    paddingLeft: space.m,
    paddingRight: space.s,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderColor: '#eeeeee',
    backgroundColor: colors.white,
  },
  unread: { backgroundColor: '#ccdbfd60' },
  pressed: { backgroundColor: colors.clientSoft },
  texts: { flex: 1 },
  project: { ...type.small, fontFamily: fonts.medium, color: colors.clientInk },
  dot: { width: 8, height: 8, borderRadius: radius.pill, backgroundColor: '#1D3557' },
  none: { backgroundColor: colors.white },
  sign: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  letters: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 16, color: '#FAFAFA' },
  picture: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' },
});
