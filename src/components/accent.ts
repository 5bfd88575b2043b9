import { isClient } from '@/services/signedInUser';
import { colors } from '@/theme';

type Accent = Record<'ink' | 'label' | 'light' | 'soft' | 'pale' | 'chip' | 'onChip', string>;

const staff: Accent = {
  ink: colors.primary,
  label: colors.primary,
  light: colors.primaryLight,
  soft: colors.selected,
  pale: '#DCD2F3',
  chip: colors.selected,
  onChip: colors.onSelected,
};
const clients: Accent = {
  ink: colors.client,
  label: colors.clientInk,
  light: colors.client,
  soft: colors.clientSoft,
  pale: '#C7DFEB',
  chip: colors.client,
  onChip: colors.white,
};

/** Returns the accent colours for buttons and selected items. The firm's clients see other colours than its staff. */
export const accent = () => (isClient() ? clients : staff);
