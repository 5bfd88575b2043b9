import { get } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import type { RightsMap } from '@/domain/people/rights';
import { flagsOf, olderFeatures } from './rights';

/** Loads a member's rights, with one request for each feature. Features whose request fails are left out. */
export async function loadAccess(userId: string): Promise<RightsMap> {
  const found = await Promise.all(
    olderFeatures.map(async (featureName) => {
      const answer = await get('/user/get-specific-feature', { userId, featureName });
      const { data } = readAnswer(answer, (body) => flagsOf(featureName, body.data.access));
      return data ? [[featureName, data] as const] : [];
    }),
  );
  return Object.fromEntries(found.flat());
}
