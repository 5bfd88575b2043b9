import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { scaledLines, textScale, wrapIfLargeText } from '@/components/textScale';
import { colors, space, type } from '@/theme';

export type Sign = { icon: IconName; color: string };

type Props = {
  /** The whole name, for screen readers. */
  name: string;
  shown: string;
  detail: string;
  sign: Sign;
  onOpen: () => void;
  onMenu: () => void;
  /** Shown beside the name, or below it in enlarged text. */
  children?: ReactNode;
};

const isEnlarged = textScale() > 1;

/** The row of a file or folder in a project's list. */
export const EntryLine = ({ name, shown, detail, sign, onOpen, onMenu, children }: Props) => (
  <View style={[styles.row, wrapIfLargeText()]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${name}, ${detail}`}
      style={({ pressed }) => [styles.area, pressed && { backgroundColor: accent().soft }]}
      onPress={onOpen}
    >
      <Icon name={sign.icon} size={32} color={sign.color} />
      <View style={styles.texts}>
        <Text numberOfLines={shown === name ? undefined : 1} style={type.label}>
          {shown}
        </Text>
        <Text numberOfLines={scaledLines(1)} maxFontSizeMultiplier={1.7} style={type.small}>
          {detail}
        </Text>
      </View>
    </Pressable>
    {!isEnlarged && children}
    <IconButton icon="dots-vertical" label={`Options for ${name}`} onPress={onMenu} />
    {isEnlarged && <View style={styles.below}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  area: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 64, paddingVertical: space.s, paddingLeft: space.l, paddingRight: space.s },
  texts: { flex: 1 },
  // Aligns the second line with the name above it.
  below: { flexDirection: 'row', alignItems: 'center', width: '100%', paddingLeft: space.l + 32 + space.m },
});
