import { IconButton } from '@/components/buttons/IconButton';
import { colors } from '@/theme';

export const RemoveButton = (props: { label: string; onPress: () => void }) => (
  <IconButton icon="minus-circle-outline" color={colors.error} {...props} />
);
