import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useEffect } from 'react';
import { FooterTabs } from '@/screens/AppScreens/Client/Home/FooterTabs';
import { socket } from '@/screens/AppScreens/Client/Tools/Chat/socket';
import { lazyScreen } from './lazyScreen';
import type { ClientRoutes } from './routes';

const Stack = createNativeStackNavigator<ClientRoutes>();

/** Browsers load the code of these screens separately from the tabs. */
export const clientScreens: { [Route in keyof ClientRoutes]: ComponentType<object> } = {
  Client_Home: FooterTabs,
  Quotation: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/Quotation/Quotation').then((m) => m.Quotation)),
  Timelines: lazyScreen(() => import('@/screens/AppScreens/Client/Timelines').then((m) => m.Timelines)),
  Mom: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/MOM/Mom').then((m) => m.Mom)),
  MomSpecific: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/MOM/ClientMomSpecific').then((m) => m.ClientMomSpecific)),
  Drawings: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/Drawings/Drawings').then((m) => m.Drawings)),
  SingleQuotation: lazyScreen(() =>
    import('@/screens/AppScreens/Client/Tools/Quotation/SingleQuotation').then((m) => m.SingleQuotation),
  ),
  WoItemCard: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/Quotation/WoItemCard').then((m) => m.WoItemCard)),
  SingleChannel: lazyScreen(() => import('@/screens/AppScreens/Client/Tools/Chat/SingleChannel').then((m) => m.SingleChannel)),
  SelectFromFilesScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Client/Tools/Chat/SelectFromFilesScreen').then((m) => m.SelectFromFilesScreen),
  ),
  SelectedFilesScreen: lazyScreen(() =>
    import('@/screens/AppScreens/Client/Tools/Chat/SelectedFilesScreen').then((m) => m.SelectedFilesScreen),
  ),
};
const routes = Object.keys(clientScreens) as (keyof ClientRoutes)[];

/** The portal of the firm's clients. */
export function ClientStack() {
  // Sends chat messages whichever screen is open.
  useEffect(() => socket.start(), []);
  return (
    <Stack.Navigator initialRouteName="Client_Home" screenOptions={{ headerShown: false }}>
      {routes.map((name) => (
        <Stack.Screen key={name} name={name} component={clientScreens[name]} />
      ))}
    </Stack.Navigator>
  );
}
