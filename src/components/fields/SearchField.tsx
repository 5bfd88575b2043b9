import { type StyleProp, StyleSheet, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { colors, fonts, radius, space, touch } from '@/theme';

type Props = Omit<TextInputProps, 'style'> & {
  placeholder: string;
  left?: IconName;
  right?: IconName;
  /** Adds a button that empties the field, or does what `clearLabel` says. */
  onClear?: () => void;
  clearLabel?: string;
  style?: StyleProp<ViewStyle>;
};

export const SearchField = ({ placeholder, left, right, onClear, clearLabel = 'Clear', style, ...input }: Props) => (
  <View style={[styles.box, style]}>
    {left && <Icon name={left} size={20} />}
    <TextInput
      accessibilityLabel={placeholder.trim()}
      autoCapitalize="none"
      autoCorrect={false}
      placeholder={placeholder}
      placeholderTextColor={colors.textFaint}
      returnKeyType="search"
      {...input}
      style={styles.text}
    />
    {right && <Icon name={right} size={20} />}
    {onClear && <IconButton icon="close" size={20} label={clearLabel} onPress={onClear} style={styles.clear} />}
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
  },
  clear: { marginRight: -space.m },
});
