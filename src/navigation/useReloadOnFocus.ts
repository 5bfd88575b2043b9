import { useFocusEffect } from '@react-navigation/native';
import { type Loaded, lostAnswers } from '@/services/loading';

/** Reloads data when the answer to a save was lost: the user then has to look there whether it is stored. */
export const useReloadAfterLostAnswer = (reload: () => unknown) => useFocusEffect(() => lostAnswers.subscribe(() => void reload()));

const atOnce = (load: () => void): void | (() => void) => load();

/**
 * Reloads a list each time the screen is focused, and when the user has to look there whether something is stored. Pass
 * `afterPaint` as `begin` if the screen can render before that. Don't call `list.reload()` in an effect of your own: it would run
 * again after each answer, and never stop loading.
 */
export function useReloadOnFocus({ reload }: Pick<Loaded<unknown>, 'reload'>, begin = atOnce) {
  useFocusEffect(() => begin(() => void reload()));
  useReloadAfterLostAnswer(reload);
}
