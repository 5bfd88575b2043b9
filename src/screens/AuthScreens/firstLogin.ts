import { editUserDetails } from '@/domain/people/requests';
import { logFailure } from '@/services/requests';
import { updateSignedInUser } from '@/services/signedInUser';

/** Notes how far a first login has come. Nobody waits for it. */
export async function noteProgress(userId: string, step: { isFirstTimeLogin: false } | { isOnboardingDone: true }) {
  const { error } = await editUserDetails(userId, step);
  if (error) logFailure('Progress of the first login not stored', error);
  else updateSignedInUser(userId, step);
}
