import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchField } from '@/components/fields/SearchField';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { searchNotifications } from '@/domain/notifications/requests';
import { useLatest } from '@/services/loading';
import type { NotificationRecord } from '@/services/notifications';
import { logFailure } from '@/services/requests';
import { radius, space } from '@/theme';

type Records = readonly NotificationRecord[];

type Props = {
  /** The rows to show until the user types something. */
  start: Records;
  /** The rows to show when the user has cleared the text. */
  loaded: Records;
  /** Whether the list behind the search is loading again. */
  reloads: boolean;
  drawRow: (record: NotificationRecord) => ReactElement;
  firstRows: number;
  empty: ReactElement;
  onClose: () => void;
};

export function NotificationSearch({ start, loaded, reloads, drawRow, firstRows, empty, onClose }: Props) {
  const [text, setText] = useState('');
  const [found, setFound] = useState(start);
  const [state, setState] = useState<'searching' | 'failed'>();
  const ask = useLatest();

  const search = async (wanted: string) => {
    setText(wanted);
    const current = ask();
    setState(wanted === '' ? undefined : 'searching');
    if (wanted === '') return setFound(loaded);
    const { data, error } = await searchNotifications(wanted);
    if (!current()) return;
    if (Array.isArray(data)) {
      setFound(data);
      setState(undefined);
    } else {
      logFailure('Error while searching notifications : ', error ?? new Error('The answer is no list'));
      setState('failed');
    }
  };

  return (
    <>
      <View style={styles.bar}>
        <SearchField
          autoFocus
          accessibilityLabel="Search notifications"
          placeholder=""
          value={text}
          onChangeText={(wanted) => void search(wanted)}
          style={styles.field}
        />
        <IconButton icon="close" label="Close search" onPress={onClose} />
      </View>
      {reloads || state === 'searching' ? (
        <LoadingSpinner />
      ) : (
        <FlatList
          data={found}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => drawRow(item)}
          initialNumToRender={firstRows}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={state === 'failed' ? <FailedState onRetry={() => void search(text)} /> : empty}
          contentContainerStyle={styles.list}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.s },
  field: { flex: 1, borderRadius: radius.pill },
  list: { flexGrow: 1 },
});
