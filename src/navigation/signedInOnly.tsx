import { CommonActions, useNavigation } from '@react-navigation/native';
import { type ComponentType, useEffect, useState } from 'react';
import { systemDialog } from '@/components/overlay/systemDialog';
import { listenToEndedSession } from '@/services/requests';
import { signOut, signOutClient } from '@/services/session';
import { signedInUserId } from '@/services/signedInUser';
import { getState } from '@/store';

let asked: string | undefined;

/** Asks only once per session. The user can choose "Later", for example to copy what they are typing. */
function askToSignInAgain() {
  const user = getState().userInfoReducer.userInfo.data;
  if (!user || user.accessToken === asked) return;
  asked = user.accessToken;
  systemDialog({
    title: 'Please sign in again',
    text: 'You were signed out of this device, for instance by a new password.',
    buttons: [
      { label: 'Later', kind: 'cancel' },
      { label: 'Sign In', onPress: () => void (user.isClient ? signOutClient() : signOut()) },
    ],
  });
}

/** Returns a stack that opens the sign-in instead if nobody is signed in. */
export function signedInOnly(Stack: ComponentType): ComponentType {
  return function SignedInOnly() {
    const navigation = useNavigation();
    const [known] = useState(() => signedInUserId() !== undefined);
    useEffect(() => {
      if (!known) navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'LoginStack' }] }));
    }, [known, navigation]);
    useEffect(() => listenToEndedSession(askToSignInAgain), []);
    return known ? <Stack /> : null;
  };
}
