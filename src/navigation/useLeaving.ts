import { NavigationContext, useFocusEffect, useNavigation } from '@react-navigation/native';
import { type ContextType, useContext, useEffect, useRef, useSyncExternalStore } from 'react';
import { askBefore } from '@/components/overlay/systemDialog';
import { listenToBackKey } from '@/platform/backKey';
import { createObservable } from '@/services/observable';
import { useMoveOn } from './useMoveOn';

const words = { title: 'Leave this page?', text: 'What you entered is not sent yet and will be lost.' };
export const onItsWay = 'This is still being sent. If that fails, it will be lost.';

/** Goes back by `back` also at the back key. No swipe does: it would leave without asking. */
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

/** Asks before something is lost by leaving. */
export const askToLeave = (leave: () => void, question: typeof words = words) => askBefore(question, 'Leave', leave);

type Navigation = ContextType<typeof NavigationContext>;
type Part = { screens: Navigation[]; sending: boolean };
const parts = createObservable<readonly Part[]>([]);

/** The screen, and those that it is part of: a tab is a screen of its own. */
function screensAround(screen: Navigation) {
  const screens: Navigation[] = [];
  for (let around = screen; around; around = around.getParent()) screens.push(around);
  return screens;
}

/** For a sheet or the like that keeps what was typed while it is closed: the screen's `useLeaving` asks for it, too. */
export function useUnsent(isTyped: boolean, sending = false) {
  const screen = useContext(NavigationContext);
  useEffect(() => {
    if (!isTyped) return undefined;
    const part = { screens: screensAround(screen), sending };
    parts.set([...parts.get(), part]);
    return () => parts.set(parts.get().filter((other) => other !== part));
  }, [screen, isTyped, sending]);
}

type Question = Partial<typeof words> & { /** What was typed is on its way. */ sending?: boolean };

/** The way back from a form: it asks before something typed is lost. */
export function useLeaving(isTyped = false, { sending = false, ...question }: Question = {}): () => void {
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const screen = useContext(NavigationContext);
  const kept = useSyncExternalStore(parts.subscribe, parts.get, parts.get).filter(({ screens }) => screens.includes(screen));
  const unsent = isTyped ? [...kept, { sending }] : kept;
  const isAsking = unsent.length > 0;
  const isOnItsWay = unsent.every((part) => part.sending);

  // Once the answer is there, the question is another one, or none.
  const takeBack = useRef<() => void>(undefined);
  useEffect(() => () => takeBack.current?.(), [isAsking, isOnItsWay]);

  const goBack = () => moveOn(() => navigation.goBack());
  const leave = () => {
    if (!isAsking) return goBack();
    takeBack.current = askToLeave(goBack, { ...words, ...question, ...(isOnItsWay && { text: onItsWay }) });
  };
  useOwnBack(leave, isAsking);
  return leave;
}
