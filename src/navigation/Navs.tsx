import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { buildFlags } from '@/companyDetails/buildFlags';
import { listenToConnection } from '@/platform/connectivity';
import { checkVersion } from '@/platform/storeVersion';
import { logFailure } from '@/services/requests';
import { after } from '@/services/timing';
import { LoginStack } from '@/screens/AuthScreens/LoginStack';
import { useAppDispatch, useAppSelector } from '@/store';
import { setLoader } from '@/store/loader/actions';
import { NoNetwork } from './NoNetwork';
import { useIsOfflineScreen } from './offline';
import type { RootRoutes } from './routes';
import { signedInOnly } from './signedInOnly';
import { ClientPortal, HomeOwnerPortal, type Person, preloadFor, StaffApp } from './stacks';
import { UpdateApp } from './UpdateApp';

type Props = { designerAccessTokenFound: boolean; clientAccessTokenFound: boolean };

const Stack = createNativeStackNavigator<RootRoutes>();

const screens = {
  Admin_PMStack: signedInOnly(StaffApp),
  Client_Stack: signedInOnly(ClientPortal),
  LoginStack,
  HomeOwnerStack: HomeOwnerPortal,
};

/** Returns the stacks in the order of registration. The app opens the first one; the others can be reached by name. */
function stacksInOrder({ designerAccessTokenFound, clientAccessTokenFound }: Props): (keyof RootRoutes)[] {
  if (designerAccessTokenFound) return ['Admin_PMStack', 'Client_Stack', 'LoginStack', 'HomeOwnerStack'];
  if (clientAccessTokenFound) return ['Client_Stack', 'Admin_PMStack', 'LoginStack', 'HomeOwnerStack'];
  return ['LoginStack', 'Admin_PMStack', 'Client_Stack', 'HomeOwnerStack'];
}

export function Navs(props: Props) {
  const [routes] = useState(() => stacksInOrder(props));
  const [newVersion, setNewVersion] = useState<string>();
  const [offline, setOffline] = useState(false);
  const worksOffline = useIsOfflineScreen();
  const person = useAppSelector(({ userInfoReducer: { userInfo } }): Person => {
    if (!userInfo.data) return 'nobody';
    return userInfo.data.isClient ? 'client' : 'staff';
  });

  const dispatch = useAppDispatch();
  // If the app ended during a request, the stored loading flag is still set.
  useEffect(() => void dispatch(setLoader(false)), [dispatch]);

  useEffect(() => {
    checkVersion().then(
      ({ isNeeded, latestVersion }) => {
        if (isNeeded && !buildFlags.isTestFlight) setNewVersion(latestVersion);
      },
      (error: unknown) => logFailure('Error from version check : ', error),
    );
    return listenToConnection(({ isConnected }) => setOffline(isConnected !== true));
  }, []);

  // Don't preload screens in development: the bundler would have to build them all.
  useEffect(() => (__DEV__ ? undefined : after(1000, () => void preloadFor(person).catch(() => undefined))), [person]);

  return (
    <>
      <UpdateApp isUpdate={newVersion !== undefined} version={newVersion ?? ''} />
      <NoNetwork networkAvailable={offline && !worksOffline} />
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={screens[name]} />
        ))}
      </Stack.Navigator>
    </>
  );
}
