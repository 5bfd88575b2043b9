import { NavigationContext, useFocusEffect, useNavigation } from '@react-navigation/native';
import { type ContextType, useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { askBefore } from '@/components/overlay/systemDialog';
import { listenToBackKey } from '@/platform/backKey';
import { createObservable } from '@/services/observable';
import { useMoveOn } from './useMoveOn';

const words = { title: 'Leave this page?', text: 'What you entered is not sent yet and will be lost.' };
export const onItsWay = 'This is still being sent. If that fails, it will be lost.';

/** Calls `back` when the user presses the back key. With `isOwn` the user can't swipe back, which would not ask first. */
export function useOwnBack(back: () => void, isOwn = true) {
  const navigation = useNavigation();
  useFocusEffect(() =>
    listenToBackKey(() => {
      back();
      return true;
    }),
  );
  useEffect(() => navigation.setOptions({ gestureEnabled: !isOwn }), [navigation, isOwn]);
}

/** Asks the user before they lose something by leaving. */
export const askToLeave = (leave: () => void, question: typeof words = words) => askBefore(question, 'Leave', leave);

type Navigation = ContextType<typeof NavigationContext>;
type Part = { screens: Navigation[]; sending: boolean };
const parts = createObservable<readonly Part[]>([]);

/** Returns a screen and its parents. A tab, for example, is a screen inside another one. */
function screensAround(screen: Navigation) {
  const screens: Navigation[] = [];
  for (let around = screen; around; around = around.getParent()) screens.push(around);
  return screens;
}

/**
 * Call this in a sheet that keeps the user's input while it is closed. The screen's `useLeaving` then asks before the input
 * is lost.
 */
export function useUnsent(isTyped: boolean, sending = false) {
  const screen = useContext(NavigationContext);
  useEffect(() => {
    if (!isTyped) return undefined;
    const part = { screens: screensAround(screen), sending };
    parts.set([...parts.get(), part]);
    return () => parts.set(parts.get().filter((other) => other !== part));
  }, [screen, isTyped, sending]);
}

type Question = Partial<typeof words> & { /** Whether the form is being sent. */ sending?: boolean };

/** Returns the function that leaves a form. It asks first if the user would lose something that they have entered. */
export function useLeaving(isTyped = false, { sending = false, ...question }: Question = {}): () => void {
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const screen = useContext(NavigationContext);
  const kept = useSyncExternalStore(parts.subscribe, parts.get, parts.get).filter(({ screens }) => screens.includes(screen));
  const unsent = isTyped ? [...kept, { sending }] : kept;
  const isAsking = unsent.length > 0;
  const isOnItsWay = unsent.every((part) => part.sending);

  // Close the open question when it no longer applies, for example because the form was stored meanwhile.
  const closeQuestion = useRef<() => void>(undefined);
  useEffect(() => () => closeQuestion.current?.(), [isAsking, isOnItsWay]);

  const goBack = () => moveOn(() => navigation.goBack());
  const leave = () => {
    if (!isAsking) return goBack();
    closeQuestion.current = askToLeave(goBack, { ...words, ...question, ...(isOnItsWay && { text: onItsWay }) });
  };
  useOwnBack(leave, isAsking);
  return leave;
}
