import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchField } from '@/components/fields/SearchField';
import { ScreenHeader } from '@/components/ScreenHeader';
import { colors, radius, space } from '@/theme';

type Props = {
  title: string;
  /** Called with the search text at each change. Without this callback the header offers no search. */
  onSearch?: (text: string) => void;
};

/** The header of the file screens. A search field replaces its title while the user searches. */
export function FilesHeader({ title, onSearch }: Props) {
  const [text, setText] = useState<string>();
  const search = (next: string | undefined) => {
    setText(next);
    onSearch?.(next ?? '');
  };
  if (text === undefined || !onSearch) {
    const open = onSearch && <IconButton icon="magnify" label="Search" color={colors.text} onPress={() => search('')} />;
    return <ScreenHeader title={title} oneLine right={open} />;
  }
  return (
    <View style={styles.row}>
      <SearchField
        autoFocus
        left="magnify"
        placeholder="Search here"
        value={text}
        onChangeText={search}
        onClear={() => search(undefined)}
        clearLabel="Close search"
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, justifyContent: 'center', paddingHorizontal: space.m },
  field: { borderRadius: radius.pill },
});
