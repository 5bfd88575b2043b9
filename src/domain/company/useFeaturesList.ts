import { listInData, useLoaded } from '@/services/loading';
import { getFeaturesList } from './requests';

const none: string[] = [];

/** What the signed-in user may use; nothing before the answer is there. A screen that was `given` the list asks for none. */
export function useFeaturesList(given: string[] = none) {
  const isGiven = given.length > 0;
  const features = useLoaded('features', getFeaturesList, listInData<string>, { atOnce: !isGiven });
  return { ...features, featuresList: isGiven ? given : (features.data ?? none) };
}
