import { getShared, post } from '@/services/operations';
import { me, updateSignedInUser } from '@/services/signedInUser';
import { watched } from '@/services/watched';
import type { CompanySettingDetails } from './types';

/** The keys of the features that the signed-in user may use. */
export const getFeaturesList = () => getShared('/user/get-features-list', me());

/** By user, the firm's settings as they were last told. */
export const companies = watched<Record<string, Partial<CompanySettingDetails>>>({});

/**
 * The signed-in user's profile; the firm's settings are part of it. Each answer renews what the app knows of both: a
 * role may have changed since the sign-in.
 */
export async function getProfile() {
  const { userId } = me();
  const answer = await getShared('/user/profile');
  const profile = answer.data?.data;
  if (!profile) return answer;
  const { rolesAssigned, isSuperAdmin, CompanySettingDetails } = profile;
  updateSignedInUser(userId, { rolesAssigned, isSuperAdmin });
  companies.set({ ...companies.get(), [userId]: CompanySettingDetails });
  return answer;
}

export const saveStarted = (userId: string) => post('/user/edit-user-details', { getStarted: true }, { userId });
