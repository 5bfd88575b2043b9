import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchBar2 } from '@/components/fields/searchBars';
import type { Loaded } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { space, type } from '@/theme';
import { PickList } from './PickList';

type Props<Row> = {
  title: string;
  placeholder: string;
  list: Loaded<Row[]>;
  onPick: (row: Row) => void;
  onClose: () => void;
  emptyText?: string;
};

/** A list that the user can search by name, with a close button. */
export function NamePicker<Row extends { _id: string; name: string }>({ title, placeholder, onClose, ...list }: Props<Row>) {
  const [text, setText] = useState('');
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.title}>
          {title}
        </Text>
        <IconButton icon="close" label="Close" onPress={onClose} />
      </View>
      <View style={styles.search}>
        <SearchBar2 placeholder={placeholder} searchFunction={setText} />
      </View>
      <PickList {...list} shows={({ name }) => containsTrimmedText(name, text)} text={({ name }) => name} />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.xs,
  },
  search: { paddingHorizontal: space.l, paddingVertical: space.s },
});
