import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { ProjectName } from '@/components/portal/ProjectName';
import { textScale, wrapIfLargeText } from '@/components/textScale';
import { colors, space, type } from '@/theme';
import { longestWordWidth } from './fitting';

type Props = {
  title: string;
  /** Cuts a long title off instead of wrapping it to a second line, unless the user has enlarged the text. */
  oneLine?: boolean;
  /** Replaces what the arrow does by default: go back one screen. */
  onBack?: () => void;
  /** Draws a cross instead of the arrow. The text tells screen readers what the cross does. */
  crossLabel?: string;
  /** Buttons at the right end. */
  right?: ReactNode;
  /** `ground` is the header's background colour, `ink` the colour of the title and the arrow. */
  ground?: string;
  ink?: string;
};

// Limits how much the user's text size enlarges the title: the title is large already, and the buttons need room too.
const MAX_TITLE_SCALE = 1.5;

/**
 * Returns a width at which no word of the title breaks in enlarged text. If the buttons leave less room, they move to a
 * second line.
 */
const widthOfTitle = (title: string) =>
  isEnlarged ? Math.min(longestWordWidth(title) * type.title.fontSize * Math.min(textScale(), MAX_TITLE_SCALE) + 2 * space.xs, WIDEST) : 0;
const WIDEST = 240;
const isEnlarged = textScale() > 1;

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
      <View style={[styles.texts, { minWidth: widthOfTitle(title) }]}>
        <Text
          numberOfLines={oneLine && !isEnlarged ? 1 : 2}
          maxFontSizeMultiplier={MAX_TITLE_SCALE}
          accessibilityRole={title ? 'header' : undefined}
          style={[styles.title, { color: ink }]}
        >
          {title}
        </Text>
        <ProjectName style={[styles.project, ground !== colors.white && { color: ink }]} />
      </View>
      {right}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    ...wrapIfLargeText(),
    minHeight: 56,
    paddingVertical: isEnlarged ? space.s : 2,
    paddingHorizontal: space.xs,
  },
  texts: { flex: 1 },
  // With this line height, two lines of a long title are as high as the buttons beside it.
  title: { ...type.title, lineHeight: 24, paddingHorizontal: space.xs },
  project: { paddingHorizontal: space.xs },
});
