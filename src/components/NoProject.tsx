import { Path } from 'react-native-svg';
import { colors } from '@/theme';
import { EmptyPicture } from './EmptyPicture';

/** The illustration for an empty list of projects: a folder and the outline of a house. */
export const NoProject = () => (
  <EmptyPicture text="No projects">
    <Path d="M40 44a10 10 0 0 1 10-10h42l14 16h84a10 10 0 0 1 10 10v104H40z" fill={colors.selected} />
    <Path
      d="M84 108l36-32 36 32M94 100v40h52v-40M112 140v-22h16v22"
      stroke={colors.primaryLight}
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeDasharray="1 10"
    />
    <Path d="M28 92a8 8 0 0 1 8-8h24l8-8" stroke={colors.white} strokeWidth={4} />
  </EmptyPicture>
);
