import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { card, colors, space, touch, type } from '@/theme';

type Props = {
  title: string;
  /** Shown beside the title. */
  beside?: ReactNode;
  onPress?: () => void;
  /** If missing, the card has no menu. */
  onMenu?: () => void;
  children: ReactNode;
};

/** A card for a member, role or designation: its name, and details below. */
export function Card({ title, beside, onPress, onMenu, children }: Props) {
  const content = (
    <>
      <View style={[styles.head, onMenu && styles.besideMenu]}>
        <Text numberOfLines={scaledLines(1)} style={styles.title}>
          {title}
        </Text>
        {beside}
      </View>
      {children}
    </>
  );
  return (
    <View>
      {onPress ? (
        <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
          {content}
        </Pressable>
      ) : (
        <View style={styles.card}>{content}</View>
      )}
      {onMenu && <IconButton icon="dots-vertical" label={`Options of ${title}`} style={styles.menu} onPress={onMenu} />}
    </View>
  );
}

export const Facts = ({ children }: { children: ReactNode }) => <View style={styles.facts}>{children}</View>;

const styles = StyleSheet.create({
  card: {
    gap: space.s,
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  pressed: { backgroundColor: colors.surface },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, minHeight: 28, ...wrapIfLargeText() },
  besideMenu: { paddingRight: touch - space.m },
  title: { ...type.heading, flexShrink: 1 },
  menu: { position: 'absolute', top: space.xs, right: 0 },
  facts: { flexDirection: 'row', columnGap: space.m, rowGap: space.s, ...wrapIfLargeText() },
});
