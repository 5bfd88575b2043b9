import Svg, { Circle, Path } from 'react-native-svg';
import { colors, tagColors } from '@/theme';

/** A white check mark on a green circle, shown after a success. */
export const CheckPicture = ({ size = 64 }: { size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 64 64" fill="none">
    <Circle cx={32} cy={32} r={32} fill={tagColors.green.backgroundColor} />
    <Circle cx={32} cy={32} r={24} fill={colors.success} />
    <Path d="M21.5 32.5l7.5 7.5 14-15" stroke={colors.white} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);
