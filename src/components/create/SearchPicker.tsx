import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchField } from '@/components/fields/SearchField';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { space, type } from '@/theme';
import { PickList } from './PickList';

type Props<Row> = {
  title: string;
  list: Loaded<Row[]>;
  text: (row: Row) => string;
  onPick: (row: Row) => void;
  /** Adds a close button beside the search. */
  onClose?: () => void;
  placeholder?: string;
  searchLabel?: string;
  emptyText?: string;
  isChosen?: (row: Row) => boolean;
};

/** A list for a sheet, under its title. The search field replaces the title, and closes when the sheet does. */
export function SearchPicker<Row>({ title, onClose, placeholder = 'Search Here', searchLabel = 'Search', ...list }: Props<Row>) {
  const { text } = list;
  const [typed, setTyped] = useState<string>();
  return (
    <>
      <View style={styles.head}>
        {typed === undefined ? (
          <>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            <IconButton icon="magnify" label={searchLabel} onPress={() => setTyped('')} />
            {onClose && <IconButton icon="close" label="Close" onPress={onClose} />}
          </>
        ) : (
          <SearchField
            autoFocus
            placeholder={placeholder}
            value={typed}
            onChangeText={setTyped}
            onClear={() => setTyped(undefined)}
            clearLabel="Close search"
            style={styles.search}
          />
        )}
      </View>
      <PickList {...list} shows={(row) => containsText(text(row), typed ?? '')} />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingHorizontal: space.l },
  title: { ...type.heading, flex: 1 },
  search: { flex: 1 },
});
