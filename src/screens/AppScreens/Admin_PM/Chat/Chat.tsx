import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { IconButton } from '@/components/buttons/IconButton';
import { NoChats } from '@/components/chat/pictures';
import { SearchField } from '@/components/fields/SearchField';
import { NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { getListedRooms } from '@/domain/chat/reading';
import { withWritten } from '@/domain/chat/rules';
import type { ListedRoom } from '@/domain/chat/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppReturn, useFocusedPush } from '@/navigation/useArrival';
import { useFocused } from '@/navigation/useFocused';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { usePageVisited } from '@/services/analytics';
import { listOf, useLoaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { useAppSelector } from '@/store';
import type { UnsentMessage } from '@/store/chat/types';
import { colors, space, type } from '@/theme';
import { NewPersonalChatRbSheet } from './components/NewPersonalChatRbSheet';
import { ProjectCard } from './components/ProjectCard';

const nameOf = ({ isItPersonalChat, memberName, projectName }: ListedRoom) => (isItPersonalChat ? memberName : projectName);

/** Lists the user's rooms, and the projects in which nobody has written to them yet. */
export function Chat() {
  const navigation = useStaffNavigation();
  const rooms = useLoaded('rooms', getListedRooms, listOf, { atOnce: false });
  const [onlyUnread, setOnlyUnread] = useState(false);
  const [typed, setTyped] = useState<string>();
  const newChat = useSheet();
  usePageVisited('Chat');
  useReloadOnFocus(rooms);
  // Reload when the user returns to the app or a push message arrives, as the unread count on the tab does.
  const isFocused = useFocused();
  const follow = () => void (isFocused && rooms.reload());
  useAppReturn(follow);
  useFocusedPush(follow);
  const unsent = useAppSelector(({ chatReducer }) => chatReducer.unsent);
  // The rooms in which the user has just written go on top at once. If they moved only when the new list arrives, the user
  // might press the wrong room. A stored message can leave `unsent` before that.
  const [written, setWritten] = useState<readonly UnsentMessage[]>([]);
  useEffect(() => {
    const isUnsent = ({ sendId }: UnsentMessage) => unsent.some((one) => one.sendId === sendId);
    setWritten((before) => [...before.filter((one) => one.stored && !isUnsent(one)), ...unsent]);
  }, [unsent]);
  // Reload once a message is stored: on a slow connection the user may have left its room before. A new private room has to
  // be in the list before the user returns to it.
  const isNewRoom = ({ payload }: UnsentMessage) => !rooms.data?.some(({ _id }) => _id === payload.roomId);
  const showStored = useEffectEvent(() => void ((isFocused || written.some(isNewRoom)) && rooms.reload()));
  const waiting = unsent.filter(({ stored }) => !stored).length;
  useEffect(() => (waiting > 0 ? () => showStored() : undefined), [waiting]);
  const ownName = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?.fullName ?? '');
  const current = rooms.data && withWritten(rooms.data, written, ownName);
  useFocusEffect(() => {
    setOnlyUnread(false);
    setTyped(undefined);
  });

  const listed = onlyUnread ? current?.filter(({ unReadCount }) => unReadCount > 0) : current;
  const isSearching = typed !== undefined;
  const shown = isSearching && listed ? listed.filter((room) => typed !== '' && containsText(nameOf(room), typed)) : listed;

  const open = (room: ListedRoom) => {
    if (!room.isItPersonalChat) return navigation.navigate('Single_Chat', { project: room });
    const currentUserToChat = { _id: room.memberId };
    navigation.navigate('PersonalChatScreen', { cameFrom: 'allChatScreen', personalChatRoom: room, currentUserToChat });
  };
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        {isSearching ? (
          <SearchField
            autoFocus
            left="magnify"
            placeholder="Search"
            value={typed}
            onChangeText={setTyped}
            onClear={() => setTyped(undefined)}
            clearLabel="Close search"
            style={styles.search}
          />
        ) : (
          <>
            <Text accessibilityRole="header" style={styles.title}>
              Chat
            </Text>
            <IconButton
              icon={onlyUnread ? 'filter' : 'filter-outline'}
              label={onlyUnread ? 'Show all chats' : 'Show unread chats'}
              color={onlyUnread ? colors.primary : undefined}
              style={onlyUnread && styles.on}
              onPress={() => setOnlyUnread(!onlyUnread)}
            />
            <IconButton icon="magnify" label="Search chats" onPress={() => setTyped('')} />
          </>
        )}
      </View>
      {onlyUnread && <Text style={styles.filter}>Filtered By Unread</Text>}
      <LoadedList
        list={rooms}
        rows={shown}
        refreshes
        drawRow={(room) => <ProjectCard project={room} onPress={() => open(room)} />}
        empty={isSearching && listed?.length ? <NoneFound by="search" /> : <NoChats label={onlyUnread ? 'No unread chats' : 'No chats'} />}
        style={styles.list}
      />
      {!isSearching && <AddButton icon="message-plus-outline" label="New chat" onPress={newChat.open} />}
      <NewPersonalChatRbSheet NewPersonalChatRbSheetRef={newChat} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingLeft: space.l, paddingRight: space.xs },
  title: { ...type.title, flex: 1 },
  search: { flex: 1, marginRight: space.m },
  on: { backgroundColor: colors.selected },
  filter: { ...type.small, paddingHorizontal: space.l, paddingBottom: space.s },
  list: { paddingBottom: ADD_BUTTON_PADDING },
});
