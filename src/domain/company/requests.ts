import { constants } from '@/services/constants';
import { getShared, postReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { CompanySettingDetails } from './types';

/** The keys of the features that the signed-in user may use. */
export const getFeaturesList = () =>
  getShared<{ data: string[] }>(url(constants.B2B_BASE, '/user/get-features-list', { userId: signedInUserId() }));

export type Profile = { isSuperAdmin?: boolean; CompanySettingDetails?: CompanySettingDetails };

/** The signed-in user's profile; the firm's settings are part of it. */
export const getProfile = () => getShared<{ data: Profile }>(url(constants.B2B_BASE, '/user/profile'));

export const saveStarted = (userId: string) =>
  postReq(url(constants.B2B_BASE, '/user/edit-user-details', { userId }), { getStarted: true });
