import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { colors } from '@/theme';

const windows = (x: number, y: number, columns: number) =>
  Array.from({ length: columns * 3 }, (_, at) => (
    <Rect key={`${x}-${at}`} x={x + (at % columns) * 20} y={y + Math.floor(at / columns) * 24} width={10} height={14} rx={2} fill="#D0BCFF" />
  ));

/** This picture is drawn in code, because the app shows it when it can't load an image. */
export const NoInternet = () => (
  <Svg width="100%" height={250} viewBox="0 0 320 250" fill="none" strokeLinecap="round">
    <Circle cx={160} cy={125} r={120} fill="#F3EDF7" />
    <Rect x={104} y={132} width={52} height={88} rx={4} fill={colors.primaryLight} />
    <Rect x={160} y={108} width={72} height={112} rx={4} fill={colors.primary} />
    {windows(115, 146, 2)}
    {windows(171, 122, 3)}
    <Path d="M72 220H248" stroke={colors.primary} strokeWidth={6} />
    <Path d="M94 66A54 54 0 0 1 170 66M110 82A31 31 0 0 1 154 82" stroke={colors.primary} strokeWidth={8} />
    <Circle cx={132} cy={102} r={7} fill={colors.primary} />
    <Circle cx={166} cy={86} r={18} fill={colors.high} stroke="#F3EDF7" strokeWidth={5} />
    <Path d="M160 80 172 92M172 80 160 92" stroke={colors.white} strokeWidth={4} />
  </Svg>
);
