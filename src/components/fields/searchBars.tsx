import { type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, fonts, radius, space, touch } from '@/theme';

/** Empties the shown text; the caller resets its own filter. */
export type SearchHandle = { clear: () => void };

type Props = {
  /** Receives the whole text on every change. */
  searchFunction: (text: string) => void;
  searchRef?: Ref<SearchHandle>;
  placeholder?: string;
};

type BaseProps = Props & { placeholder: string; look?: StyleProp<ViewStyle> };

function SearchRow({ searchFunction, searchRef, placeholder, look }: BaseProps) {
  const [text, setText] = useState('');
  useImperativeHandle(searchRef, () => ({ clear: () => setText('') }), []);
  return (
    <View style={[styles.row, look]}>
      <View style={styles.icon}>
        <Icon name="magnify" size={20} color={colors.textFaint} />
      </View>
      <TextInput
        accessibilityLabel={placeholder.trim()}
        autoCapitalize="none"
        autoCorrect={false}
        cursorColor="purple"
        placeholder={placeholder}
        placeholderTextColor="#888888"
        returnKeyType="search"
        selectionColor="purple"
        value={text}
        onChangeText={(next) => {
          setText(next);
          searchFunction(next);
        }}
        style={styles.field}
      />
    </View>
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
  row: {
    width: '100%',
    height: 40,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
    justifyContent: 'center',
  },
  narrow: { width: '85%' },
  pill: { borderRadius: 27 },
  icon: { position: 'absolute', left: space.m, pointerEvents: 'none' },
  // Taller than the row that is drawn, so that a finger finds it.
  field: {
    height: touch,
    flexShrink: 0,
    paddingVertical: 0,
    paddingLeft: 40,
    paddingRight: space.m,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: colors.text,
  },
});
