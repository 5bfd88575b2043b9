import { useFocusEffect } from '@react-navigation/native';
import type { Loaded } from '@/services/loading';

const atOnce = (load: () => void): void | (() => void) => load();

/**
 * Loads again each time the screen comes into sight; by `afterPaint`, one that shows what is known of it doesn't wait for
 * that. An effect that calls `list.reload()` itself would run anew at each answer, and load without end.
 */
export function useReloadOnFocus({ reload }: Pick<Loaded<unknown>, 'reload'>, begin = atOnce) {
  useFocusEffect(() => begin(() => void reload()));
}
