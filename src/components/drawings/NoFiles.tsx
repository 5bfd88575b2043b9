import { Path, Rect } from 'react-native-svg';
import { accent } from '@/components/accent';
import { EmptyPicture } from '@/components/EmptyPicture';
import { colors } from '@/theme';

/** The illustration for an empty list of files. */
export const NoFiles = () => (
  <EmptyPicture text="No files">
    <Path d="M44 40a10 10 0 0 1 10-10h44l14 16h74a10 10 0 0 1 10 10v108H44z" fill={accent().soft} />
    <Rect x={86} y={56} width={68} height={80} rx={6} fill={colors.white} stroke={accent().light} strokeWidth={4} strokeDasharray="8 8" />
    <Path d="M28 100a8 8 0 0 1 8-8h168a8 8 0 0 1 8 10l-14 54a10 10 0 0 1-10 8H52a10 10 0 0 1-10-8z" fill={accent().light} />
  </EmptyPicture>
);
