import { getShared, post } from '@/services/operations';
import { me } from '@/services/signedInUser';

/** The keys of the features that the signed-in user may use. */
export const getFeaturesList = () => getShared('/user/get-features-list', me());

/** The signed-in user's profile; the firm's settings are part of it. */
export const getProfile = () => getShared('/user/profile');

export const saveStarted = (userId: string) => post('/user/edit-user-details', { getStarted: true }, { userId });
