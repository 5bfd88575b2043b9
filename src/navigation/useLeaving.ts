import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { systemDialog } from '@/components/overlay/systemDialog';
import { listenToBackKey } from '@/platform/backKey';

const words = { title: 'Leave this page?', text: 'What you entered is not sent yet and will be lost.' };

/** The way back from a form: it asks before something typed is lost. */
export function useLeaving(isTyped: boolean, question: typeof words = words): () => void {
  const navigation = useNavigation();
  const leave = () => {
    if (!isTyped) return navigation.goBack();
    systemDialog({
      ...question,
      buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'Leave', kind: 'danger', onPress: () => navigation.goBack() }],
    });
  };
  useFocusEffect(() =>
    listenToBackKey(() => {
      leave();
      return true;
    }),
  );
  // A swipe would leave without asking.
  useEffect(() => navigation.setOptions({ gestureEnabled: !isTyped }), [navigation, isTyped]);
  return leave;
}
