import { useKept } from '@/navigation/keptForm';
import { useSignedInUserId } from '@/services/signedInUser';

/**
 * Returns whether an observation may be accepted without having a task, and a function that changes that. This happens if the
 * connection breaks while the user accepts it. The app remembers it, also after a restart, so that the user can accept again.
 */
export function useMayLackTask(observationId: string) {
  const [ids, setIds] = useKept<string[]>(`${useSignedInUserId()} acceptances`, 'withoutAnswer', []);
  const setMayLackTask = (mayLackTask: boolean) =>
    setIds((before) => [...before.filter((id) => id !== observationId), ...(mayLackTask ? [observationId] : [])]);
  return [ids.includes(observationId), setMayLackTask] as const;
}
