import { Platform } from 'react-native';
import { navigationRef } from '@/navigation/navigationRef';
import type { RootRoutes } from '@/navigation/routes';
import { setPace } from '@/services/timing';
import { signInAs } from './signIn';

// A way in for scripts/look.ts, in development only: signs people in and opens any screen.
if (Platform.OS === 'web') {
  const pace = new URLSearchParams(window.location.search).get('pace');
  if (pace) setPace(Number(pace));
  Object.assign(window, {
    door: {
      signInAs,
      ready: () => navigationRef.isReady(),
      open: (screen: string, params?: object, stack = 'Admin_PMStack') =>
        navigationRef.navigate(stack as 'Admin_PMStack', { screen, params } as RootRoutes['Admin_PMStack']),
    },
  });
}
