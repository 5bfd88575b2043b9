import { listOf, useLoaded } from '@/services/loading';
import { getFeaturesList } from './requests';

const read = ({ data }: { data: string[] }) => listOf(data);
const none: string[] = [];

/** What the signed-in user may use; nothing before the answer is there. */
export function useFeaturesList() {
  const features = useLoaded('features', getFeaturesList, read);
  return { ...features, featuresList: features.data ?? none };
}
