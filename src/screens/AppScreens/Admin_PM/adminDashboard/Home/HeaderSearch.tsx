import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { colors, radius, space, touch, type } from '@/theme';

type Props = { onSearch: (text: string) => void; onClose: () => void };

export function HeaderSearch({ onSearch, onClose }: Props) {
  const [text, setText] = useState('');
  return (
    <View style={styles.search}>
      <TextInput
        autoFocus
        accessibilityLabel="Search"
        placeholder="Search"
        placeholderTextColor={colors.textFaint}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        value={text}
        onChangeText={(typed) => {
          setText(typed);
          onSearch(typed);
        }}
        style={styles.field}
      />
      <IconButton icon="close" label="Close search" onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  search: {
    flexDirection: 'row',
    flexShrink: 1,
    width: '70%',
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  field: { ...type.body, flex: 1, minWidth: 0, height: touch, paddingVertical: 0, paddingHorizontal: space.m },
});
