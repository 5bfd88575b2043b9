import { type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/theme';
import { SearchField } from './SearchField';

/** `clear` empties the field. The caller resets its own filter. */
export type SearchHandle = { clear: () => void };

type Props = {
  /** Called with the whole text on every change. */
  searchFunction: (text: string) => void;
  searchRef?: Ref<SearchHandle>;
  placeholder?: string;
};

/** A search field that keeps its text in its own state. */
function SearchRow({ searchFunction, searchRef, placeholder = '', look }: Props & { look?: StyleProp<ViewStyle> }) {
  const [text, setText] = useState('');
  useImperativeHandle(searchRef, () => ({ clear: () => setText('') }), []);
  return (
    <SearchField
      left="magnify"
      cursorColor="purple"
      placeholder={placeholder}
      placeholderTextColor={colors.grey}
      value={text}
      onChangeText={(next) => {
        setText(next);
        searchFunction(next);
      }}
      style={[styles.row, look]}
    />
  );
}

export const SearchBar = ({ searchFunction }: Pick<Props, 'searchFunction'>) => (
  <SearchRow searchFunction={searchFunction} placeholder="Search " look={styles.narrow} />
);

export const SearchBar2 = ({ placeholder = 'Search Task', ...props }: Props) => (
  <SearchRow {...props} placeholder={placeholder} />
);

export const SearchBar3 = (props: Omit<Props, 'placeholder'>) => (
  <SearchRow {...props} placeholder="Search Projects" look={styles.pill} />
);

const styles = StyleSheet.create({
  row: { width: '100%', height: 40 },
  narrow: { width: '85%' },
  pill: { borderRadius: 27 },
});
