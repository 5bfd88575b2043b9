import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { askBefore } from '@/components/overlay/systemDialog';
import { listenToBackKey } from '@/platform/backKey';

const words = { title: 'Leave this page?', text: 'What you entered is not sent yet and will be lost.' };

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
export const askToLeave = (leave: () => void, question: typeof words = words) =>
  askBefore(question, 'Leave', leave);

/** The way back from a form: it asks before something typed is lost. */
export function useLeaving(isTyped: boolean, question?: typeof words): () => void {
  const navigation = useNavigation();
  const leave = () => (isTyped ? askToLeave(() => navigation.goBack(), question) : navigation.goBack());
  useOwnBack(leave, isTyped);
  return leave;
}
