import { StyleSheet } from 'react-native';
import { colors, radius, shadow, space } from '@/theme';
import { accent } from '@/components/accent';
import type { IconName } from '@/components/Icon';
import { IconButton } from './IconButton';

type Props = { label: string; onPress: () => void; round?: boolean; /** A plus by default. */ icon?: IconName };

const SIZE = 56;

/** A button that floats over the lower right corner of a list, for adding something to it. */
export const AddButton = ({ round = false, ...button }: Props) => (
  <IconButton icon="plus" color={colors.white} size={28} {...button} style={[styles.button, { backgroundColor: accent().ink }, round && styles.round]} />
);

/** The list's bottom padding, with which its last row can be scrolled out from under the button. */
export const ADD_BUTTON_PADDING = SIZE + 2 * space.l;

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: space.l,
    bottom: space.l,
    width: SIZE,
    height: SIZE,
    borderRadius: radius.sheet,
    boxShadow: shadow,
  },
  round: { borderRadius: radius.pill },
});
