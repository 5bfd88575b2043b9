import { useFocusEffect } from '@react-navigation/native';
import { getProfile } from '@/domain/company/requests';
import { useRight } from '@/services/signedInUser';

/** Returns what the signed-in user may do with leads. Loads the user's role again each time the screen is focused. */
export function useLeadRights() {
  useFocusEffect(() => void getProfile());
  return { edit: useRight('crm', 'edit'), canAssign: useRight('crm', 'canAssign') };
}
