import { Path, Rect } from 'react-native-svg';
import { EmptyPicture } from '@/components/EmptyPicture';
import { colors } from '@/theme';

/** A drawing of an empty clipboard, shown when there are no tasks. */
export const NoTask = () => (
  <EmptyPicture text="No tasks">
    <Rect x={68} y={22} width={104} height={142} rx={10} fill={colors.selected} />
    <Rect x={98} y={12} width={44} height={20} rx={6} fill={colors.primaryLight} />
    <Path
      d="M84 62h10M84 92h10M84 122h10M106 62h50M106 92h50M106 122h34"
      stroke={colors.white}
      strokeWidth={8}
      strokeLinecap="round"
    />
    <Path d="M180 148l34-46 10 8-34 46-13 5z" fill={colors.primaryLight} />
  </EmptyPicture>
);
