import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { card, colors, space, type } from '@/theme';

type Props = { icon: IconName; label: string; onPress: () => void };

/** A row of a menu, which opens another screen. */
export const MenuEntry = ({ icon, label, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon name={icon} color={colors.primary} />
    <Text numberOfLines={scaledLines(1)} style={styles.label}>
      {label}
    </Text>
    <Icon name="chevron-right" />
  </Pressable>
);

/** Style of the view around a menu's entries. */
export const menuStyle = { gap: space.m, padding: space.m } as const;

const styles = StyleSheet.create({
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 60,
    paddingHorizontal: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  pressed: { backgroundColor: colors.selected },
  label: { ...type.heading, flex: 1 },
});
