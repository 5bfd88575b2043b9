import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { EmptyState } from '@/components/lists/ListStates';
import { PagedList, type Pager, usePages } from '@/components/lists/PagedList';
import { NotificationScreenCard } from '@/components/notifications/NotificationScreenCard';
import { PAGE_SIZE } from '@/domain/notifications/requests';
import type { NotificationRecord } from '@/services/notifications';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space } from '@/theme';
import { ALL, chips, isRead, UNREAD } from './chips';
import { NotificationSearch } from './NotificationSearch';

type Records = readonly NotificationRecord[];
type Props = {
  pager: Pager<NotificationRecord>;
  /** How many notifications were unread when the list was loaded. */
  unread: number;
  featuresList: string[];
};

export function NotificationsTab({ pager, unread, featuresList }: Props) {
  const userId = useSignedInUserId();
  const { rows, busy, count } = usePages(pager);
  const reloads = busy === 'first' || busy === 'again';
  const [chip, setChip] = useState(ALL);
  // A chip filters only the list that was loaded, or still loading, when the user pressed it. A list that loads later shows
  // all rows.
  const [picked, setPicked] = useState({ first: rows[0], waits: false });
  if (picked.waits && !reloads) setPicked({ first: rows[0], waits: false });
  const shown = picked.first === rows[0] ? rows.filter((record) => chips[chip].keeps(record, userId)) : rows;
  const wasPageEmpty = rows.length <= (count - 1) * PAGE_SIZE;
  const more = chip === ALL || (!wasPageEmpty && (chip !== UNREAD || shown.length < unread));
  const [searches, setSearches] = useState(false);
  // The first search starts with no rows, the next ones with those that were loaded when the last search closed.
  const [searchStart, setSearchStart] = useState<Records>([]);

  const pressChip = (at: number) => {
    setChip(at);
    setPicked({ first: rows[0], waits: reloads });
  };

  const list = {
    firstRows: 10,
    empty: <EmptyState icon="bell-outline" title="NO NOTIFICATIONS" />,
    drawRow: (record: NotificationRecord) => (
      <NotificationScreenCard
        data={record}
        readed={isRead(record, userId)}
        // Reload all pages, so that a user who returns from a row far down finds the list where they left it.
        refreshData={() => void pager.again()}
        featuresList={featuresList}
      />
    ),
  };

  if (searches) {
    const close = () => {
      setSearchStart(rows);
      setSearches(false);
    };
    return <NotificationSearch {...list} start={searchStart} loaded={shown} reloads={busy === 'first'} onClose={close} />;
  }
  return (
    <>
      <View style={styles.bar}>
        <View style={styles.chips}>
          <Chips chipsArr={chips} selectedIndex={chip} setSelectedIndex={pressChip} />
        </View>
        <IconButton icon="magnify" label="Search" onPress={() => setSearches(true)} style={styles.search} />
      </View>
      <PagedList
        // Remount the list for each chip, so that it starts at its top.
        key={chip}
        {...list}
        pager={pager}
        rows={chip === ALL ? undefined : shown}
        more={more}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.s },
  chips: { flex: 1 },
  search: { borderWidth: 1, borderColor: colors.line },
});
