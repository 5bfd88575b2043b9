import Svg, { Path } from 'react-native-svg';
import { colors } from '@/theme';

type Props = { size: number; flipX?: boolean; flipY?: boolean };

/** An arrow that points down to the right, unless it is flipped. */
export const Arrow = ({ size, flipX = false, flipY = false }: Props) => (
  <Svg
    width={size}
    height={size}
    viewBox="0 0 56 56"
    fill="none"
    stroke={colors.white}
    strokeWidth={3}
    strokeLinecap="round"
    strokeLinejoin="round"
    style={{ transform: [{ scaleX: flipX ? -1 : 1 }, { scaleY: flipY ? -1 : 1 }] }}
  >
    <Path d="M6 4C4 30 22 46 50 50M40 40L50 50L37 55" />
  </Svg>
);
