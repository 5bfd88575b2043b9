import { useState } from 'react';
import { storedValue, storeValue } from '@/navigation/keptForm';
import { useSignedInUserId } from '@/services/signedInUser';

/**
 * Returns whether an observation may be accepted without having a task, and a function that changes that. This happens if the
 * connection breaks while the user accepts it. The app remembers it, also after a restart, so that the user can accept again.
 */
export function useMayLackTask(observationId: string) {
  const place = `${useSignedInUserId()} acceptances`;
  const [mayLackTask, setMayLackTask] = useState(storedValue(place, observationId) === true);
  const change = (next: boolean) => {
    setMayLackTask(next);
    // The answer can arrive after the user has left the screen: the state alone would be lost.
    storeValue(place, observationId, next || undefined);
  };
  return [mayLackTask, change] as const;
}
