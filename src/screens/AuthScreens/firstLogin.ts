import { editUserDetails } from '@/domain/people/requests';
import { logFailure } from '@/services/requests';
import { updateSignedInUser } from '@/services/signedInUser';

/** Stores how far the user has come in the first login. Callers needn't wait for it. */
export async function noteProgress(userId: string, step: { isFirstTimeLogin: false } | { isOnboardingDone: true }) {
  const { error } = await editUserDetails(userId, step);
  if (error) logFailure('Progress of the first login not stored', error);
  else updateSignedInUser(userId, step);
}
