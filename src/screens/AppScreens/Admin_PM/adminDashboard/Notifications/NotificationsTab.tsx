import { useState } from 'react';
import { FlatList, StyleSheet, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { EmptyState, LoadingSpinner } from '@/components/lists/ListStates';
import { PagedList, type Pager, usePages } from '@/components/lists/PagedList';
import { useLatest } from '@/services/loading';
import type { NotificationRecord } from '@/services/notifications';
import { logFailure } from '@/services/requests';
import { useAppSelector } from '@/store';
import { colors, fonts, radius, space, touch } from '@/theme';
import { ALL, chips, isRead } from './chips';
import { NotificationScreenCard } from './NotificationScreenCard';
import { searchNotifications } from './requests';

type Records = readonly NotificationRecord[];
type Props = { pager: Pager<NotificationRecord>; featuresList: string[] };

const empty = <EmptyState icon="bell-outline" title="NO NOTIFICATIONS" />;
const FIRST_ROWS = 10;

export function NotificationsTab({ pager, featuresList }: Props) {
  const userId = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data?._id ?? '');
  const { rows } = usePages(pager);
  const [chip, setChip] = useState(ALL);
  // A chip picks from the rows of the moment it is pressed; what is loaded after that shows whole.
  const [picked, setPicked] = useState<{ from: Records; rows: Records }>();
  const shown = picked?.from === rows ? picked.rows : rows;

  const [found, setFound] = useState<Records>([]);
  const [text, setText] = useState<string>();
  const [searching, setSearching] = useState(false);
  const ask = useLatest();

  const pressChip = (at: number) => {
    setChip(at);
    setPicked({ from: rows, rows: rows.filter((record) => chips[at].keeps(record, userId)) });
  };

  const search = async (wanted: string) => {
    setText(wanted);
    const current = ask();
    setSearching(wanted !== '');
    if (wanted === '') return setFound(shown);
    const { data, error } = await searchNotifications(wanted);
    if (!current()) return;
    setSearching(false);
    if (Array.isArray(data)) setFound(data);
    else logFailure('Error while searching notifications : ', error ?? new Error('The answer is no list'));
  };

  const closeSearch = () => {
    ask();
    setSearching(false);
    setFound(rows);
    setText(undefined);
  };

  const card = (record: NotificationRecord) => (
    <NotificationScreenCard
      data={record}
      readed={isRead(record, userId)}
      refreshData={() => void pager.refresh()}
      featuresList={featuresList}
    />
  );

  if (text !== undefined) {
    return (
      <View style={styles.tab}>
        <View style={styles.bar}>
          <TextInput
            accessibilityLabel="Search notifications"
            autoFocus
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="search"
            value={text}
            onChangeText={(wanted) => void search(wanted)}
            style={styles.field}
          />
          <IconButton icon="close" label="Close search" onPress={closeSearch} />
        </View>
        {searching ? (
          <LoadingSpinner />
        ) : (
          <FlatList
            data={found}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item }) => card(item)}
            initialNumToRender={FIRST_ROWS}
            keyboardShouldPersistTaps="handled"
            ListEmptyComponent={empty}
            contentContainerStyle={styles.list}
          />
        )}
      </View>
    );
  }

  return (
    <View style={styles.tab}>
      <View style={styles.bar}>
        <View style={styles.chips}>
          <Chips chipsArr={chips} selectedIndex={chip} setSelectedIndex={pressChip} />
        </View>
        <IconButton icon="magnify" label="Search" onPress={() => setText('')} style={styles.search} />
      </View>
      <PagedList
        // Another chip's list starts at its top.
        key={chip}
        pager={pager}
        rows={shown}
        more={chip === ALL}
        drawRow={card}
        firstRows={FIRST_ROWS}
        empty={empty}
        loading={<LoadingSpinner />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: colors.white },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  chips: { flex: 1 },
  search: { borderWidth: 1, borderColor: colors.line },
  field: {
    flex: 1,
    height: touch,
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.pill,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: colors.text,
    outlineWidth: 0,
  },
  list: { flexGrow: 1 },
});
