import { listInData, useLoaded } from '@/services/loading';
import { getFeaturesList } from './requests';

const none: string[] = [];

/** Returns the features that the signed-in user may use, empty until they are loaded. With a `given` list it loads nothing. */
export function useFeaturesList(given: string[] = none) {
  const isGiven = given.length > 0;
  const features = useLoaded('features', getFeaturesList, listInData<string>, { atOnce: !isGiven });
  return { ...features, featuresList: isGiven ? given : (features.data ?? none) };
}
