import { getState } from '@/store';
import { colors } from '@/theme';

const staff = { ink: colors.primary as string, light: colors.primaryLight as string, soft: colors.selected as string, chip: colors.selected as string, onChip: colors.onSelected as string };
const clients: typeof staff = { ink: colors.client, light: colors.client, soft: colors.clientSoft, chip: colors.client, onChip: colors.white };

/** The colours of what can be pressed, or is chosen: a firm's clients have their own. Nobody changes sides while a screen shows. */
export const accent = () => (getState().userInfoReducer.userInfo.data?.isClient ? clients : staff);
