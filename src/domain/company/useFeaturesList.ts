import { listInData, useLoaded } from '@/services/loading';
import { getFeaturesList } from './requests';

const none: string[] = [];

/** What the signed-in user may use; nothing before the answer is there. */
export function useFeaturesList() {
  const features = useLoaded('features', getFeaturesList, listInData<string>);
  return { ...features, featuresList: features.data ?? none };
}
