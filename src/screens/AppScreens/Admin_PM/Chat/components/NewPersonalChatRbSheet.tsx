/*
 * Offers the loaded contacts in a sheet and opens a private chat with the one tapped. The search
 * text and the signed-in user's id filter the loaded list anew on each render, so typing sends no
 * request from here. A tap closes the sheet and hands it the move to the chat screen.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import { scaledLines } from '@/components/textScale';
import { getContacts } from '@/domain/chat/requests';
import type { Contact } from '@/domain/people/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { listInData, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { containsText } from '@/services/textFilter';
import { colors, space, type } from '@/theme';

type Props = { NewPersonalChatRbSheetRef: SheetControl };

/** Lists the firm's members, to start a private chat with one of them. */
export const NewPersonalChatRbSheet = ({ NewPersonalChatRbSheetRef: control }: Props) => (
  <Sheet control={control} height={600} title="Start New Chat">
    <Members control={control} />
  </Sheet>
);

function Members({ control }: { control: SheetControl }) {
  const navigation = useStaffNavigation();
  const userId = useSignedInUserId();
  const members = useLoaded('members', getContacts, listInData<Contact>);
  const [text, setText] = useState('');
  // The navigation is given to close as a callback instead of being called here, which leaves its
  // timing to the sheet. The whole contact travels as a route parameter, not just its id.
  const open = (member: Contact) =>
    control.close(() => navigation.navigate('PersonalChatScreen', { cameFrom: 'NewPersonalChatRbSheet', currentUserToChat: member }));
  // toReversed makes a copy; reverse would turn the loaded array itself around, and so flip the
  // order again on the next render. Until there is data, rows is undefined rather than an empty
  // list. The signed-in user is left out, so a list with only that user counts as empty: with no
  // search text it shows the note about colleagues, otherwise the one about the search.
  return (
    <>
      <View style={styles.search}>
        <SearchBar2 placeholder="Search Names" searchFunction={setText} />
      </View>
      <LoadedList
        list={members}
        rows={members.data?.toReversed().filter(({ _id, fullName }) => _id !== userId && containsText(fullName, text))}
        empty={text === '' ? <EmptyState icon="account-group" title="You have no colleagues here yet" /> : <NoneFound by="search" />}
        drawRow={(member) => (
          <Pressable accessibilityRole="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]} onPress={() => open(member)}>
            <Picture uri={member.imageUrl} placeholder={<Icon name="account" color={colors.onSelected} />} style={styles.picture} />
            <Text numberOfLines={scaledLines(1)} style={styles.name}>
              {member.fullName}
            </Text>
          </Pressable>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.l, paddingBottom: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  picture: { width: 36, height: 36, borderRadius: 18, backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
});
