import { useFocusEffect } from '@react-navigation/native';
import { getProfile } from '@/domain/company/requests';
import { useRight } from '@/services/signedInUser';

/** What the signed-in user may do with leads; asked again each time the screen comes into sight. */
export function useLeadRights() {
  useFocusEffect(() => void getProfile());
  return { edit: useRight('crm', 'edit'), canAssign: useRight('crm', 'canAssign') };
}
