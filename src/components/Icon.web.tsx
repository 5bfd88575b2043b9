import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { colors } from '@/theme';
import type { Icon as NativeIcon } from './Icon';

const letters = MaterialCommunityIcons.getRawGlyphMap() as Record<string, number>;
const [fontFamily] = Object.keys(MaterialCommunityIcons.font);

/** Draws the icon as a single element with a letter of the icon font, since a list shows dozens of icons. */
export const Icon = ({ name, size = 24, color = colors.textSoft }: ComponentProps<typeof NativeIcon>) => (
  <span aria-hidden style={{ fontFamily, fontSize: size, color, userSelect: 'none' }}>
    {String.fromCodePoint(letters[name])}
  </span>
);
