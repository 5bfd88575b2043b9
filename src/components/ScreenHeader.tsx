import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { isLargeText } from '@/components/textScale';
import { colors, space, type } from '@/theme';

type Props = {
  title: string;
  /** A long title is cut instead of going on in a second line. */
  oneLine?: boolean;
  /** What the arrow does instead of going back one screen. */
  onBack?: () => void;
  /** What a cross in the arrow's place does instead, for those who don't see it. */
  crossLabel?: string;
  /** Buttons at the right end. */
  right?: ReactNode;
  /** The colour behind it, and of its title and arrow. */
  ground?: string;
  ink?: string;
};

// In browsers `screenFocus` gives it the focus when the screen opens.
const takesFocus = { tabIndex: -1 };

export function ScreenHeader({ title, oneLine = false, onBack, crossLabel, right, ...colouring }: Props) {
  const { ground = colors.white, ink = colors.text } = colouring;
  const navigation = useNavigation();
  return (
    <View style={[styles.header, { backgroundColor: ground }]}>
      <IconButton
        icon={crossLabel ? 'close' : 'arrow-left'}
        label={crossLabel ?? 'Go back'}
        color={ink}
        onPress={onBack ?? (() => navigation.goBack())}
      />
      <Text
        numberOfLines={oneLine && !isLargeText() ? 1 : 2}
        // It is large already, and leaves room for the buttons.
        maxFontSizeMultiplier={1.5}
        accessibilityRole={title ? 'header' : undefined}
        {...takesFocus}
        style={[styles.title, { color: ink }]}
      >
        {title}
      </Text>
      {right}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: space.xs,
  },
  // Two lines of a long name are as high as the buttons beside it.
  title: { ...type.title, lineHeight: 24, flex: 1, minWidth: 0, paddingHorizontal: space.xs, outlineStyle: 'solid', outlineWidth: 0 },
});
