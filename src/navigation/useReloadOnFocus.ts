import { useFocusEffect } from '@react-navigation/native';
import type { Loaded } from '@/services/loading';

/**
 * Loads again each time the screen comes into sight. An effect that calls `list.reload()` itself would run anew at each
 * answer, and load without end.
 */
export function useReloadOnFocus({ reload }: Pick<Loaded<unknown>, 'reload'>) {
  useFocusEffect(() => void reload());
}
