import { useLoaded } from '@/services/loading';
import { getFeaturesList } from './requests';

const read = ({ data }: { data: string[] }) => data;
const none: string[] = [];

/** What the signed-in user may use; nothing before the answer is there. */
export const useFeaturesList = () => useLoaded('features', getFeaturesList, read).data ?? none;
