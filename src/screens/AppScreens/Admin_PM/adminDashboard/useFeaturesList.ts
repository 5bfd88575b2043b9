import { useEffect, useState } from 'react';
import { logFailure } from '@/services/requests';
import { getFeaturesList } from './requests';

/** What the signed-in user may use; nothing before the answer is there. */
export function useFeaturesList(): string[] {
  const [features, setFeatures] = useState<string[]>([]);
  useEffect(() => {
    void getFeaturesList().then(({ data, error }) => {
      if (error) logFailure('Features list', error);
      else setFeatures(data.data);
    });
  }, []);
  return features;
}
