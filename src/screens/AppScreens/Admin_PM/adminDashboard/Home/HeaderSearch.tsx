import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';

type Props = { onSearch: (text: string) => void; onClose: () => void };

export function HeaderSearch({ onSearch, onClose }: Props) {
  const [text, setText] = useState('');
  return (
    <SearchField
      autoFocus
      placeholder="Search"
      value={text}
      onChangeText={(typed) => {
        setText(typed);
        onSearch(typed);
      }}
      onClear={onClose}
      clearLabel="Close search"
      style={styles.search}
    />
  );
}

const styles = StyleSheet.create({ search: { flexShrink: 1, width: '70%' } });
