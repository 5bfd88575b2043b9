import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { buildFlags } from '@/companyDetails/buildFlags';
import { listenToConnection } from '@/platform/connectivity';
import { checkVersion } from '@/platform/storeVersion';
import { logFailure } from '@/services/requests';
import { after } from '@/services/timing';
import { LoginStack } from '@/screens/AuthScreens/LoginStack';
import { ClientStack } from './ClientStack';
import { HomeOwnerStack } from './HomeOwnerStack';
import { lazyScreen, preloadScreens } from './lazyScreen';
import { NoNetwork } from './NoNetwork';
import type { RootRoutes } from './routes';
import { signedInOnly } from './signedInOnly';
import { UpdateApp } from './UpdateApp';

type Props = { designerAccessTokenFound: boolean; clientAccessTokenFound: boolean };

const Stack = createNativeStackNavigator<RootRoutes>();

/** With the staff home and what most staff screens share: who signs in first needs none of it. */
export const StaffApp = lazyScreen(() => import('./Admin_PMStack').then((m) => m.Admin_PMStack));

const screens = {
  Admin_PMStack: signedInOnly(StaffApp),
  Client_Stack: signedInOnly(ClientStack),
  LoginStack,
  HomeOwnerStack,
};

/** The first route is the first screen; the others stay reachable by name. */
function order({ designerAccessTokenFound, clientAccessTokenFound }: Props): (keyof RootRoutes)[] {
  if (designerAccessTokenFound) return ['Admin_PMStack', 'Client_Stack', 'LoginStack', 'HomeOwnerStack'];
  if (clientAccessTokenFound) return ['Client_Stack', 'Admin_PMStack', 'LoginStack', 'HomeOwnerStack'];
  return ['LoginStack', 'Admin_PMStack', 'Client_Stack', 'HomeOwnerStack'];
}

export function Navs(props: Props) {
  const [routes] = useState(() => order(props));
  const [newVersion, setNewVersion] = useState<string>();
  const [offline, setOffline] = useState(false);

  useEffect(() => {
    checkVersion().then(
      ({ isNeeded, latestVersion }) => {
        if (isNeeded && !buildFlags.isTestFlight) setNewVersion(latestVersion);
      },
      (error: unknown) => logFailure('Error from version check : ', error),
    );
    return listenToConnection(({ isConnected }) => setOffline(isConnected !== true));
  }, []);

  // The staff app does it for its own. In development the bundler would have to build them all.
  useEffect(() => (__DEV__ || props.designerAccessTokenFound ? undefined : after(1000, () => void preloadScreens())), []);

  return (
    <>
      <UpdateApp isUpdate={newVersion !== undefined} version={newVersion ?? ''} />
      <NoNetwork networkAvailable={offline} />
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={screens[name]} />
        ))}
      </Stack.Navigator>
    </>
  );
}
