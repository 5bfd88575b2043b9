import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { colors } from '@/theme';

export type IconName = ComponentProps<typeof MaterialCommunityIcons>['name'];

type Props = { name: IconName; size?: number; color?: string };

/** An icon beside a text or in a labelled button. Screen readers skip it and read the text or label. */
export function Icon({ name, size = 24, color = colors.textSoft }: Props) {
  return <MaterialCommunityIcons aria-hidden name={name} size={size} color={color} />;
}
