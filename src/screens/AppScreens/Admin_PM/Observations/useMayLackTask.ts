import { useState } from 'react';
import { storedValue, storeValue } from '@/navigation/keptForm';
import { useSignedInUserId } from '@/services/signedInUser';

/**
 * Tells whether an accepted observation may lack its task, because the connection broke while the user accepted it: the
 * user can then accept it again, also after a restart of the app. Returns that flag, and a function that sets it.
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
