import { Pressable, StyleSheet, Text } from 'react-native';
import { BorderLabel } from '@/components/fields/BorderLabel';
import { Icon, type IconName } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';

type Props = {
  label: string;
  /** If empty, the label shows in its place. */
  value: string;
  icon?: IconName;
  /** If missing, the box only shows its value. */
  onPress?: () => void;
};

/** A field that opens a picker, and looks like the form's text fields. */
export const FormBox = ({ label, value, icon, onPress }: Props) => (
  <Pressable
    accessibilityRole={onPress && 'button'}
    accessibilityLabel={`${label} ${value}`.trim()}
    disabled={!onPress}
    style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    onPress={onPress}
  >
    {value !== '' && <BorderLabel text={label} style={styles.label} />}
    <Text style={styles.text}>{value || label}</Text>
    {icon && <Icon name={icon} size={20} />}
  </Pressable>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 45,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderWidth: 1,
    borderColor: colors.lightGrey,
    borderRadius: radius.field,
  },
  pressed: { backgroundColor: colors.surface },
  label: { top: -7, fontSize: 10, lineHeight: 14, backgroundColor: colors.white },
  text: { ...type.body, flex: 1, minWidth: 0 },
});
