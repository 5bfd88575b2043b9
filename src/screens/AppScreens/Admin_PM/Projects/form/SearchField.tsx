import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { colors, fonts, radius, space, touch } from '@/theme';

type Props = Pick<TextInputProps, 'value' | 'onChangeText' | 'onFocus' | 'onBlur'> & {
  placeholder: string;
  left?: IconName;
  right?: IconName;
  /** Offers to empty the field. */
  onClear?: () => void;
};

export const SearchField = ({ placeholder, left, right, onClear, ...input }: Props) => (
  <View style={styles.box}>
    {left && <Icon name={left} size={20} />}
    <TextInput
      {...input}
      accessibilityLabel={placeholder}
      autoCapitalize="none"
      autoCorrect={false}
      placeholder={placeholder}
      placeholderTextColor={colors.textFaint}
      returnKeyType="search"
      style={styles.text}
    />
    {right && <Icon name={right} size={20} />}
    {onClear && <IconButton icon="close" size={20} label="Clear" onPress={onClear} style={styles.clear} />}
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  text: {
    flex: 1,
    minWidth: 0,
    height: touch,
    paddingVertical: 0,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: colors.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  clear: { marginRight: -space.m },
});
