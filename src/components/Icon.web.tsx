import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { colors } from '@/theme';
import type { Icon as NativeIcon } from './Icon';

const letters = MaterialCommunityIcons.getRawGlyphMap() as Record<string, number>;
const [fontFamily] = Object.keys(MaterialCommunityIcons.font);

/** A letter of the icon font, without the layers around it: a list shows dozens. */
export const Icon = ({ name, size = 24, color = colors.textSoft }: ComponentProps<typeof NativeIcon>) => (
  <span aria-hidden style={{ fontFamily, fontSize: size, color, userSelect: 'none' }}>
    {String.fromCodePoint(letters[name])}
  </span>
);
