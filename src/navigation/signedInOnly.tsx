import { CommonActions, useNavigation } from '@react-navigation/native';
import { type ComponentType, useEffect, useState } from 'react';
import { signedInUserId } from '@/services/signedInUser';

/** Leads a person whom the app doesn't know to the sign-in instead. */
export function signedInOnly(Stack: ComponentType): ComponentType {
  return function SignedInOnly() {
    const navigation = useNavigation();
    const [known] = useState(() => signedInUserId() !== undefined);
    useEffect(() => {
      if (!known) navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'LoginStack' }] }));
    }, [known, navigation]);
    return known ? <Stack /> : null;
  };
}
