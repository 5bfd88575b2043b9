import { useFocusEffect } from '@react-navigation/native';
import { me, updateSignedInUser, useRight } from '@/services/signedInUser';
import { findUser } from '@/services/userLookup';

async function renewRights() {
  const { userId } = me();
  const { rolesAssigned } = (await findUser(userId)) ?? {};
  if (rolesAssigned) updateSignedInUser(userId, { rolesAssigned });
}

/** What the signed-in user may do with leads; asked again each time the screen comes into sight. */
export function useLeadRights() {
  useFocusEffect(() => void renewRights());
  return { edit: useRight('crm', 'edit'), canAssign: useRight('crm', 'canAssign') };
}
